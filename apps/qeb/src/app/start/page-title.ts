import { inject, Injectable, signal } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER, GlossimState } from '@zuv/comp';
import { combineLatest } from 'rxjs';
import { shownPage } from './shown-page';

/** Names the page in the browser's tab. */
@Injectable({ providedIn: 'root' })
export class PageTitle {
  private readonly title = inject(Title);
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly page$ = shownPage();
  private readonly store = inject(Store);

  readonly current = signal('');

  follow(): void {
    combineLatest([this.page$, this.store.select(GlossimState.activeLng)]).subscribe(([{ title }]) => {
      const names = [...(title ? [title] : []), 'ui.page.pagetitle.site'];
      this.current.set(names.map(name => this.glossim.translateKey(name)).join(' - '));
      this.title.setTitle(this.current());
    });
  }
}
