import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TypeFormulaireDemandeRente } from '../../core/demande-rente/demande-rente.model';
import { DEMANDERENTE_PROVIDER } from '../demande-rente.provider';
import { KwelComponent } from './kwel.component';
import { StandardComponent } from './standard.component';
import { VothComponent } from './voth.component';

/** The options of the annuity, as far as its contract leaves any. */
@Component({
  selector: 'app-choix-rente',
  imports: [KwelComponent, StandardComponent, VothComponent],
  template: `
    @switch (typeFormulaire) {
      @case (types.DM_KWEL) {
        <app-choix-rente-kwel />
      }
      @case (types.DM_VOTH) {
        <app-choix-rente-voth />
      }
      @default {
        <app-choix-rente-standard />
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoixRenteComponent {
  protected readonly types = TypeFormulaireDemandeRente;
  protected readonly typeFormulaire = inject(DEMANDERENTE_PROVIDER).typeFormulaire();
}
