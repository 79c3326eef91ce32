import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

/** Opens the page's pick list and hands on what was picked. */
@Injectable({ providedIn: 'root' })
export class PickListService {
  readonly isOpened$ = new BehaviorSubject(false);
  /** Empty unless a pick waits to be taken: every new listener gets the latest value. */
  readonly selectedItem$ = new BehaviorSubject<unknown>(undefined);

  open(): void {
    this.select(undefined);
    this.isOpened$.next(true);
  }

  close(): void {
    this.isOpened$.next(false);
  }

  select(item: unknown): void {
    this.selectedItem$.next(item);
  }
}
