import '@angular/compiler';
import { XhrFactory } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { createApplication } from '@angular/platform-browser';
import { provideStore, Store } from '@ngxs/store';
import { GLOSSIM_PROVIDER, GlossimState } from '@zuv/comp';
import { API_CONFIG } from '@zuv/services';
import { firstValueFrom } from 'rxjs';
import { TagState } from '../app/core/atinternet';
import { DispositifHistPosRequest, NewDispositifRequest } from '../app/core/dispositifs/dispositifs.action';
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

  await firstValueFrom(store.dispatch(new NewDispositifRequest()));
  const cartes = store.selectSnapshot(DispositifsState.getCartes) ?? [];
  const plans = performance.now() - answeredAt;

  const allDispositifIds = cartes.flatMap(carte => carte.listeDispositifsDto.map(part => part.idDispositif));
  const history = { codeDispositif: 'ALL', allDispositifIds, duree: 60 };
  await firstValueFrom(store.dispatch(new DispositifHistPosRequest(history)));
  return plans + performance.now() - answeredAt;
}

Object.assign(globalThis, { bench });
