import '@angular/compiler';
import { XhrFactory } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { createApplication } from '@angular/platform-browser';
import { provideStore, Store, type TypedSelector } from '@ngxs/store';
import { GLOSSIM_PROVIDER, GlossimState } from '@zuv/comp';
import { API_CONFIG } from '@zuv/services';
import { filter, firstValueFrom } from 'rxjs';
import { TagState } from '../app/core/atinternet';
import { NewDispositifRequest } from '../app/core/dispositifs/dispositifs.action';
import { DispositifHistPosRequest } from '../app/core/dispositifs/history.action';
import { DispositifsState } from '../app/core/dispositifs/dispositifs.state';
import { IndividuState } from '../app/core/individu/individu.state';

/** When the last answer reached the page: what was asked for beside the plans may come after them. */
let answeredAt = 0;

const xhrFactory: XhrFactory = {
  build: () => {
    const request = new XMLHttpRequest();
    request.addEventListener('load', () => (answeredAt = performance.now()));
    return request;
  },
};

/** Milliseconds from the answers about plans and their five years to the cards of the saver who is signed in. */
async function bench(): Promise<number> {
  const { injector } = await createApplication({
    providers: [
      provideHttpClient(),
      provideStore([DispositifsState, GlossimState, IndividuState, TagState]),
      { provide: XhrFactory, useValue: xhrFactory },
      { provide: API_CONFIG, useValue: { url: '.', web: true } },
      { provide: GLOSSIM_PROVIDER, useValue: {} },
    ],
  });
  const store = injector.get(Store);
  /** Milliseconds from the last answer to what a page is given to show. */
  const shown = async <T>(request: object, selector: TypedSelector<T | undefined>) => {
    const first = firstValueFrom(store.select(selector).pipe(filter(value => value !== undefined)));
    store.dispatch(request);
    const value = await first;
    return { value, milliseconds: performance.now() - answeredAt };
  };

  const plans = await shown(new NewDispositifRequest(), DispositifsState.getCartes);
  const allDispositifIds = plans.value.flatMap(carte =>
    carte.listeDispositifsDto.map(part => part.idDispositif),
  );
  const history = await shown(
    new DispositifHistPosRequest({ codeDispositif: 'ALL', allDispositifIds, duree: 60 }),
    DispositifsState.getGrapheDispositif('ALL-60'),
  );
  return plans.milliseconds + history.milliseconds;
}

Object.assign(globalThis, { bench });
