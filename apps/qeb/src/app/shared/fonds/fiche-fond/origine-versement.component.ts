import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SharedModule } from '../../shared.module';

/** What a fund holds from one source of payments, or in one compartment. */
@Component({
  selector: 'app-origine-versement',
  imports: [SharedModule],
  template: `
    @if (libelleCompartiment(); as libelle) {
      <span>{{ libelle }}</span>
    } @else {
      <trad [key]="textKey()" />
    }
    <span class="num">
      <b>{{ mtBrut() | format: 'amount' }}&nbsp;€</b>
      <small>
        {{
          'dispositif#ui.component.support_list.nb_parts'
            | translate: { parts: nbParts() | format: 'nb_parts' }
        }}
      </small>
    </span>
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap; /* large text sends the figure below its name */
      gap: 0 24px;
      padding: 12px 0;
      border-top: 1px solid var(--qeb-line);

      > :first-child {
        flex: 1 1 7rem;
      }
    }
    .num {
      margin-inline-start: auto;
      text-align: right;
    }
    small {
      display: block;
      color: var(--qeb-ink-2);
      font: var(--mat-sys-body-small);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrigineVersementComponent {
  readonly mtBrut = input.required<number>();
  readonly nbParts = input.required<number>();
  readonly libelleCompartiment = input<string>();
  /** Name of an origin; a compartment brings its own. */
  readonly textKey = input('');
}
