import { HttpContext, HttpContextToken } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { type Observable, Subject } from 'rxjs';

/** Set on reads that the whole application waits for: they end though the saver goes to another page. */
export const KEEP_ON_NAVIGATION = new HttpContextToken(() => false);

/** `this.http.get(url, { context: keepOnNavigation() })` */
export const keepOnNavigation = (): HttpContext => new HttpContext().set(KEEP_ON_NAVIGATION, true);

@Injectable({ providedIn: 'root' })
export class HttpCancelService {
  private readonly cancelled = new Subject<void>();

  cancelPendingRequests(): void {
    this.cancelled.next();
  }

  onCancelPendingRequests(): Observable<void> {
    return this.cancelled.asObservable();
  }
}
