import { createEnvironmentInjector, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { provideStates } from '@ngxs/store';

const GROUPS = {
  /** The slices of the home page, which most areas need too. */
  saver: () => import('./saver-states'),
  /** The slices that the journeys share. */
  journeys: () => import('./journey-states'),
  /** The knowledge base and the messages, for who asks from outside their areas. */
  help: () => import('./help-states'),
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

  /** Resolves once the slices are registered. They load once; a failed load is retried by the next call. */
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

/** Wraps the `loadChildren` of an area, so that the saver's slices load in parallel with it. */
export function withSaver<Area>(load: () => Promise<Area>, groups: Group[]): () => Promise<Area> {
  return async () => {
    const stores = inject(SaverStores);
    const [area] = await Promise.all([load(), ...groups.map(group => stores.load(group))]);
    return area;
  };
}
