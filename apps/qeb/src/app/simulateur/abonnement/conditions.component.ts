import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { ConsentComponent } from '../../shared/journey/consent.component';
import { SharedModule } from '../../shared/shared.module';
import { LiensSapiendoComponent } from '../liens-sapiendo.component';
import { ACCUEIL } from '../niveaux';
import type { commande } from './commande';

/** The end of a paying page: what the saver agrees to, and the way out. */
@Component({
  selector: 'app-conditions',
  imports: [ConsentComponent, LiensSapiendoComponent, SharedModule],
  template: `
    <section class="card">
      <h3><trad key="simulateur#ui.page.simulateur_retraite.consentements.header" /></h3>
      @if (order().lacksConsent()) {
        <app-consent><trad key="simulateur#accord.niveau2" /></app-consent>
      }
      <app-consent [(checked)]="order().flagCgvChecked"><trad key="simulateur#commande.cgv" /></app-consent>
      <app-liens-sapiendo />
    </section>
    <div>
      <button type="button" class="btn btn-text" (click)="cancel()"><trad key="ui.button.cancel" /></button>
    </div>
  `,
  styles: ':host { display: grid; gap: var(--qeb-2); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConditionsComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly dialog = dialogOpener();

  readonly order = input.required<ReturnType<typeof commande>>();

  protected cancel(): void {
    this.dialog.modal({
      title: 'versement#ui.page.versement.abondonner_saisie_modal.title',
      msg: 'versement#ui.page.versement.abondonner_saisie_modal.body',
      primaryBtn: {
        label: 'versement#ui.page.versement.choix.erase',
        do: () => this.app.navigate([ACCUEIL]),
      },
      secondaryBtn: { label: 'ui.button.cancel' },
    });
  }
}
