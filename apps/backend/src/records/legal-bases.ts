import type { BaseJuridique, PackPieces } from '@zuv/models';

let packs = 0;

function pack(pieces: string[], flagAttestationSimplifiee = false): PackPieces {
  const id = `PK-${++packs}`;
  return {
    id,
    flagAttestationSimplifiee,
    listePiecesJointes: pieces.map((code, index) => ({ id: `PJ-${packs}${index + 1}`, code })),
  };
}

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
    listePacks: [pack(pieces)],
    ...more,
  };
}

/** For changes of the record, payments and incoming transfers. */
export const REFERENTIAL: readonly BaseJuridique[] = [
  basis(101, 'MIV_GED_MAJREF_IBAN', ['RIB']),
  basis(102, 'MAD_GED_MAJREF_ADR', ['JUSTIF_DOMICILE']),
  basis(103, 'MEC_GED_MAJREF_EC', ['PIECE_IDENTITE']),
  basis(104, 'MEC_GED_MAJREF_EC_2', ['PIECE_IDENTITE', 'ACTE_ETAT_CIVIL']),
  basis(105, 'MFI-PCO-FISC-OFAC', ['FORMULAIRE_FISCAL']),
  basis(106, 'RET_GED_MAJ_DATE_RETRAITE', ['JUSTIF_RETRAITE']),
  basis(107, 'GED_CONTROLE_VV_ORIGINE_FONDS', ['ORIGINE_FONDS']),
  basis(108, 'GED_CONTROLE_VV_ORIGINE_FONDS2', ['ORIGINE_FONDS', 'PIECE_IDENTITE']),
  basis(109, 'GED_LCBFT_ASS', ['ORIGINE_FONDS']),
  basis(110, 'GED_TRANSFERT_ART83', ['RELEVE_CONTRAT']),
  basis(111, 'GED_TRSF_ZUV_INTRA_TC', ['RELEVE_CONTRAT']),
  basis(112, 'GED_TRSF_ZUV_PER_PERCOL', ['RELEVE_CONTRAT']),
  basis(113, 'GED_TRSF_ZUV_PER_PERCOL_ART83', ['RELEVE_CONTRAT']),
  basis(114, 'GED_TRSF_ZUV_ES', ['RELEVE_CONTRAT']),
  basis(115, 'GED_TRSF_ZUV_GRP_VOTH', ['RELEVE_CONTRAT']),
];

const release = (
  id: number,
  code: string,
  pieces: string[],
  [motive, order]: [string, number],
  { retirement = false } = {},
) =>
  basis(id, code, pieces, {
    typeMotif: 'Déblocage anticipé',
    codeMotifPrincWebZuv: motive,
    ordreMotifPrincWebZuv: order,
    ...(retirement && {
      motifArt83: true,
      motifArt83PER: true,
      codeMotifPrincWebArt83: motive,
      ordreMotifPrincWebArt83: order,
    }),
  });

/** When savings may be withdrawn before their time. */
export const EARLY_RELEASES: readonly BaseJuridique[] = [
  release(
    201,
    'HA_RESIDENCE_PRINCIPALE',
    ['COMPROMIS_VENTE', 'RIB_NOTAIRE'],
    ['ACHAT_RESIDENCE_PRINCIPALE', 1],
    {
      retirement: true,
    },
  ),
  release(202, 'TRAVAUX_AGRANDISSEMENT', ['PERMIS_CONSTRUIRE', 'DEVIS'], ['ACHAT_RESIDENCE_PRINCIPALE', 1]),
  release(203, 'MARIAGE_PACS', ['ACTE_ETAT_CIVIL'], ['MARIAGE_OU_PACS', 2]),
  release(204, 'TROISIEME_ENFANT', ['LIVRET_FAMILLE'], ['TROISIEME_ENFANT', 3]),
  release(205, 'RUPTURE_CONTRAT', ['CERTIFICAT_TRAVAIL'], ['SORTIE_ENTREPRISE', 4]),
  release(206, 'SEPARATION', ['JUGEMENT'], ['AUTRES', 5]),
  release(207, 'CREATION_ENTREPRISE', ['EXTRAIT_IMMATRICULATION'], ['AUTRES', 5]),
  release(208, 'INVALIDITE', ['NOTIFICATION_INVALIDITE'], ['AUTRES', 5], { retirement: true }),
  release(209, 'SURENDETTEMENT', ['DECISION_SURENDETTEMENT'], ['AUTRES', 5], { retirement: true }),
  release(210, 'DECES_CONJOINT', ['ACTE_ETAT_CIVIL'], ['AUTRES', 5], { retirement: true }),
];
