import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { DatumComponent } from '../frame/datum.component';
import { ProfilPageComponent } from '../frame/profil-page.component';
import { toldSubmission } from '../frame/told-submission';
import { ProfilProviderImpl } from '../profil-provider.impl';

/** The account elsewhere whose amount the home page counts. */
@Component({
  selector: 'app-profil-vision-agregee-page',
  imports: [DatumComponent, LoadedDirective, NothingComponent, ProfilPageComponent],
  template: `
    <app-profil-page>
      <ng-container *appLoaded="individu; let individu">
        @if (individu.loginVisionAgregee; as login) {
          <div class="card list" [attr.aria-busy]="sending.pending()">
            <app-datum
              label="profil#vision_agregee.identifiant"
              action="profil#vision_agregee.delier"
              [permissions]="[]"
              [disabled]="sending.pending()"
              (press)="ask()"
            >
              {{ login }}
            </app-datum>
          </div>
        } @else {
          <app-nothing kind="empty" title="profil#vision_agregee.aucun" />
        }
      </ng-container>
    </app-profil-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfilVisionAgregeePageComponent {
  private readonly profil = inject(ProfilProviderImpl);
  private readonly dialog = dialogOpener();

  protected readonly individu = rxResource({ stream: () => this.profil.getIndividu() });
  protected readonly sending = toldSubmission();

  protected ask(): void {
    this.dialog.modal({
      title: 'profil#vision_agregee.question',
      msg: 'profil#vision_agregee.consequence',
      primaryBtn: {
        label: 'profil#vision_agregee.delier',
        do: () => this.sending.send(() => this.profil.desactivationVisionAgregee()),
      },
      tertiaryBtn: { label: 'ui.button.cancel' },
    });
  }
}
