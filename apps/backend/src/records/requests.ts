import type { DemandeService, PieceDemande } from '@zuv/models';
import { addDocument } from './documents';
import { operationsFor } from './operations';
import { REFERENTIAL } from './legal-bases';
import { type OfSaver, ofRun, ofSaver } from '../run/memory';
import { pdf } from '../files/pdf';
import { inWords } from '../savers/calendar';
import { hasProofs } from './uploads';

const KINDS = {
  adresseIndividu: { title: 'Changement d’adresse', basis: 'MAD_GED_MAJREF_ADR' },
  etatCivil: { title: 'Changement d’état civil', basis: 'MEC_GED_MAJREF_EC' },
  ibanVirement: { title: 'Changement de compte de virement', basis: 'MIV_GED_MAJREF_IBAN' },
  ibanPrelevement: { title: 'Changement de compte de prélèvement', basis: 'MIV_GED_MAJREF_IBAN' },
  fiscalIndividu: { title: 'Déclaration fiscale', basis: 'MFI-PCO-FISC-OFAC' },
  dateRetraite: { title: 'Date de départ à la retraite', basis: 'RET_GED_MAJ_DATE_RETRAITE' },
  rente: { title: 'Demande de rente', basis: 'RET_GED_MAJ_DATE_RETRAITE' },
} as const;
export type RequestKind = keyof typeof KINDS;

/** Withdrawals under way are requests too, their proofs already accepted. */
export const requests = ofSaver((of): DemandeService[] =>
  operationsFor(of).flatMap(({ idDS, idOpeInd }) =>
    idDS
      ? [
          {
            id: idDS,
            statut: 'EN_COURS',
            flagUpload: true,
            codeProduit: 'DSI-RACHAT',
            idRu: addDocument(of, () => pdf('Votre demande de retrait', [`Référence : ${idDS}`])),
            type: 'rachat',
            referenceDS: idDS,
            activites: [{ rachat: { idOi: idOpeInd }, piecesJustif: proofsOf('ibanVirement', true) }],
          },
        ]
      : [],
  ),
);
const count = ofRun(() => ({ last: 2000 }));

/** Opens a request for one or more changes, `{ adresseIndividu: { voie: … } }`. */
export function openRequest(
  of: OfSaver,
  changes: Partial<Record<RequestKind, object>>,
  batch: string | null = null,
): DemandeService {
  const id = `DS-${++count(of).last}`;
  const flagUpload = hasProofs(of, batch);
  const kinds = Object.keys(changes) as RequestKind[];
  const titles = kinds.map(kind => KINDS[kind].title);
  const request: DemandeService = {
    id,
    statut: 'INIT',
    flagUpload,
    codeProduit: 'DSI-DEMANDE-WEB',
    idRu: addDocument(of, () =>
      pdf('Votre demande', [
        `Référence : ${id}`,
        `Reçue le ${inWords(of.run.today, { year: true })}`,
        ...titles,
      ]),
    ),
    type: kinds[0] ?? '',
    referenceDS: id,
    activites: kinds.map(kind => ({ [kind]: changes[kind], piecesJustif: proofsOf(kind, flagUpload) })),
  };
  requests(of).push(request);
  return request;
}

function proofsOf(kind: RequestKind, received: boolean): PieceDemande[] {
  const pack = REFERENTIAL.find(basis => basis.codeSousMotif === KINDS[kind].basis)?.listePacks[0];
  return (pack?.listePiecesJointes ?? []).map(piece => ({
    pieceId: piece.id,
    packId: pack?.id ?? '',
    statut: received ? 'Recu' : 'Attendu',
    flagNoNeedWeb: false,
    commentaireRejet: null,
  }));
}

/** The confirmation that goes with a request, when there is one. */
export function confirmationOf({ activites }: DemandeService): string | undefined {
  return activites
    .flatMap(activity => Object.values(activity))
    .map(value => (value as { idPco?: string }).idPco)
    .find(Boolean);
}
