import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import type { PositionDispositif } from '@zuv/models';
import { catchError, of } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { Retraite } from '../../core/individu/retraite';
import { SharedModule } from '../shared.module';

/** How to get what is blocked until retirement: a plan's once that is declared, a contract's as an annuity. */
@Component({
  selector: 'app-retirement-ways',
  imports: [RouterLink, SharedModule],
  template: `
    <glossim ns="shared" [templateRef]="ways" />
    <ng-template #ways>
      @if (declaresFor()) {
        <p class="small quiet"><trad key="shared#retraite.plans" /></p>
        <a class="go" routerLink="/profil/entreprises">
          <trad key="shared#retraite.declarer" />
          <app-icon class="i-s" name="arrow_simple_next" />
        </a>
      }
      @if (drawsFrom()) {
        <p class="small quiet"><trad key="shared#retraite.contrats" /></p>
        <a class="go" routerLink="/demande-rente">
          <trad key="shared#retraite.rente" />
          <app-icon class="i-s" name="arrow_simple_next" />
        </a>
      }
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
    }
    :host:not(:has(a)) {
      display: none; /* else it leaves a gap */
    }
    .go + p {
      margin-top: var(--qeb-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RetirementWaysComponent {
  /** Code of the only plan that counts. */
  readonly dispositif = input<string>();
  /** The page offers the declaration itself. */
  readonly annuityOnly = input(false, { transform: booleanAttribute });

  private readonly retraite = inject(Retraite);
  private readonly canDeclare = toSignal(this.retraite.canDeclare().pipe(catchError(() => of(false))));
  private readonly hasRente = toSignal(inject(APP_PROVIDER).getActivationRentePer());

  protected readonly declaresFor = computed(
    () => !this.annuityOnly() && this.canDeclare() && this.counts(this.retraite.freedPlans()),
  );
  protected readonly drawsFrom = computed(
    () => this.hasRente() && this.counts(this.retraite.drawnContracts()),
  );

  private counts(plans: readonly PositionDispositif[]): boolean {
    const code = this.dispositif();
    return plans.some(plan => !code || plan.codeDispositifMetier === code);
  }
}
