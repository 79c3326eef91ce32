import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { TradComponent } from '../../shared/glossim/trad.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { DEMANDERENTE_PROVIDER } from '../demande-rente.provider';

/** What is done with the saver's data. Going on asks which documents his answers call for. */
@Component({
  selector: 'app-utilisation-donnees-perso',
  imports: [FailureNoteComponent, StepComponent, TradComponent],
  template: `
    <app-step question="demande-rente#donnees.question" [pending]="asking.pending()" (next)="next()">
      <section class="card prose">
        <p><trad key="demande-rente#donnees.texte" [interpolation]="{ tccp: config()?.labelTc }" /></p>
        <p>
          <trad
            [key]="
              rente.bodyParam().flagReversion
                ? 'demande-rente#donnees.avec_reversion'
                : 'demande-rente#donnees.sans_reversion'
            "
          />
        </p>
      </section>
      <app-failure-note [text]="asking.failure() ? 'demande-rente#donnees.echec' : ''" />
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UtilisationDonneesPersoComponent {
  private readonly journey = inject(Journey);
  protected readonly rente = inject(DEMANDERENTE_PROVIDER);
  protected readonly config = toSignal(inject(CONFIG_PROVIDER).getConfig());
  protected readonly asking = submission();

  protected next(): void {
    this.asking.send(
      () => this.rente.dispatchGetSousTypeRenteRequest(),
      () => this.journey.next(),
    );
  }
}
