import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { provideStates } from '@ngxs/store';

const GROUPS = {
  /** The home page stands on them, and most areas with it. */
  saver: () => import('./saver-states'),
  /** What the pages behind it share. */
  journeys: () => import('./journey-states'),
};
type Group = keyof typeof GROUPS;

/**
 * The slices of the signed-in saver. They are no part of the first load: who reads them or dispatches to them
 * loads them before.
 */
@Injectable({ providedIn: 'root' })
export class SaverStores {
  private readonly injector = inject(EnvironmentInjector);
  private readonly loaded = new Map<Group, Promise<void>>();

  /** Done once they are in the store. They load once; a load that failed is tried again by the next who asks. */
  load(group: Group = 'saver'): Promise<void> {
    let load = this.loaded.get(group);
    if (!load) {
      load = this.add(group);
      this.loaded.set(group, load);
    }
    return load;
  }

  private async add(group: Group): Promise<void> {
    try {
      const { STATES } = await GROUPS[group]();
      createEnvironmentInjector([provideStates(STATES)], this.injector);
    } catch (error) {
      this.loaded.delete(group);
      throw error;
    }
  }
}

/** For the loader of an area that stands on the saver's slices: they load beside it. */
export function withSaver<Area>(load: () => Promise<Area>, groups: Group[]): () => Promise<Area> {
  return async () => {
    const stores = inject(SaverStores);
    const [area] = await Promise.all([load(), ...groups.map(group => stores.load(group))]);
    return area;
  };
}
