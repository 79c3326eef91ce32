import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { SharedModule } from '../shared.module';

/** What a recap says of the risks of funds, folded; with the asset manager's site where the configuration names one. */
@Component({
  selector: 'app-risk-warning',
  imports: [SharedModule],
  template: `
    <details class="fold">
      <summary>
        <trad key="shared#risques.titre" />
        <app-icon class="i-s" name="arrow_simple_down" />
      </summary>
      <p>
        <trad key="shared#risques.texte" />
        @if (site) {
          <br />
          <trad key="shared#risques.site" [interpolation]="{ site }" />
        }
      </p>
    </details>
  `,
  styles: ':host { display: block; margin-block: var(--qeb-3) calc(-1 * var(--qeb-3)); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RiskWarningComponent {
  protected readonly site = inject(CONFIG_PROVIDER).societeGestion;
}
