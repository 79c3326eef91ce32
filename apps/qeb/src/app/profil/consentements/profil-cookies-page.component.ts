import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { TagService } from '../../core/atinternet';
import { SharedModule } from '../../shared/shared.module';
import { ProfilPageComponent } from '../frame/profil-page.component';

/** Leads to the tag manager's window, in which cookies are chosen. */
@Component({
  selector: 'app-profil-cookies-page',
  imports: [ProfilPageComponent, SharedModule],
  template: `
    <app-profil-page>
      <div class="card stack">
        <p><trad key="profil#cookies.explication" /></p>
        @if (isAbsent()) {
          <p class="note" role="status">
            <app-icon name="info" />
            <trad key="profil#cookies.aucun" />
          </p>
        } @else {
          <div class="acts">
            <button type="button" class="btn btn-main" (click)="isAbsent.set(!tags.showPrivacyCenter())">
              <trad key="profil#cookies.choisir" />
              <app-icon class="i-s" name="arrow_simple_next" />
            </button>
          </div>
        }
      </div>
    </app-profil-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfilCookiesPageComponent {
  protected readonly tags = inject(TagService);
  /** Found out by the press: the script may still come while the page is open. */
  protected readonly isAbsent = signal(false);
}
