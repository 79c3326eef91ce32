import { ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import type { Entreprise, ModeReglement } from '@zuv/models';
import { isPhone, OPENS_CARD_PAGES, PLATFORM } from '../../core/device';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { CartesChoixComponent } from '../forms/carte-choix/cartes-choix.component';

export const MODES: Record<ModeReglement, { text: string; image: string }> = {
  PRELEV: { text: 'versement#ui.page.versement.mode_reglement.prelev', image: 'rib_grey.svg' },
  CHQIN: { text: 'versement#ui.page.versement.mode_reglement.chq', image: 'check_grey.svg' },
  CBQIN: { text: 'versement#ui.page.versement.mode_reglement.cb', image: 'CB_grey.svg' },
};

/**
 * Gives the function that says whether a card can be paid with here. A phone that can't open the provider's page needs
 * the form inside ours, which contracts don't have. The keeper's parameters must be loaded. Call it in a field.
 */
export function cardOffered(): (isContract: boolean) => boolean {
  const versement = inject(VERSEMENT_PROVIDER);
  const opensCardPages = inject(OPENS_CARD_PAGES);
  if (!isPhone(inject(PLATFORM))) return () => true;
  return isContract =>
    versement.getDisplayVVCBAppliParam() &&
    (opensCardPages || (!isContract && versement.getPrestaCB() === 'ATOS' && versement.isVantrelActive));
}

/** Gives the function that says which modes a company offers. The keeper's parameters must be loaded. Call it in a field. */
export function modesOfferts(): (
  entreprise: Entreprise | undefined,
  isUnique: boolean,
  isContract: boolean,
) => ModeReglement[] {
  const takesCards = cardOffered();
  return (entreprise, isUnique, isContract) => {
    const { flagInternetVVCHEQUE, flagInternetVVCB } = (isUnique && entreprise?.habilitationEntreprise) || {};
    return [
      'PRELEV',
      ...(flagInternetVVCHEQUE ? (['CHQIN'] as const) : []),
      ...(flagInternetVVCB && takesCards(isContract) ? (['CBQIN'] as const) : []),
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
