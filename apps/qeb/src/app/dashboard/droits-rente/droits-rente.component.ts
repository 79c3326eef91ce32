/*
 * Loads the saver's annuity rights on creation and draws a card for each, under a total when that
 * is above zero. A second request, whether an annuity may be asked for, depends on the first and
 * goes out only when there is at least one right. While the rights load for the first time, or
 * when the list is empty, nothing is drawn. When they fail, a note takes their place, and a press
 * on it loads them again.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { Individu } from '@zuv/models';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { SharedModule } from '../../shared/shared.module';
import { CartesComponent } from '../cartes/cartes.component';
import { DASHBOARD_PROVIDER } from '../dashboard.provider';

/** The annuities that companies have promised the saver. Most savers have none, and see nothing. */
@Component({
  selector: 'app-droits-rente',
  imports: [CartesComponent, NothingComponent, SharedModule],
  template: `
    @if (droits.hasValue()) {
      @let rente = droits.value();
      @if (rente.droitsRenteAffiliation.length) {
        @if (rente.montantTotal > 0) {
          <header>
            <h2><trad key="dashboard#dashboard.droits_rente.titre" /></h2>
            <p class="amt-l" appPrice [price]="rente.montantTotal"></p>
            <p class="quiet small"><trad key="dashboard#dashboard.droits_rente.ensemble" /></p>
          </header>
        }
        <div class="plans">
          @for (droit of rente.droitsRenteAffiliation; track $index) {
            <app-cartes
              [droitRenteCarte]="droit"
              [individu]="individu()"
              [canAskRente]="renteOpen.hasValue() && renteOpen.value()"
            />
          }
        </div>
      }
    } @else if (!droits.isLoading()) {
      <app-nothing
        class="card state-row"
        kind="failed"
        title="dashboard#dashboard.droits_rente.echec"
        (press)="droits.reload()"
      />
    }
  `,
  styles: `
    header {
      margin-bottom: 16px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DroitsRenteComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly dashboard = inject(DASHBOARD_PROVIDER);

  readonly individu = input.required<Individu>();

  protected readonly droits = rxResource({ stream: () => this.dashboard.getIndividuDroitsRente() });
  /** Where the request for an annuity is closed, a card that led there would do nothing. */
  protected readonly renteOpen = rxResource({
    // A param of `undefined` keeps the resource idle, and `||` turns a length of 0 into just that;
    // with two rights the param is 2 and the request goes out. `hasValue()` comes first because
    // there is no list to read before the rights are there. The cards don't wait for this answer:
    // `canAskRente` is false until it comes, and stays false when it fails.
    params: () => (this.droits.hasValue() && this.droits.value().droitsRenteAffiliation.length) || undefined,
    stream: () => this.app.getActivationRentePer(),
  });
}
