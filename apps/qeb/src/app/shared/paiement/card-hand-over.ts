import { computed, DOCUMENT, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, fromEvent, map, type Observable } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { dialogOpener } from '../dialog/dialog-opener';
import { submission } from '../forms/submission';
import { type ProviderForm, readProviderForm, submitProviderForm } from './provider-form';

/**
 * Hands the saver over to the card provider, for something that is recorded and waits for its payment. A request
 * that fails, or whose answer holds no form, sets `failed`: ask again for the same operation. Call it in a field.
 */
export function cardHandOver() {
  const { location } = inject(DOCUMENT);
  const app = inject(APP_PROVIDER);
  const dialog = dialogOpener();
  const asking = submission();
  const hasLeft = signal(false);

  // The browser may bring this very page back as it was left: only anew does it know what has become of the payment.
  fromEvent<PageTransitionEvent>(window, 'pageshow')
    .pipe(
      filter(({ persisted }) => persisted && hasLeft()),
      takeUntilDestroyed(),
    )
    .subscribe(() => location.reload());

  const withForm = (request: () => Observable<string>, then: (form: ProviderForm) => void) =>
    asking.send(
      () => request().pipe(map(html => readProviderForm(html, new URL(`${app.url}/`, document.baseURI)))),
      then,
    );
  const leave = (form: ProviderForm) => {
    hasLeft.set(true);
    submitProviderForm(form);
  };

  return {
    pending: computed(() => asking.pending() || hasLeft()),
    failed: computed(() => !!asking.failure()),

    /** Straight to the provider's page. */
    redirect: (request: () => Observable<string>) => withForm(request, leave),

    /** The same behind the button of a dialog, which needs the texts of "versement". To close it is to give up. */
    offer: (request: () => Observable<string>, abandoned: () => void) =>
      withForm(request, form =>
        dialog
          .modal({
            title: 'versement#ui.page.versement.cb_title',
            msg: 'versement#carte.dialogue',
            primaryBtn: { label: 'versement#carte.payer', do: () => leave(form) },
            secondaryBtn: { label: 'versement#ui.page.versement.cb_cancel' },
          })
          .closed.subscribe(() => hasLeft() || abandoned()),
      ),

    /** For the form inside our own page: the answer is its token. */
    embed: (request: () => Observable<string>, open: (formToken: string) => void) =>
      asking.send(request, open),
  };
}
