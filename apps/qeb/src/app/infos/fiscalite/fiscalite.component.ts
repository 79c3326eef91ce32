/*
 * Draws a card for each kind of holding that the signed-in saver has, with a text and a link whose
 * address is the document's name, under `appExternalContent`. Two streams of the app provider
 * become signals, and `parts` derives the cards from them. Without a session only the general text
 * shows.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ExternalContentDirective } from '../../shared/directives/external-content.directive';
import { SharedModule } from '../../shared/shared.module';

const SAVINGS = { text: 'help#infos.fiscalite.es', document: 'fiscalite_es' };
const CONTRACTS = { text: 'help#infos.fiscalite.per', document: 'fiscalite_per' };

/** How what the saver holds is taxed; a visitor gets a general word. */
@Component({
  selector: 'app-fiscalite',
  imports: [ExternalContentDirective, SharedModule],
  template: `
    @if (isAuthenticated) {
      @for (part of parts(); track part.document) {
        <section class="card">
          <p [id]="part.document"><trad [key]="part.text" /></p>
          <a
            appExternalContent
            class="go"
            target="_blank"
            rel="noreferrer"
            [href]="part.document"
            [attr.aria-describedby]="part.document"
          >
            <trad key="help#infos.fiscalite.link" />
            <app-icon class="i-s" name="arrow_simple_next" />
          </a>
        </section>
      }
    } @else {
      <p class="card"><trad key="help#infos.fiscalite.visitor" /></p>
    }
  `,
  styles: '.go { margin-block: var(--qeb-2) calc(-1 * var(--qeb-2)); }',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FiscaliteComponent {
  private readonly app = inject(APP_PROVIDER);
  /**
   * Undefined until the stream emits, which counts as false: the savings card shows at first and
   * goes away if the answer is true.
   */
  private readonly mono83 = toSignal(this.app.isMono83());
  private readonly estIndividuPer = toSignal(this.app.estIndividuPer());

  protected readonly isAuthenticated = this.app.isAuthenticated;
  /**
   * Savings come before contracts. False and true give both cards, true and true give
   * `fiscalite_per` alone, and true and false give none.
   */
  protected readonly parts = computed(() => [
    ...(this.mono83() ? [] : [SAVINGS]),
    ...(this.estIndividuPer() ? [CONTRACTS] : []),
  ]);
}
