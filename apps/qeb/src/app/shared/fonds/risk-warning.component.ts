import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { environment } from '../../../environments/environment';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { Tcc } from '../../core/constants/tcc';
import { SharedModule } from '../shared.module';

/** What a recap says of the risks of funds, folded; with the asset manager's site where one is set. */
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
  protected readonly site =
    environment.societeGestion[inject(CONFIG_PROVIDER).configTCC === Tcc.WUZ ? 'wuz' : 'others'];
}
