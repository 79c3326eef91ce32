import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  signal,
} from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { browserStorage } from '../../core/utils/browser-storage';
import { log } from '../../core/utils/log';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { StepComponent } from '../../shared/journey/step.component';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { RETOUR_CB } from '../card-return';
import { summaryOf } from '../summary';
import { type CardAnswer, LOAD_CARD_FORM } from './embedded-card-form';

const RELOAD = 'reload';
const storage = browserStorage('localStorage');

/** The card provider's form, inside our own page. */
@Component({
  selector: 'app-cb-vantrel',
  imports: [NothingComponent, StepComponent],
  template: `
    <app-step
      question="versement#ui.page.versement.cb.title"
      backTo="mode-reglement?status=canceled"
      [label]="null"
      [summary]="summary"
    >
      <section class="card">
        @if (state() === 'failed') {
          <app-nothing
            kind="failed"
            title="versement#carte.formulaire_echec"
            text="versement#carte.rien_debite"
            (press)="loadScript()"
          />
        } @else if (state() === 'loading') {
          <div class="wait"></div>
        }
        <!-- The provider's script fills these places. -->
        <div
          id="paymentForm"
          class="kr-embedded"
          [attr.kr-language]="lang"
          [attr.kr-form-token]="payment.formToken"
          [style.display]="state() === 'ready' ? null : 'none'"
        >
          <div class="kr-pan"></div>
          <div class="kr-expiry"></div>
          <div class="kr-security-code"></div>
          <!-- eslint-disable-next-line @angular-eslint/template/elements-content -->
          <button type="button" class="kr-payment-button"></button>
          <div class="kr-form-error"></div>
        </div>
      </section>
    </app-step>
  `,
  styles: '.wait { height: 160px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CbVantrelComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly versement = inject(VERSEMENT_PROVIDER);
  private readonly loadLibrary = inject(LOAD_CARD_FORM);
  private readonly screen = inject(DestroyRef);

  protected readonly payment = this.versement.paiementCb!;
  protected readonly lang = this.app.activeLng;
  protected readonly summary = summaryOf(this.versement.dispositifsChoisis, 'versement#recap.vous_payez');
  protected readonly state = signal<'loading' | 'ready' | 'failed'>('loading');

  constructor() {
    afterNextRender(() => {
      // The provider's library draws one form for each load of the page.
      if (storage.getItem(RELOAD) === null && storage.setItem(RELOAD, 'no reload')) return location.reload();
      storage.removeItem(RELOAD);
      void this.loadScript();
    });
  }

  protected async loadScript(): Promise<void> {
    this.state.set('loading');
    try {
      const { vantrelUrl, vantrelPublicKey = '' } = this.versement;
      if (!vantrelUrl) throw new Error('The configuration names no endpoint');
      const library = await this.loadLibrary(vantrelUrl, vantrelPublicKey);
      await library.setFormConfig({});
      if (this.screen.destroyed) return;
      library.onSubmit(answer => this.onPaid(answer));
      this.state.set('ready');
    } catch (error) {
      log.warn(`The card form did not load: ${error}`);
      this.state.set('failed');
    }
  }

  private onPaid({ clientAnswer }: CardAnswer): void {
    const isPaid = clientAnswer?.orderStatus === 'PAID';
    const outcome = { status: isPaid ? 'success' : 'canceled', reference: this.payment.reference };
    this.app.navigate([isPaid ? RETOUR_CB.paye : RETOUR_CB.nonPaye], outcome, { replaceUrl: true });
  }
}
