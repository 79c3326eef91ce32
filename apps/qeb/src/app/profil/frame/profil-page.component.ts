import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { SubnavComponent } from '../../shared/subnav/subnav.component';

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
  readonly pageTitle = input(inject(ActivatedRoute).snapshot.data['title'] as string);
  /** Empty for the page before. */
  readonly backLink = input('/profil');
}
