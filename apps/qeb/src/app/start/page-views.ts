import { inject, Injectable } from '@angular/core';
import { type ActivatedRoute, NavigationEnd, Router } from '@angular/router';
import { APP_PROVIDER } from '../core/app/app.provider';
import type { TagPage } from '../core/atinternet/tag.model';

/** Tells analytics which page has opened: the `tag` in the data of its route. */
@Injectable({ providedIn: 'root' })
export class PageViews {
  private readonly router = inject(Router);
  private readonly app = inject(APP_PROVIDER);
  private shown?: ActivatedRoute;

  follow(): void {
    this.router.events.subscribe(event => {
      if (!(event instanceof NavigationEnd)) return;
      let page = this.router.routerState.root;
      while (page.firstChild) page = page.firstChild;
      const tag = page.snapshot.data['tag'] as TagPage | undefined;
      // The router keeps the route of a page that stays, as when its query changes.
      if (tag && page !== this.shown) this.app.setTc_vars(tag);
      this.shown = page;
    });
  }
}
