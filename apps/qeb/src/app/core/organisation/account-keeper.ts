import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { type OrganisationEnum, YesNoEnum } from '@zuv/models';
import type { OrganisationModel } from './organisation.state';

// A plain selector: the slice loads lazily, and the first page reads a switch too.
const held = (state: { OrganisationState?: OrganisationModel }) => state.OrganisationState?.organisation;

/** What the saver's account keeper has set. `OrganisationRequest` loads it; templates and computed values follow. */
@Injectable({ providedIn: 'root' })
export class AccountKeeper {
  private readonly held = inject(Store).selectSignal(held);

  /** False too for a switch that isn't loaded. */
  isOn(name: `${OrganisationEnum}`): boolean {
    return this.text(name) === YesNoEnum.YES;
  }

  /** Nothing where none is set: who asks says what then holds. */
  limit(name: `${OrganisationEnum}`): number | undefined {
    const text = this.text(name);
    return text && Number.isFinite(Number(text)) ? Number(text) : undefined;
  }

  text(name: `${OrganisationEnum}`): string | undefined {
    return this.held()?.find(({ nom }) => nom === name)?.valeur;
  }
}
