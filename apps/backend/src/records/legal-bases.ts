import {
  ACHAT_RESIDENCE_PRINCIPALE,
  type BaseJuridique,
  CODE_MOTIF_DEMANDE_TRANSFERT_ENTRANT_ART83,
  CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_GROUPE_VOTH,
  CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_INTRA_TC,
  CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PEE_PERCO,
  CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PER_PERCOL,
  CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PER_PERCOL_ART83,
  DEBLOCAGE_EXCEPTIONNEL,
  MotifJustificatif,
  MotifModification,
  MotifRente,
  type PackPieces,
  RIB_NOTAIRE,
  TypeMotif,
} from '@zuv/models';
import { type Day, earlier } from '@zuv/utils/days';

let packs = 0;

function pack(pieces: string[], flagAttestationSimplifiee = false): PackPieces {
  const id = `PK-${++packs}`;
  return {
    id,
    flagAttestationSimplifiee,
    listePiecesJointes: pieces.map((code, index) => ({ id: `PJ-${packs}${index + 1}`, code })),
  };
}

/** Each of `pieces` is wanted, and so has a pack of its own: the pieces within a pack are alternatives. */
function basis(
  id: number,
  codeSousMotif: string,
  pieces: string[],
  more: Partial<BaseJuridique> = {},
): BaseJuridique {
  return {
    idSousMotif: `SM-${id}`,
    codeSousMotif,
    attestationSimplifiee: null,
    dateMinimaleMotif: null,
    typeMotif: 'Demande',
    motifArt83: false,
    motifArt83PER: false,
    codeMotifPrincWebZuv: null,
    ordreMotifPrincWebZuv: null,
    codeMotifPrincWebArt83: null,
    ordreMotifPrincWebArt83: null,
    listePacks: pieces.map(piece => pack([piece])),
    ...more,
  };
}

const ORIGIN_ATTESTED = { attestationSimplifiee: 'ATTEST_ORIGINE_FONDS' };

/** For changes of the record, payments and incoming transfers. */
export const REFERENTIAL: readonly BaseJuridique[] = [
  basis(101, MotifModification.IBAN, ['RIB']),
  basis(102, MotifModification.ADRESSE, ['JUSTIF_DOMICILE']),
  basis(103, MotifModification.ETAT_CIVIL, ['PIECE_IDENTITE']),
  basis(104, MotifModification.ETAT_CIVIL_2_PIECES, ['PIECE_IDENTITE', 'ACTE_ETAT_CIVIL']),
  basis(105, MotifModification.OFAC, ['FORMULAIRE_FISCAL']),
  basis(106, MotifModification.DATE_RETRAITE, ['JUSTIF_RETRAITE']),
  basis(107, MotifJustificatif.ORIGINE_FONDS, ['ORIGINE_FONDS'], ORIGIN_ATTESTED),
  basis(108, MotifJustificatif.ORIGINE_FONDS_2, ['ORIGINE_FONDS', 'PIECE_IDENTITE'], ORIGIN_ATTESTED),
  basis(109, MotifJustificatif.LCBFT, ['ORIGINE_FONDS']),
  basis(110, CODE_MOTIF_DEMANDE_TRANSFERT_ENTRANT_ART83, ['RELEVE_CONTRAT']),
  basis(111, CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_INTRA_TC, ['RELEVE_CONTRAT']),
  basis(112, CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PER_PERCOL, ['RELEVE_CONTRAT']),
  basis(113, CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PER_PERCOL_ART83, ['RELEVE_CONTRAT']),
  basis(114, CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PEE_PERCO, ['RELEVE_CONTRAT']),
  basis(115, CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_GROUPE_VOTH, ['RELEVE_CONTRAT']),
  basis(116, 'MAD_GED_MAJREF_ADR_HEBERGE', ['PIECE_IDENTITE', 'JUSTIF_DOMICILE', 'ATTESTATION_HEBERGEMENT']),
  basis(130, MotifRente.SIMPLE, ['PIECE_IDENTITE', 'JUSTIF_RETRAITE']),
  basis(131, MotifRente.REVERSION, ['PIECE_IDENTITE', 'JUSTIF_RETRAITE', 'ACTE_ETAT_CIVIL']),
];

const release = (
  id: number,
  code: string,
  pieces: string[],
  [motive, order]: [string, number],
  more: Partial<BaseJuridique> = {},
) =>
  basis(id, code, pieces, {
    nomSousMotif: code.toLowerCase().replaceAll('_', ' '),
    typeMotif: 'Déblocage anticipé',
    codeMotifPrincWebZuv: motive,
    ordreMotifPrincWebZuv: order,
    ...more,
  });

const HOME: [string, number] = ['ACHAT_RESIDENCE_PRINCIPALE', 1];
const OTHER: [string, number] = ['AUTRES', 5];
const ALSO_RETIREMENT = { motifPERCO: true, motifArt83: true, motifArt83PER: true };

/** A code that begins with "DE" is an exceptional release. */
const EARLY_RELEASES: readonly BaseJuridique[] = [
  release(201, ACHAT_RESIDENCE_PRINCIPALE, ['COMPROMIS_VENTE', RIB_NOTAIRE], HOME, ALSO_RETIREMENT),
  release(202, 'TRAVAUX_AGRANDISSEMENT', ['PERMIS_CONSTRUIRE', 'DEVIS'], HOME),
  release(203, 'MARIAGE_PACS', ['ACTE_ETAT_CIVIL'], ['MARIAGE_OU_PACS', 2], {
    attestationSimplifiee: 'ATTEST_MARIAGE',
  }),
  release(204, 'TROISIEME_ENFANT', [], ['TROISIEME_ENFANT', 3], {
    attestationSimplifiee: 'ATTEST_ENFANT',
    listePacks: [
      pack(['LIVRET_FAMILLE']),
      pack(['ACTE_ETAT_CIVIL'], true),
      pack(['ATTESTATION_SIMPLIFIEE'], true),
    ],
  }),
  release(205, 'RUPTURE_CONTRAT', ['CERTIFICAT_TRAVAIL'], ['SORTIE_ENTREPRISE', 4]),
  release(206, 'SEPARATION', ['JUGEMENT'], OTHER),
  release(207, 'CREATION_ENTREPRISE', ['EXTRAIT_IMMATRICULATION'], OTHER),
  release(208, 'INVALIDITE', ['NOTIFICATION_INVALIDITE'], OTHER, ALSO_RETIREMENT),
  release(209, 'SURENDETTEMENT', ['DECISION_SURENDETTEMENT'], OTHER, ALSO_RETIREMENT),
  release(210, 'CONJOINT_DECEDE', ['ACTE_ETAT_CIVIL'], OTHER, ALSO_RETIREMENT),
  release(211, DEBLOCAGE_EXCEPTIONNEL, ['ATTESTATION_USAGE'], ['POUVOIR_ACHAT', 6], {
    nomSousMotif: 'Déblocage exceptionnel Pelmor',
  }),
];

/** These must be asked for within six months of the event. */
const WITH_WINDOW = ['SM-201', 'SM-202', 'SM-203', 'SM-204'];
export const CASE_WINDOW = { months: 6 };

/** When savings may be withdrawn before their time. */
export function earlyReleases(today: Day): BaseJuridique[] {
  return EARLY_RELEASES.map(each =>
    WITH_WINDOW.includes(each.idSousMotif)
      ? { ...each, dateMinimaleMotif: earlier(today, CASE_WINDOW) }
      : each,
  );
}

/** The basis of a change or of an early release, by its code. */
export function basisOf(code: string | null | undefined): BaseJuridique | undefined {
  return [...REFERENTIAL, ...EARLY_RELEASES].find(({ codeSousMotif }) => codeSousMotif === code);
}

/** The same for retirement contracts, whose insurer pays no notary. */
export function contractReleases(today: Day): BaseJuridique[] {
  return earlyReleases(today)
    .filter(({ motifArt83 }) => motifArt83)
    .map(each => ({
      ...each,
      typeMotif: TypeMotif.CONTRAT,
      codeMotifPrincWebArt83: each.codeMotifPrincWebZuv,
      ordreMotifPrincWebArt83: each.ordreMotifPrincWebZuv,
      listePacks: each.listePacks.filter(
        ({ listePiecesJointes }) => listePiecesJointes[0]?.code !== RIB_NOTAIRE,
      ),
    }));
}

/** Whether a basis has an attestation whose model has this name among the external contents. */
export function isAttestationModel(name: string): boolean {
  return [...REFERENTIAL, ...EARLY_RELEASES].some(
    ({ attestationSimplifiee }) =>
      attestationSimplifiee && `${attestationSimplifiee.toLowerCase()}_pdf` === name,
  );
}
