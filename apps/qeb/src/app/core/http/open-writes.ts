import { Injectable } from '@angular/core';
import { defer, finalize, type Observable } from 'rxjs';

/** The writes that the back end hasn't answered yet. */
@Injectable({ providedIn: 'root' })
export class OpenWrites {
  private count = 0;

  get any(): boolean {
    return this.count > 0;
  }

  follow<T>(answer: Observable<T>): Observable<T> {
    return defer(() => {
      this.count++;
      return answer.pipe(finalize(() => this.count--));
    });
  }
}
