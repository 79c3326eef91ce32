/*
 * Runs the acknowledgement address component against providers that live in memory. The three
 * replacements share the streams declared below: a new address or a code either moves the address
 * or confirmation stream, or pushes an error into the one that the error provider returns.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { Individu } from '@zuv/models';
import { BehaviorSubject, filter, of, Subject, tap, timer } from 'rxjs';
import { ERROR_PROVIDER } from '../core/error-handler/error.provider';
import type { ZuvError } from '../core/error-handler/zuv-error';
import { ACCUSE_RECEPTION_MAIL_PROVIDER } from '../core/individu/accuse-reception-mail/accuse-reception-mail.provider';
import {
  EMAIL_PROVIDER,
  type EmailChangeProvider,
} from '../core/individu/email-change/email-change.provider';
import { AccuseReceptionMailComponent } from '../shared/individu/accuse-reception-mail/accuse-reception-mail.component';

/**
 * Module state, so a changed address outlives the component. A late subscriber gets the current
 * address at once.
 */
const email = new BehaviorSubject<string>('camille.verrier@exemple.fr');
/**
 * Plain subjects replay nothing: a listener must have subscribed before the failure or the
 * confirmation is sent.
 */
const failures = new Subject<ZuvError>();
const confirmed = new Subject<void>();

/** Takes any address but "refus@exemple.fr", and the code 123456. */
const change: EmailChangeProvider = {
  mail: null,
  flagEmailconfirm: false,
  flagEmailObligatoire: true,
  setEmailObligatoireValue: () => undefined,
  // The tap has to come before the filter, which checks whether the address was really taken. An
  // address that starts with "refus" sends a status 500 after 600 ms, and the result completes
  // without a value.
  updateEmail: mail =>
    timer(600).pipe(
      tap(() => (mail.startsWith('refus') ? failures.next({ status: 500 } as ZuvError) : email.next(mail))),
      filter(() => email.value === mail),
    ),
  getEmail: () => email,
  // The outcome does not come back from this call: it goes out through the confirmation or the
  // failure stream.
  validateOperation: code =>
    code === '123456' ? confirmed.next() : failures.next({ status: 422 } as ZuvError),
  operationSuccess: () => confirmed,
};

/** The address of acknowledgements, its change and its confirmation. */
@Component({
  imports: [AccuseReceptionMailComponent],
  providers: [
    { provide: ERROR_PROVIDER, useValue: { getError: () => failures, clearError: () => undefined } },
    { provide: EMAIL_PROVIDER, useValue: change },
    {
      provide: ACCUSE_RECEPTION_MAIL_PROVIDER,
      useValue: {
        individu: { individuProfilDto: { statutEmail: 'A_INTEG', idPcoEmail: '1' } } as Individu,
        // The same subject that updateEmail writes to, so a change shows without a reload.
        getIndividuEmail: () => email,
        cancelMail: () => of(true),
      },
    },
  ],
  template: `
    <h1>Contact</h1>
    <div class="card"><app-accuse-reception-mail /></div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactSamples {}
