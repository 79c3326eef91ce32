import { Injectable, signal } from '@angular/core';
import { log } from '../../../core/utils/log';
import first from './outlines/first.json';

/** The outlines of the icons, which `tools/icons.mjs` writes. */
@Injectable({ providedIn: 'root' })
export class IconOutlines {
  private readonly known = signal<Partial<Record<string, string>>>(first);
  private loading?: Promise<void>;

  /** Nothing while it is on its way; whoever reads it in a template or a `computed` is told when it has come. */
  of(name: string): string | undefined {
    const outline = this.known()[name];
    if (!outline) this.loading ??= this.loadOthers();
    return outline;
  }

  private async loadOthers(): Promise<void> {
    try {
      const { default: others } = await import('./outlines/others.json');
      this.known.set({ ...first, ...others });
    } catch (error) {
      this.loading = undefined; // the next icon asks again
      log.warn(`Icons left out: ${error}`);
    }
  }
}
