import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { SIMULATEUR_PROVIDER } from '../../core/simulateur-retraite/simulateur.provider';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { ACCUEIL, SYNTHESE } from '../niveaux';
import { failureText } from '../parcours';

/** Level 3 at the company's cost. The partner's site leads here. */
@Component({
  selector: 'app-upgrade-url',
  imports: [FailureNoteComponent, SharedModule, SubmitButtonComponent, SubnavComponent],
  template: `
    <main class="page column view stack">
      <app-subnav [navInfo]="navInformation" />
      @if (priseEnChargeNiv3 === 'ENTREPRISE') {
        <form class="card stack" (submit)="upgrade($event)">
          <h2><trad key="simulateur#upgrade.question" /></h2>
          <p><trad key="simulateur#niveau3.texte" /></p>
          <p class="quiet"><trad key="simulateur#upgrade.texte" /></p>
          <app-failure-note [text]="failure()" />
          @if (isComplete()) {
            <app-submit-button label="simulateur#niveau3.bouton" [pending]="sending.pending()" />
          }
        </form>
      } @else {
        <p class="note">
          <app-icon name="info" />
          <trad key="simulateur#ui.page.simulateur_retraite.error.abonnement_error" />
        </p>
      }
    </main>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UpgradeUrlComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly simulateur = inject(SIMULATEUR_PROVIDER);

  /** All three come from the address: they are sent on, and only what the back end answers is opened. */
  readonly service = input<string>();
  readonly returnUrl = input<string>();
  readonly token = input<string>();

  protected readonly navInformation = { text: { key: 'simulateur#niveau3.titre' }, backLink: ACCUEIL };
  protected readonly priseEnChargeNiv3 = this.simulateur.individu?.priseEnChargeNiv3;
  protected readonly sending = submission();
  protected readonly isComplete = computed(() => !!(this.service() && this.returnUrl() && this.token()));
  protected readonly failure = computed(() => {
    const failure = this.sending.failure();
    if (!this.isComplete() || failure?.status === 409 || failure?.status === 422)
      return 'simulateur#upgrade.lien';
    return failureText(failure);
  });

  protected upgrade(event: Event): void {
    event.preventDefault();
    this.simulateur.disptachUpdateSimulationLevel(2);
    this.sending.send(
      () => this.simulateur.upgrade(this.service()!, this.returnUrl()!, this.token()!),
      () => this.app.navigate([SYNTHESE], null, { replaceUrl: true }),
    );
  }
}
