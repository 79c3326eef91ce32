import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { inFours } from '@zuv/utils';
import { bankDetailsOf } from '../../../core/individu/iban-change/comptes';
import { TradComponent } from '../../glossim/trad.component';

/** A bank account: the IBAN in groups of four, then the BIC. */
@Component({
  selector: 'app-iban, app-iban-jyx',
  imports: [TradComponent],
  template: `
    <p class="iban">
      <span class="sr"><trad key="ui.label.iban" /></span>
      {{ iban() || '-' }}
    </p>
    @if (account()?.bic; as bic) {
      <p class="small quiet">
        <trad key="ui.label.bic" />
        {{ bic }}
      </p>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 2px;
    }
    .iban {
      font-weight: 600;
      font-variant-numeric: tabular-nums;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IbanComponent {
  readonly ibanDto = input.required<Parameters<typeof bankDetailsOf>[0]>();

  protected readonly account = computed(() => bankDetailsOf(this.ibanDto()));
  protected readonly iban = computed(() => inFours(this.account()?.iban ?? ''));
}
