import type { ActiviteDemande, DemandeService, PieceDemande } from '@zuv/models';
import { addDocument } from './documents';
import { operationsFor } from './operations';
import { REFERENTIAL } from './legal-bases';
import { type OfSaver, ofRun, ofSaver } from '../run/memory';
import { pdf } from '../files/pdf';
import { inWords } from '../savers/calendar';
import { Refusal } from '../http/refusal';
import { isWithdrawal } from '../savers/orders';
import { personOf } from '../savers/people';
import { hasProofs } from './uploads';

const KINDS = {
  adresseIndividu: { title: 'Changement d’adresse', basis: 'MAD_GED_MAJREF_ADR' },
  etatCivil: { title: 'Changement d’état civil', basis: 'MEC_GED_MAJREF_EC' },
  ibanVirement: { title: 'Changement de compte de virement', basis: 'MIV_GED_MAJREF_IBAN' },
  ibanPrelevement: { title: 'Changement de compte de prélèvement', basis: 'MIV_GED_MAJREF_IBAN' },
  fiscalIndividu: { title: 'Déclaration fiscale', basis: 'MFI-PCO-FISC-OFAC' },
  dateRetraite: { title: 'Date de départ à la retraite', basis: 'RET_GED_MAJ_DATE_RETRAITE' },
  /** Its proofs are those of its case. */
  rachat: { title: 'Demande de retrait', basis: '' },
  retentionDispo: { title: 'Contrôle d’un retrait', basis: 'MEC_GED_MAJREF_EC' },
  versementCheque: { title: 'Bordereau de versement par chèque', basis: null },
  rente: { title: 'Demande de rente', basis: 'RET_GED_MAJ_DATE_RETRAITE' },
} as const;
export type RequestKind = keyof typeof KINDS;
type Changes = Partial<Record<RequestKind, object>>;

/** The requests of the operations that a saver starts with: a withdrawal's proofs, a cheque's form. */
const operationRequests = (of: OfSaver): DemandeService[] =>
  (personOf(of.saver.individu.login)?.operations?.(of.run.today) ?? []).flatMap(seed => {
    const { request: id, proofsRefused } = seed;
    if (!id) return [];
    const idOi = operationsFor(of).find(({ idDS }) => idDS === id)?.idOpeInd;
    const [type, codeProduit, title, piecesJustif] = isWithdrawal(seed)
      ? ['rachat', 'DSI-RACHAT', 'Votre demande de retrait', proofsOf('ibanVirement', true)]
      : ['versementCheque', 'DSI-VERSEMENT', 'Bordereau de versement par chèque', []];
    const request = {
      id,
      statut: 'EN_COURS',
      flagUpload: true,
      codeProduit,
      idRu: addDocument(of, () => pdf(title, [`Référence : ${id}`])),
      type,
      referenceDS: id,
      activites: [{ [type]: { idOi }, piecesJustif }],
    };
    if (proofsRefused) refuseProofs(request);
    return [request];
  });

export const requests = ofSaver((of): DemandeService[] => [
  ...operationRequests(of),
  ...(personOf(of.saver.individu.login)?.requests ?? []).map(
    ({ changes, statut = 'INIT', flagUpload = false }) => {
      const request = newRequest(of, changes, flagUpload);
      if (statut === 'ATT_PJ') refuseProofs(request);
      return { ...request, statut };
    },
  ),
]);
const count = ofRun(() => ({ last: 2000 }));

/** Opens a request for one or more changes, `{ adresseIndividu: { voie: … } }`. */
export function openRequest(of: OfSaver, changes: Changes, batch: string | null = null): DemandeService {
  const all = requests(of);
  const request = newRequest(of, changes, hasProofs(of, batch));
  all.push(request);
  return request;
}

/** The back office has all that it needs, and the saver can no longer change his mind. */
const isTreated = ({ statut, flagUpload }: DemandeService) =>
  statut === 'A_TRAITER' || statut === 'EN_COURS' || (flagUpload && statut !== 'ATT_PJ');

const isAbout = (activity: ActiviteDemande, kinds: readonly string[]) => kinds.some(kind => kind in activity);

/** Call it before the second factor is checked, so that a refused change spends no code. */
export function refuseWhileTreated(of: OfSaver, kinds: readonly RequestKind[]): void {
  if (
    requests(of).some(request => isTreated(request) && request.activites.some(one => isAbout(one, kinds)))
  ) {
    throw new Refusal(409, 'Votre demande précédente est en cours de traitement.');
  }
}

/** Opens a request in place of those of its kinds. One that has further kinds keeps these. */
export function replaceRequest(of: OfSaver, changes: Changes, batch: string | null = null): DemandeService {
  const request = openRequest(of, changes, batch);
  for (const earlier of requests(of).slice(0, -1)) {
    if (!earlier.activites.some(activity => isAbout(activity, Object.keys(changes)))) continue;
    earlier.activites = earlier.activites.filter(activity => !isAbout(activity, Object.keys(changes)));
    if (!earlier.activites.length) closeRequest(of, earlier);
  }
  return request;
}

export function closeRequest(of: OfSaver, request: DemandeService): void {
  requests(of).splice(requests(of).indexOf(request), 1);
}

/** The back office waits for other proofs. */
export function refuseProofs(request: DemandeService): void {
  request.statut = 'ATT_PJ';
  for (const proof of request.activites.flatMap(({ piecesJustif }) => piecesJustif)) {
    Object.assign(proof, { statut: 'Rejete', commentaireRejet: 'Le document est illisible.' });
  }
}

function newRequest(of: OfSaver, changes: Changes, flagUpload: boolean): DemandeService {
  const id = `DS-${++count(of).last}`;
  const kinds = Object.keys(changes) as RequestKind[];
  const titles = kinds.map(kind => KINDS[kind].title);
  return {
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
