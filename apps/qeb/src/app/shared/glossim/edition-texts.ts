import { inject, Injectable } from '@angular/core';
import { GLOSSIM_PROVIDER, NAMESPACES } from '@zuv/comp';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';

/** An edition words an area in its own way with a namespace "<area>-<edition>", which holds only what differs. */
@Injectable({ providedIn: 'root' })
export class EditionTexts {
  private readonly glossim = inject(GLOSSIM_PROVIDER);
  private readonly config = inject(CONFIG_PROVIDER);

  /** The area's own for an edition that has none. */
  getTccNamespaceSurcharge(namespace: string): string {
    return NAMESPACES.find(name => name === `${namespace}-${this.config.configTCC}`) ?? namespace;
  }

  /** Loads an area's texts, with the edition's over them, and further namespaces beside them. */
  async load(namespace: string, ...others: string[]): Promise<true> {
    const surcharge = this.getTccNamespaceSurcharge(namespace);
    await this.glossim._i18n.loadNamespaces([namespace, surcharge, ...others]);
    this.glossim.override(namespace, surcharge);
    return true;
  }
}
