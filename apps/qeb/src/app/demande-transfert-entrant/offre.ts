import {
  CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_GROUPE_VOTH as GROUPE_VOTH,
  CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_INTRA_TC as INTRA_TC,
  CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PEE_PERCO as PEE_PERCO,
  CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PER_PERCOL as PER_PERCOL,
  CODE_MOTIF_DEMANDE_TRANSFERT_ZUV_PER_PERCOL_ART83 as PER_PERCOL_ART83,
  type ContratPer,
  type Entreprise,
  FormulaireTransfert,
  type Individu,
  type PositionDispositif,
} from '@zuv/models';

/** Savings go into the company's plans; an older company contract goes into a contract. */
export type TransfertType = 'epargne' | 'art83oupero';

export interface SousMotif {
  code: string;
  /** Of its blank form. */
  typeDocument: FormulaireTransfert;
  /** Short name of its explanation, where it has one. */
  help?: string;
}

/** All that decides what a saver can bring in. */
export interface Situation {
  individu: Pick<Individu, 'idEntreprise' | 'entreprisesDto'>;
  entreprise?: Pick<Entreprise, 'flagGroupeVoth'>;
  plans: readonly Pick<
    PositionDispositif,
    'idEntreprise' | 'typeDispositif' | 'typeGestionnaire' | 'mtBrut' | 'pacte' | 'idContratPER'
  >[];
  /** Undefined when they can't be read. */
  contratsPer: readonly ContratPer[] | undefined;
  isMono83: boolean;
  /** Transfers into contracts are switched on, and he holds one. */
  isTransfertPerActive: boolean;
}

export interface Offre {
  /** The options of the selector; none where the saver has no choice. */
  types: TransfertType[];
  /** What the page opens on. */
  type: TransfertType;
  sousMotifs: SousMotif[];
  contratsPer: readonly ContratPer[] | undefined;
}

/** In the order of the page. */
const SOUS_MOTIFS: readonly (SousMotif & { when?: (situation: Situation) => boolean })[] = [
  {
    code: PER_PERCOL,
    typeDocument: FormulaireTransfert.PER_PERCOL,
    help: 'per_percol',
    when: isDispositifsPacte,
  },
  {
    code: PER_PERCOL_ART83,
    typeDocument: FormulaireTransfert.PER_PERCOL,
    help: 'per_percol_art83',
    when: isDispositifsPacte,
  },
  { code: PEE_PERCO, typeDocument: FormulaireTransfert.PEE_PERCO, help: 'pee_perco' },
  {
    code: GROUPE_VOTH,
    typeDocument: FormulaireTransfert.GROUPE_VOTH,
    when: ({ entreprise }) => !!entreprise?.flagGroupeVoth,
  },
  { code: INTRA_TC, typeDocument: FormulaireTransfert.INTRA_TC, when: isRegroupementEpargneCorvanePossible },
];

export const typeDocumentOf = (code: string | undefined) =>
  SOUS_MOTIFS.find(one => one.code === code)?.typeDocument;

export function offreOf(situation: Situation): Offre {
  const { contratsPer, isMono83, isTransfertPerActive, plans } = situation;
  const hasContrat = contratsPer ? contratsPer.length > 0 : plans.some(({ idContratPER }) => idContratPER);
  const options: TransfertType[] = [
    ...(isEntrepriseZUV(situation) ? (['epargne'] as const) : []),
    ...(hasContrat ? (['art83oupero'] as const) : []),
  ];
  const types = isTransfertPerActive && !isMono83 ? options : [];
  const preferred = isEntreprisePrincipaleDispoPER(situation) ? 'art83oupero' : 'epargne';
  return {
    types,
    type: types.find(type => type === preferred) ?? types[0] ?? (isMono83 ? 'art83oupero' : 'epargne'),
    sousMotifs: SOUS_MOTIFS.filter(({ when }) => when?.(situation) ?? true),
    contratsPer,
  };
}

const ofMainCompany = ({ individu, plans }: Situation) =>
  plans.filter(plan => plan.idEntreprise === individu.idEntreprise);

function isEntreprisePrincipaleDispoPER(situation: Situation): boolean {
  return ofMainCompany(situation).some(({ idContratPER }) => idContratPER);
}

function isDispositifsPacte(situation: Situation): boolean {
  return ofMainCompany(situation).some(({ pacte, typeGestionnaire }) => pacte && typeGestionnaire === 'TCCP');
}

function plansByCompany({ individu, plans }: Situation) {
  return individu.entreprisesDto.map(({ idEntreprise }) =>
    plans.filter(plan => plan.idEntreprise === idEntreprise),
  );
}

/** One of the saver's companies has a plan of employee savings, whatever is in it. */
function isEntrepriseZUV(situation: Situation): boolean {
  return plansByCompany(situation)
    .flat()
    .some(
      ({ typeDispositif, typeGestionnaire }) =>
        !['ART 83', 'HES'].includes(typeDispositif) && typeGestionnaire !== 'ASSURANCE',
    );
}

/** We keep plans for two of his companies or more, and there is money to bring together. */
function isRegroupementEpargneCorvanePossible(situation: Situation): boolean {
  const kept = plansByCompany(situation).filter(plans =>
    plans.some(({ typeGestionnaire }) => typeGestionnaire === 'TCCP'),
  );
  return kept.length > 1 && kept.flat().some(({ mtBrut }) => mtBrut > 0);
}
