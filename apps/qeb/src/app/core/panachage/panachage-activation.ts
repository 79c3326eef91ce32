import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { OrganisationEnum } from '@zuv/models';
import { map, type Observable } from 'rxjs';
import { AccountKeeper } from '../organisation/account-keeper';
import { OrganisationRequest } from '../organisation/organisation.action';

const SWITCHES = [
  OrganisationEnum.ACTIVATION_PANACHAGE_ARBITRAGE,
  OrganisationEnum.ACTIVATION_PANACHAGE_CONSULTATION,
  OrganisationEnum.ACTIVATION_PANACHAGE_VERSEMENT,
];

/** Whether retirement contracts have an area of their own at this account keeper. */
@Injectable({ providedIn: 'root' })
export class PanachageActivation {
  private readonly keeper = inject(AccountKeeper);
  private readonly store = inject(Store);

  /** False too until the switches are loaded. */
  get isPanachageActif(): boolean {
    return SWITCHES.some(name => this.keeper.isOn(name));
  }

  /** Loads the switches first. */
  load(): Observable<boolean> {
    return this.store.dispatch(new OrganisationRequest(...SWITCHES)).pipe(map(() => this.isPanachageActif));
  }

  /** One of the switches, once it is loaded. */
  isOn(name: OrganisationEnum): Observable<boolean> {
    return this.store.dispatch(new OrganisationRequest(name)).pipe(map(() => this.keeper.isOn(name)));
  }
}
