import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { profilTags } from './profil-tags';

/** What a route says of its page. */
export interface ProfilPageData {
  title: string;
  /** The page's name for analytics. */
  tag?: string;
}

/** A page of the profile: one column under the way back and the title of its route. */
@Component({
  selector: 'app-profil-page',
  imports: [SubnavComponent],
  template: `
    <main class="page view column stack">
      <app-subnav [navInfo]="{ text: { key: pageTitle() }, backLink: backLink() }" />
      <ng-content />
    </main>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilPageComponent {
  private readonly data = inject(ActivatedRoute).snapshot.data as ProfilPageData;

  readonly pageTitle = input(this.data.title);
  /** Empty for the page before. */
  readonly backLink = input('/profil');

  constructor() {
    if (this.data.tag) profilTags().view(this.data.tag);
  }
}
