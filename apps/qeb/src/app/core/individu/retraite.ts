import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { map, type Observable, switchMap } from 'rxjs';
import { demandesByKind } from '../demandes-service/demandes-service.model';
import { DemandesService } from '../demandes-service/demandes.service';
import { DispositifsState } from '../dispositifs/dispositifs.state';
import { waitsForRetirement } from '../dispositifs/retirement';
import { AccountKeeper } from '../organisation/account-keeper';
import { OrganisationRequest } from '../organisation/organisation.action';
import { IndividuState } from './individu.state';

const SWITCHES = ['ACTIVATION_STATUT_PROFESSIONNEL', 'ACTIVATION_MISE_EN_DISPO_PERCO'] as const;

/** Whether the saver has retired, as far as the account keeper knows, and what waits for it. */
@Injectable({ providedIn: 'root' })
export class Retraite {
  private readonly store = inject(Store);
  private readonly keeper = inject(AccountKeeper);
  private readonly demandes = inject(DemandesService);
  private readonly plans = this.store.selectSignal(DispositifsState.allDispositifs);

  /** The plans and contracts that he sees, with something blocked until then. */
  readonly waitingPlans = computed(() =>
    (this.plans() ?? []).filter(plan => plan.typeDispositif !== 'ART39' && waitsForRetirement(plan)),
  );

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
