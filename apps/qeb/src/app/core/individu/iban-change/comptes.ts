import { type Iban, IbanFlux, type Individu } from '@zuv/models';
import {
  type DemandesByKind,
  DemandeServiceEnum,
  DemandeState,
} from '../../demandes-service/demandes-service.model';
import type { BankDetails } from '../individu.model';

type Holder = Pick<Individu, 'ibanDto'> | null | undefined;

/** An account on its way through the dialogs of a change. */
export interface DataIban extends BankDetails {
  /** The use that it was entered for. It stays when the change is generalised. */
  type: IbanFlux;
  isGeneralized: boolean;
  idLotUpload?: string | null;
  /** Proofs that go up later, with a contract's request. */
  piecesJointes?: File[];
}

/** The mandate of a retirement contract, as its insurer keeps it. */
export interface MandatBdb extends BankDetails {
  codeStatutMandat: string;
  libelleStatutMandat?: string | null;
  rum?: string | null;
  dateSignature?: string | null;
  infoCreancier?: { ics?: string | null } | null;
}

/** What a mandate's card shows. */
export interface MandatView {
  iban: string;
  codeBic: string;
  rum?: string | null;
  ics?: string | null;
  dtSignature?: string | null;
  statut?: string | null;
}

type AnyAccount = BankDetails | Pick<Iban, 'iban' | 'codeBic'> | { mandat?: BankDetails | null };

const KINDS = {
  [IbanFlux.VIR]: DemandeServiceEnum.IBAN_VIREMENT,
  [IbanFlux.PREL]: DemandeServiceEnum.IBAN_PRELEVEMENT,
};

/** The account in force, also where a closed one is listed before it; else the one that is being checked. */
export function accountOf(individu: Holder, flux: IbanFlux): Iban | undefined {
  const accounts = individu?.ibanDto?.filter(account => account.flux === flux) ?? [];
  return accounts.find(({ statut }) => statut === 'Actif') ?? accounts[0];
}

export const demandeOf = (demandes: DemandesByKind | undefined, flux: IbanFlux) => demandes?.[KINDS[flux]];

/** An account comes in three shapes: as entered, as the saver's record has it, or inside the insurer's record. */
export function bankDetailsOf(account: AnyAccount | null | undefined): BankDetails | undefined {
  if (!account) return undefined;
  if (!('iban' in account)) return bankDetailsOf(account.mandat);
  return { iban: account.iban, bic: 'codeBic' in account ? account.codeBic : account.bic };
}

export function mandatViewOf(mandat: MandatBdb): MandatView {
  const { iban, bic, rum, dateSignature, infoCreancier, libelleStatutMandat } = mandat;
  return {
    iban,
    codeBic: bic,
    rum,
    ics: infoCreancier?.ics,
    dtSignature: dateSignature,
    statut: libelleStatutMandat,
  };
}

/** An account in force pays only under a mandate. */
export function isDebitUsable(individu: Holder): boolean {
  const account = accountOf(individu, IbanFlux.PREL);
  return !!account && (account.statut !== 'Actif' || !!account.mandatDto);
}

/** The change that copies the account of one use onto the other, when that is offered. */
export function copyFrom(
  source: IbanFlux,
  individu: Holder,
  demandes?: DemandesByKind,
): DataIban | undefined {
  const type = source === IbanFlux.VIR ? IbanFlux.PREL : IbanFlux.VIR;
  const account = accountOf(individu, source);
  if (!account?.iban || account.iban === accountOf(individu, type)?.iban) return undefined;
  if (demandeOf(demandes, source)?.state || demandeOf(demandes, type)?.state) return undefined;
  return { iban: account.iban, bic: account.codeBic, type, isGeneralized: false };
}

/** A new account can serve for both uses unless the back office is treating a change of either. */
export function isGeneralizationAllowed(demandes?: DemandesByKind): boolean {
  return Object.values(IbanFlux).every(flux => demandeOf(demandes, flux)?.state !== DemandeState.BACK_OFFICE);
}
