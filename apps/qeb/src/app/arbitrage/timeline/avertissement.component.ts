import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { environment } from '../../../environments/environment';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { Tcc } from '../../core/constants/tcc';
import { SharedModule } from '../../shared/shared.module';

/** The risks of funds, folded, with the way to their documents where the edition has one. */
@Component({
  selector: 'app-avertissement',
  imports: [SharedModule],
  template: `
    <details class="fold">
      <summary>
        <trad key="arbitrage#timeline.avertissement" />
        <app-icon name="arrow_simple_down" />
      </summary>
      <p><trad key="arbitrage#timeline.risques" /></p>
      @if (site; as site) {
        <p>
          <a [href]="site" (click)="$event.preventDefault(); app.navigateExternal(site)">
            <trad key="arbitrage#timeline.documents" [interpolation]="{ site }" />
          </a>
        </p>
      }
    </details>
  `,
  styles: ':host { display: block; margin-bottom: calc(-1 * var(--qeb-4)); overflow-wrap: anywhere; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvertissementComponent {
  protected readonly app = inject(APP_PROVIDER);
  protected readonly site =
    environment.societeGestion[inject(CONFIG_PROVIDER).configTCC === Tcc.WUZ ? 'wuz' : 'others'];
}
