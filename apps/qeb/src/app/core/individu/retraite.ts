import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { PositionDispositif } from '@zuv/models';
import { catchError, map, type Observable, of, switchMap } from 'rxjs';
import { demandesByKind } from '../demandes-service/demandes-service.model';
import { DemandesService } from '../demandes-service/demandes.service';
import { NewDispositifRequest } from '../dispositifs/dispositifs.action';
import { DispositifsState } from '../dispositifs/dispositifs.state';
import { waitsForRetirement } from '../dispositifs/retirement';
import { AccountKeeper } from '../organisation/account-keeper';
import { OrganisationRequest } from '../organisation/organisation.action';
import { Requests } from '../store/requests';
import { IndividuState } from './individu.state';

const SWITCHES = ['ACTIVATION_STATUT_PROFESSIONNEL', 'ACTIVATION_MISE_EN_DISPO_PERCO'] as const;

/** Something in this plan is freed by his retirement. */
const isFreed = (plan: PositionDispositif) =>
  !plan.idContratPER && plan.typeDispositif !== 'ART39' && waitsForRetirement(plan);

/** This contract pays an annuity that he can ask for here. */
const isDrawn = (plan: PositionDispositif) =>
  !!plan.idContratPER && !['ART39', 'ART82'].includes(plan.typeDispositif) && waitsForRetirement(plan);

/** Whether the saver has retired, as far as the account keeper knows, and what waits for it. */
@Injectable({ providedIn: 'root' })
export class Retraite {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly keeper = inject(AccountKeeper);
  private readonly demandes = inject(DemandesService);
  private readonly plans = this.store.selectSignal(DispositifsState.allDispositifs);

  readonly freedPlans = computed(() => this.plans()?.filter(isFreed) ?? []);
  readonly drawnContracts = computed(() => this.plans()?.filter(isDrawn) ?? []);

  /** Whether there are any, for a page that is opened without the plans. */
  hasFreedPlans(): Observable<boolean> {
    return this.requests.follow(new NewDispositifRequest(), DispositifsState.allDispositifs).pipe(
      map(plans => plans.some(isFreed)),
      catchError(() => of(false)),
    );
  }

  /** His profile offers it, and he hasn't done it yet. */
  canDeclare(): Observable<boolean> {
    return this.store.dispatch(new OrganisationRequest(...SWITCHES)).pipe(
      switchMap(() => this.demandes.getDemandes()),
      map(
        demandes =>
          SWITCHES.every(name => this.keeper.isOn(name)) &&
          !this.store.selectSnapshot(IndividuState.individu)?.flagRetraiteJustifiee &&
          !demandesByKind(demandes).dateRetraite,
      ),
    );
  }
}
