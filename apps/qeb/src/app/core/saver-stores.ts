import { EnvironmentInjector, inject, Injectable } from '@angular/core';

/**
 * The slices of the signed-in saver. They are no part of the first load: who reads them or dispatches to them
 * loads them before.
 */
@Injectable({ providedIn: 'root' })
export class SaverStores {
  private readonly injector = inject(EnvironmentInjector);
  private loaded?: Promise<void>;

  /** Done once they are in the store. They load once; a load that failed is tried again by the next who asks. */
  load(): Promise<void> {
    return (this.loaded ??= this.add());
  }

  private async add(): Promise<void> {
    try {
      const { addSaverStates } = await import('./saver-states');
      addSaverStates(this.injector);
    } catch (error) {
      this.loaded = undefined;
      throw error;
    }
  }
}

/** For the loader of an area that stands on the saver's slices: they load beside it. */
export function withSaver<Area>(load: () => Promise<Area>): () => Promise<Area> {
  return async () => {
    const [area] = await Promise.all([load(), inject(SaverStores).load()]);
    return area;
  };
}
