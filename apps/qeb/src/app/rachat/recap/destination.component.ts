import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IbanFlux } from '@zuv/models';
import { accountOf } from '../../core/individu/iban-change/comptes';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { AddressComponent } from '../../shared/individu/address/address.component';
import { IbanComponent } from '../../shared/individu/iban-change/iban.component';
import { SharedModule } from '../../shared/shared.module';
import type { Destination } from '../calculs/recap';
import { RACHAT_PROVIDER } from '../rachat.provider';

/** One payment of the withdrawal: how much, in what way, and to whom. */
@Component({
  selector: 'app-destination',
  imports: [AddressComponent, AmountTextPipe, IbanComponent, SharedModule],
  template: `
    @let type = destination().type;
    <header>
      <div>
        <h3>{{ type | codeText: 'rachat#destination.' }}</h3>
        @if (destination().nomBeneficiaire; as nom) {
          <p><trad key="rachat#destination.beneficiaire" [interpolation]="{ nom }" /></p>
        }
      </div>
      <b class="amt-m num">
        {{ destination().montant | amountText }}
        <sup>*</sup>
      </b>
    </header>
    @switch (type) {
      @case ('CHQOUT') {
        <app-address [address]="rachat.individu()?.adressePrincipaleDto" />
      }
      @case ('ENTPAY') {
        <p class="small quiet"><trad key="ui.component.operation_timeline.label_ent_pay_detail" /></p>
      }
      @case ('NOTAIRE') {
        <p class="small quiet"><trad key="rachat#destination.notaire_texte" /></p>
      }
      @default {
        <app-iban [ibanDto]="iban()" />
      }
    }
  `,
  styles: ':host { display: block; }',
  host: { class: 'card block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DestinationComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);

  readonly destination = input.required<Destination>();

  protected readonly iban = computed(() => accountOf(this.rachat.individu(), IbanFlux.VIR));
}
