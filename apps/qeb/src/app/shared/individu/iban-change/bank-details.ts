import { inject, signal } from '@angular/core';
import { ConfirmOperationEnum, type CredentialOrSMSCode, IbanFlux } from '@zuv/models';
import type { Observable } from 'rxjs';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { ErrorIndividuEnum } from '../../../core/error-handler/error-codes';
import {
  accountOf,
  bankDetailsOf,
  type DataIban,
  isGeneralizationAllowed,
  type MandatBdb,
  mandatViewOf,
} from '../../../core/individu/iban-change/comptes';
import { ComptesBancaires, type Dossier } from '../../../core/individu/iban-change/comptes-bancaires';
import type { BankDetails } from '../../../core/individu/individu.model';
import type { Draft } from '../../forms/draft';
import { profileDialogs } from '../profile-update-dialog/profile-dialogs';
import type { IbanValues } from './iban-form';

/** The new account of a contract, with the saver's second factor. */
export type MandatChange = Pick<DataIban, 'iban' | 'bic' | 'piecesJointes'> & CredentialOrSMSCode;

/** Where the saver has got to, for analytics. */
export type BankMoment =
  | 'entry'
  | 'back'
  | 'mandate'
  | 'signing'
  | 'confirmation'
  | 'sending'
  | 'accepted'
  | 'signed'
  | 'view'
  | 'revoking';

export interface BankDetailsOptions {
  dossier: () => Dossier | undefined;
  /** Key of the title of the dialog in which an account is entered. */
  title?: () => string | undefined;
  /** Asks whether a new account serves for all operations. */
  generalization?: () => boolean;
  /** The chain is about the mandate of this contract, not about the saver's own accounts. */
  contract?: () =>
    | { mandat?: MandatBdb | null; tccpLibelle?: string; save: (change: MandatChange) => Observable<unknown> }
    | undefined;
  tell?: (moment: BankMoment, flux?: string) => void;
}

type Step = () => void;

const ENTRY_TITLE = 'profil#ui.page.profil.donnees_bancaires.modal.renseigner_iban';

/** What the back end is told: both uses when the saver said so at the last time of asking. */
const typeOf = ({ type, isGeneralized }: DataIban) => (isGeneralized ? 'TOUS' : type);

/**
 * The dialogs of a change of bank details: account, apply to all, mandate, second factor. Call it in a field.
 *
 * Each step hands the change and the way back to the next one, and nothing else keeps it: whoever leaves a dialog
 * has left the change.
 */
export function bankDetails({ dossier, title, generalization, contract, tell }: BankDetailsOptions) {
  const app = inject(APP_PROVIDER);
  const comptes = inject(ComptesBancaires);
  const dialogs = profileDialogs(ErrorIndividuEnum.MAJ_IBAN_ERROR);

  function enter(type: IbanFlux, draft = signal<Draft>(undefined)): void {
    const ibanVerified = (values: IbanValues) => {
      const change = { ...values, type, isGeneralized: false };
      const isAsked = generalization?.() && isGeneralizationAllowed(dossier()?.demandes);
      (isAsked ? generalize : proceed)(change, () => enter(type, draft));
    };
    const form = { title: title?.() ?? ENTRY_TITLE, events: { ibanVerified }, draft };
    const held = contract?.();
    if (held) dialogs.open({ ...form, dialog: 'ibanModal-jyx', payload: { coordonneBancaireBdb: held } });
    else dialogs.open({ ...form, dialog: 'ibanModal' });
  }

  function generalize(dataIban: DataIban, back: Step): void {
    dialogs.open({
      dialog: 'generalizationModal',
      title: ENTRY_TITLE,
      payload: { dataIban },
      events: {
        onBackGeneralization: back,
        validationSuccess: isGeneralized => {
          const change = { ...dataIban, isGeneralized };
          proceed(change, () => generalize(change, back));
        },
      },
    });
  }

  /** An account that will be debited needs its mandate first. */
  function proceed(change: DataIban, previous?: Step): void {
    const returnTo = (step: Step) => () => {
      tell?.('back', change.type);
      step();
    };
    const back = previous && returnTo(previous);
    const mandate: Step = () => openMandate(change, () => confirm(change, returnTo(mandate)), back);
    if (typeOf(change) === IbanFlux.VIR) confirm(change, back);
    else mandate();
  }

  function openMandate(ibanPrelevement: BankDetails | undefined, confirmOpPrel: Step, back?: Step): void {
    dialogs.open({
      dialog: 'mandatModal',
      title: 'profil#ui.page.profil.donnees_bancaires.modal.mandat_sign_titre',
      payload: { ibanPrelevement, individu: dossier()?.individu, tccpLibelle: contract?.()?.tccpLibelle },
      events: { confirmOpPrel, onBackSignMandat: back },
    });
  }

  function confirm(change: DataIban, back?: Step): void {
    const { iban, bic, idLotUpload, piecesJointes } = change;
    tell?.('signing');
    dialogs.secure({
      kind: ConfirmOperationEnum.MAJ_COORD_BANCAIRE,
      summary: { dataIban: { iban, bic } },
      back,
      opened: () => tell?.('confirmation', change.type),
      request: credential => {
        tell?.('sending', change.type);
        return (
          contract?.()?.save({ iban, bic, piecesJointes, ...credential }) ??
          comptes.putIban({ iban, bic, idLotUpload, type: typeOf(change), ...credential })
        );
      },
      done: () => tell?.('accepted', typeOf(change)),
    });
  }

  /** The saver's own account was confirmed when it was entered: its mandate needs no second factor. */
  function signHeldAccount(): void {
    tell?.('signing');
    dialogs.send(
      () => comptes.createMandat(),
      () => tell?.('signed'),
    );
  }

  function revoke(idPco: string): void {
    tell?.('revoking');
    dialogs.send(
      () => comptes.revoquerMandat(idPco),
      () => app.showSnackBar({ message: 'profil#banque.mandat.revoque', opts: { duration: 5000 } }),
    );
  }

  return {
    change(flux: IbanFlux): void {
      tell?.('entry', flux);
      enter(flux);
    },

    copy(change: DataIban): void {
      const source = change.type === IbanFlux.VIR ? 'prel' : 'vir';
      const ask: Step = () =>
        dialogs.ask(
          {
            title: `profil#ui.page.profil.donnees_bancaires.modal.copie_iban_titre_${source}`,
            msg: `profil#ui.page.profil.donnees_bancaires.modal.copie_iban_${source}`,
          },
          'profil#ui.page.profil.donnees_bancaires.modal.valider_copie',
          () => {
            if (change.type === IbanFlux.PREL) tell?.('mandate');
            proceed(change, ask);
          },
        );
      ask();
    },

    /** Signs for the account that is held already. */
    sign(): void {
      tell?.('mandate');
      const held = bankDetailsOf(contract?.());
      if (held) proceed({ ...held, type: IbanFlux.PREL, isGeneralized: false });
      else openMandate(bankDetailsOf(accountOf(dossier()?.individu, IbanFlux.PREL)), signHeldAccount);
    },

    seeMandat(mandat = contract?.()?.mandat): void {
      const view = { title: 'profil#ui.page.profil.donnees_bancaires.modal.mandat' };
      if (mandat) {
        return dialogs.open({
          ...view,
          dialog: 'mandatPerModal',
          payload: { mandatPer: mandatViewOf(mandat) },
        });
      }
      tell?.('view');
      dialogs.open({
        ...view,
        dialog: 'mandatBilanModal',
        payload: { individu: dossier()?.individu },
        events: { cancelMandat: revoke },
      });
    },
  };
}
