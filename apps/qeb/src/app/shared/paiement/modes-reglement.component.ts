import { ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import { DevicePlatform, type Entreprise, type ModeReglement } from '@zuv/models';
import { PLATFORM } from '../../core/device';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { CartesChoixComponent } from '../forms/carte-choix/cartes-choix.component';

export const MODES: Record<ModeReglement, { text: string; image: string }> = {
  PRELEV: { text: 'versement#ui.page.versement.mode_reglement.prelev', image: 'rib_grey.svg' },
  CHQIN: { text: 'versement#ui.page.versement.mode_reglement.chq', image: 'check_grey.svg' },
  CBQIN: { text: 'versement#ui.page.versement.mode_reglement.cb', image: 'CB_grey.svg' },
};

/** Gives the function that says which modes a company offers. The keeper's parameters must be loaded. Call it in a field. */
export function modesOfferts(): (entreprise: Entreprise | undefined, isUnique: boolean) => ModeReglement[] {
  const versement = inject(VERSEMENT_PROVIDER);
  const isPhone = inject(PLATFORM) !== DevicePlatform.WEB;
  return (entreprise, isUnique) => {
    const { flagInternetVVCHEQUE, flagInternetVVCB } = (isUnique && entreprise?.habilitationEntreprise) || {};
    return [
      'PRELEV',
      ...(flagInternetVVCHEQUE ? (['CHQIN'] as const) : []),
      ...(flagInternetVVCB && (!isPhone || versement.getDisplayVVCBAppliParam()) ? (['CBQIN'] as const) : []),
    ];
  };
}

/** The cards of the payment modes. Needs the texts of "versement". */
@Component({
  selector: 'app-modes-reglement',
  imports: [CartesChoixComponent],
  template: `
    @for (offered of modes(); track offered) {
      <app-carte-choix
        [text]="cards[offered].text"
        [imageLink]="cards[offered].image"
        [active]="offered === mode()"
        (click)="mode.set(offered)"
      />
    }
  `,
  host: { class: 'choices choices-rows' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModesReglementComponent {
  readonly modes = input.required<readonly ModeReglement[]>();
  readonly mode = model<ModeReglement>();

  protected readonly cards = MODES;
}
