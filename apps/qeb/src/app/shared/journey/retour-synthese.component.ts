import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { TradComponent } from '../glossim/trad.component';

/** At the end of a journey: the way back to the dashboard. */
@Component({
  selector: 'app-retour-synthese',
  imports: [TradComponent],
  template: `
    <button type="button" class="btn btn-main btn-wide" (click)="app.navigate(['/dashboard'])">
      <trad key="ui.button.back_dashboard" />
    </button>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RetourSyntheseComponent {
  protected readonly app = inject(APP_PROVIDER);
}
