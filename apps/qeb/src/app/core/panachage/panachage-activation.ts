import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { YesNoEnum } from '@zuv/models';
import { map, type Observable } from 'rxjs';
import { OrganisationRequest } from '../organisation/organisation.action';
import { OrganisationEnum } from '../organisation/organisation.enum';
import { OrganisationState } from '../organisation/organisation.state';

const SWITCHES = [
  OrganisationEnum.ACTIVATION_PANACHAGE_ARBITRAGE,
  OrganisationEnum.ACTIVATION_PANACHAGE_CONSULTATION,
  OrganisationEnum.ACTIVATION_PANACHAGE_VERSEMENT,
];

/** Whether retirement contracts have an area of their own at this account keeper. */
@Injectable({ providedIn: 'root' })
export class PanachageActivation {
  private readonly store = inject(Store);

  /** False too until the switches are loaded. */
  get isPanachageActif(): boolean {
    return SWITCHES.some(name => this.says(name));
  }

  /** Loads the switches first. */
  load(): Observable<boolean> {
    return this.store.dispatch(new OrganisationRequest(...SWITCHES)).pipe(map(() => this.isPanachageActif));
  }

  /** One of the switches, once it is loaded. */
  isOn(name: OrganisationEnum): Observable<boolean> {
    return this.store.dispatch(new OrganisationRequest(name)).pipe(map(() => this.says(name)));
  }

  private says(name: OrganisationEnum): boolean {
    return this.store.selectSnapshot(OrganisationState.getParamOrga(name))?.valeur === YesNoEnum.YES;
  }
}
