import { InjectionToken } from '@angular/core';
import { filter, firstValueFrom, map, timeout, timer } from 'rxjs';
import { getLinkVantrelCb, getScriptVantrelCb } from '../../core/utils/scripts';

export interface CardAnswer {
  clientAnswer?: { orderStatus?: string };
}

/** All that the page uses of the provider's library. */
export interface CardFormLibrary {
  setFormConfig(config: object): Promise<unknown>;
  onSubmit(handler: (answer: CardAnswer) => void): void;
}

declare global {
  interface Window {
    vantrelForm?: CardFormLibrary;
  }
}

const PATIENCE_MS = 15_000;

/** Loads the provider's library from its endpoint. It fails when the library doesn't come. */
export const LOAD_CARD_FORM = new InjectionToken<
  (url: string, publicKey: string) => Promise<CardFormLibrary>
>('LOAD_CARD_FORM', {
  factory: () => async (url, publicKey) => {
    const base = `${url}/static/js/krypton-client/V4.0`;
    await getScriptVantrelCb(`${base}/stable/kr-payment-form.min.js`, publicKey);
    await getLinkVantrelCb(`${base}/ext/material-reset.css`);
    await getScriptVantrelCb(`${base}/ext/material.js`, '');
    return firstValueFrom(
      timer(0, 100).pipe(
        map(() => window.vantrelForm),
        filter(Boolean),
        timeout(PATIENCE_MS),
      ),
    );
  },
});
