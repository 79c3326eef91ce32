import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { defaultIfEmpty } from 'rxjs';
import { type OpenedDialog, dialogOpener } from '../dialog/dialog-opener';
import type { NavInformation } from '../subnav/subnav.component';
import type { PickListData } from './pick-list-dialog.component';
import { PickListService } from './pick-list.service';

/** Marks the history entry that the Back button leaves when it closes the list. */
export const CHOICE_MARK = '?choice';

/** Stands in a page without showing anything; `PickListService` opens it over the whole screen. */
@Component({
  selector: 'app-pick-list',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PickListComponent<Item extends object> {
  private readonly service = inject(PickListService);
  private readonly location = inject(Location);
  private readonly dialog = dialogOpener();
  private opened?: OpenedDialog<Item>;

  readonly title = input.required<NavInformation>();
  readonly list = input.required<readonly Item[]>();
  /** The field of an entry that ends its text's key. */
  readonly mapping = input.required<{ text: keyof Item }>();
  readonly glossimPrefix = input('');

  constructor() {
    this.service.isOpened$.pipe(takeUntilDestroyed()).subscribe(isOpened => {
      if (isOpened) this.open();
      else this.opened?.close();
    });
  }

  private open(): void {
    const data: PickListData = {
      title: this.title(),
      entries: this.list().map(item => ({
        item,
        text: this.glossimPrefix() + String(item[this.mapping().text]),
      })),
    };
    this.opened = this.dialog.open<Item>(
      () => import('./pick-list-dialog.component').then(m => m.PickListDialogComponent),
      data,
      { panelClass: 'mat-fullscreen-modal' },
    );
    // The Back button closes it too, as it does every dialog.
    this.opened.closed
      .pipe(defaultIfEmpty(undefined))
      .subscribe(item => this.leaveMark(() => this.makeChoice(item)));
  }

  private makeChoice(item: Item | undefined): void {
    this.opened = undefined;
    if (item) this.service.select(item);
    this.service.close();
  }

  /** Steps back first: a page that answers a pick by navigating would otherwise be left again. */
  private leaveMark(done: () => void): void {
    if (!this.location.path().endsWith(CHOICE_MARK)) return done();
    const back = this.location.subscribe(() => {
      back.unsubscribe();
      done();
    });
    this.location.back();
  }
}
