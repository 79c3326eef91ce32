import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { GlossimState } from '@zuv/comp';
import { combineLatest, distinctUntilChanged, filter, map, skip } from 'rxjs';
import { SetTagLangNameSite } from '../core/atinternet';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import { log } from '../core/utils/log';
import { EditionLook } from './edition-look';

/** Follows edition and language. Both can change: by a sign-in that leads to another host, by the saver. */
@Injectable({ providedIn: 'root' })
export class Edition {
  private readonly store = inject(Store);
  private readonly config = inject(CONFIG_PROVIDER);
  private readonly look = inject(EditionLook);

  private readonly edition = this.config.getConfig().pipe(
    map(config => config?.tcc ?? ''),
    filter(Boolean),
    distinctUntilChanged(),
  );

  follow(): void {
    // the first one's theme is on its way since the start
    this.edition.pipe(skip(1)).subscribe(() => {
      this.look
        .loadTheme()
        .catch((error: unknown) => log.warn(`The colours of the first edition stay: ${error}`));
    });
    // no page view leaves before the analytics know these two
    combineLatest([this.edition, this.store.select(GlossimState.languageCode)]).subscribe(
      ([tcc, language]) => {
        const site = { 6: tcc.toUpperCase(), 7: language.toUpperCase() };
        this.store.dispatch(new SetTagLangNameSite({ customVars: { site } }));
      },
    );
  }

  /** Sets the edition's icons after the first screen, which decoding them would delay on a phone. */
  followIcons(): void {
    this.edition.subscribe(tcc => this.look.initIcons(tcc));
  }
}
