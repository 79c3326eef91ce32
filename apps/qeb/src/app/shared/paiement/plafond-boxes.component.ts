import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { ModeReglement } from '@zuv/models';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { AmountTextPipe } from '../forms/amount/amount-text.pipe';
import { TradComponent } from '../glossim/trad.component';
import { ConsentComponent } from '../journey/consent.component';

/** The consents that a large payment needs. Needs the texts of "versement", and the keeper's parameters loaded. */
@Component({
  selector: 'app-plafond-boxes',
  imports: [AmountTextPipe, ConsentComponent, TradComponent],
  template: `
    @if (displayCheckSaisie()) {
      <app-consent>
        <trad key="versement#recap.erreur_saisie" [interpolation]="{ montant: montant() | amountText }" />
      </app-consent>
    }
    @if (isSeuilVVOrigineFond()) {
      <app-consent>
        <trad key="versement#ui.page.versement.recap.plafond_blanchiment_seuil_vv_origine" />
      </app-consent>
    } @else if (displayBlanchiment()) {
      <app-consent><trad key="versement#ui.page.versement.recap.plafond_blanchiment" /></app-consent>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlafondBoxesComponent {
  private readonly versement = inject(VERSEMENT_PROVIDER);

  readonly montant = input.required<number>();
  readonly mode = input.required<ModeReglement>();
  /** The saver has had to prove where the money comes from. */
  readonly isSeuilVVOrigineFond = input(false);

  protected readonly displayCheckSaisie = computed(() =>
    this.versement.getPlafondVVErreurSaisie(this.montant(), this.mode()),
  );
  protected readonly displayBlanchiment = computed(() =>
    this.versement.getPlafondVVBlanchiment(this.montant(), this.mode()),
  );
}
