import { type DemandeService, MotifJustificatif } from '@zuv/models';

export enum DemandesStatutEnum {
  INIT = 'INIT',
  ATT_CAPS = 'ATT_CAPS',
  A_TRAITER = 'A_TRAITER',
  /** Proofs were refused: the back office waits for others. */
  ATT_PJ = 'ATT_PJ',
  EN_COURS = 'EN_COURS',
}

export enum DemandeServiceEnum {
  ADRESSE_INDIVIDU = 'adresseIndividu',
  ETAT_CIVIL = 'etatCivil',
  /** The account that the saver is paid on. */
  IBAN_VIREMENT = 'ibanVirement',
  /** The account that he pays from. */
  IBAN_PRELEVEMENT = 'ibanPrelevement',
  FISCAL_INDIVIDU = 'fiscalIndividu',
  DATE_RETRAITE = 'dateRetraite',
  RACHAT = 'rachat',
  // Sub-motives, under which a payment asks where the money comes from
  CONTROLE_VV_ORIGINE_FONDS = MotifJustificatif.ORIGINE_FONDS,
  CONTROLE_VV_ORIGINE_FONDS2 = MotifJustificatif.ORIGINE_FONDS_2,
}

/** What a request waits for; the numbers end the keys of texts. */
export enum DemandeState {
  PROOFS = 1,
  BACK_OFFICE = 2,
  OTHER_PROOFS = 3,
}

/** A service request, as screens tell of it. */
export class DemandeObj {
  /** Absent when the request waits for nothing that a screen tells of. */
  readonly state?: DemandeState;

  constructor(readonly element: DemandeService) {
    this.state = stateOf(element);
  }
}

function stateOf({ statut, flagUpload }: DemandeService): DemandeState | undefined {
  switch (statut) {
    case DemandesStatutEnum.INIT:
    case DemandesStatutEnum.ATT_CAPS:
      return flagUpload ? DemandeState.BACK_OFFICE : DemandeState.PROOFS;
    case DemandesStatutEnum.A_TRAITER:
    case DemandesStatutEnum.EN_COURS:
      return DemandeState.BACK_OFFICE;
    case DemandesStatutEnum.ATT_PJ:
      return DemandeState.OTHER_PROOFS;
    default:
      return undefined;
  }
}

/** What a refusal says of a request that was accepted or cancelled meanwhile. */
export const isOver = ({ status }: { status?: number }): boolean => status === 404 || status === 409;

const KINDS: readonly string[] = Object.values(DemandeServiceEnum);

export type DemandesByKind = Partial<Record<DemandeServiceEnum, DemandeObj>>;

/** The requests under way, each under the kinds of its changes; a later one takes the place of an earlier one. */
export function demandesByKind(demandes: readonly DemandeService[]): DemandesByKind {
  return Object.fromEntries(
    demandes.flatMap(demande =>
      demande.activites
        .flatMap(activity => Object.keys(activity).filter(key => KINDS.includes(key)))
        .map(kind => [kind, new DemandeObj(demande)]),
    ),
  );
}
