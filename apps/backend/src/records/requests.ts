import {
  type ActiviteDemande,
  type DemandeService,
  MotifModification,
  MotifRente,
  type PackPieces,
  type PieceDemande,
  ProduitDemande,
} from '@zuv/models';
import { addDocument } from './documents';
import { operationsFor } from './operations';
import { basisOf } from './legal-bases';
import { type OfSaver, ofRun, ofSaver } from '../run/memory';
import { pdf } from '../files/pdf';
import { inWords } from '../savers/calendar';
import { Refusal } from '../http/refusal';
import { isWithdrawal, type Seed } from '../savers/orders';
import { personOf } from '../savers/people';
import type { SeededRequest } from '../savers/people/person';
import { hasProofs } from './uploads';

const KINDS = {
  adresseIndividu: { title: 'Changement d’adresse', basis: MotifModification.ADRESSE },
  etatCivil: { title: 'Changement d’état civil', basis: MotifModification.ETAT_CIVIL },
  ibanVirement: { title: 'Changement de compte de virement', basis: MotifModification.IBAN },
  ibanPrelevement: { title: 'Changement de compte de prélèvement', basis: MotifModification.IBAN },
  fiscalIndividu: { title: 'Déclaration fiscale', basis: MotifModification.OFAC },
  dateRetraite: { title: 'Date de départ à la retraite', basis: MotifModification.DATE_RETRAITE },
  /** Its proofs are those of its case. */
  rachat: { title: 'Demande de retrait', basis: '' },
  retentionDispo: { title: 'Contrôle d’un retrait', basis: MotifModification.ETAT_CIVIL },
  versementCheque: { title: 'Bordereau de versement par chèque', basis: null },
  rente: { title: 'Demande de rente', basis: MotifRente.SIMPLE },
} as const;
export type RequestKind = keyof typeof KINDS;
type Changes = Partial<Record<RequestKind, object>>;

/** The requests of the operations that a saver starts with: a withdrawal's proofs, a cheque's form. */
const operationRequests = (of: OfSaver): DemandeService[] =>
  (personOf(of.saver.individu.login)?.operations?.(of.run.today) ?? []).flatMap(seed => {
    const { request: id, proofs } = seed;
    if (!id) return [];
    const idOi = operationsFor(of).find(({ idDS }) => idDS === id)?.idOpeInd;
    const [type, codeProduit, title, activity] = isWithdrawal(seed)
      ? ['rachat', 'DSI-RACHAT', 'Votre demande de retrait', seededWithdrawal(seed, idOi)]
      : [
          'versementCheque',
          'DSI-VERSEMENT',
          KINDS.versementCheque.title,
          { versementCheque: { idOi }, piecesJustif: [] },
        ];
    const request = {
      id,
      statut: proofs ? 'ATT_PJ' : 'EN_COURS',
      flagUpload: proofs !== 'missing',
      codeProduit,
      idRu: addDocument(of, () => pdf(title, [`Référence : ${id}`])),
      type,
      referenceDS: id,
      activites: [activity],
    };
    if (proofs === 'refused') refuseProofs(request);
    return [request];
  });

/** An early release is proved as its case asks; of any other withdrawal, only the account is. */
function seededWithdrawal({ more, proofs }: Seed, idOi: string | undefined): ActiviteDemande {
  const release = basisOf(more?.codeMotifDeblocage);
  if (!release) return { rachat: { idOi }, ...proofsUnder(KINDS.ibanVirement.basis, !proofs) };
  const { idSousMotif, codeSousMotif, listePacks } = release;
  const packs = listePacks.filter(pack => !pack.flagAttestationSimplifiee);
  return { rachat: { idOi, idSousMotif, codeSousMotif }, piecesJustif: piecesOf(packs, !proofs) };
}

function seededRequest(of: OfSaver, seed: SeededRequest): DemandeService {
  const { id = nextReference(of), changes, statut = 'INIT', flagUpload = false, basis, refused } = seed;
  const request = { ...newRequest(of, id, changes, flagUpload, basis), statut };
  if (statut === 'ATT_PJ') refuseProofs(request, refused);
  return request;
}

export const requests = ofSaver((of): DemandeService[] => [
  ...operationRequests(of),
  ...(personOf(of.saver.individu.login)?.requests ?? []).map(seed => seededRequest(of, seed)),
]);
const count = ofRun(() => ({ last: 2000 }));

export const nextReference = (of: OfSaver) => `DS-${++count(of).last}`;

/** Opens a request for one or more changes, `{ adresseIndividu: { voie: … } }`. */
export function openRequest(
  of: OfSaver,
  changes: Changes,
  batch: string | null = null,
  basis?: string,
): DemandeService {
  const all = requests(of);
  const withProofs = hasProofs(of, batch);
  const request = newRequest(of, nextReference(of), changes, withProofs, basis);
  all.push(request);
  return request;
}

/** The back office has all that it needs, and the saver can no longer change his mind. */
export const isTreated = ({ statut, flagUpload }: DemandeService) =>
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

/** The identifiers of those that the back office accepted: what they asked for is in force. */
export const acceptedRequests = ofSaver((): string[] => []);

export const piecesOfRequest = ({ activites }: DemandeService) =>
  activites.flatMap(({ piecesJustif }) => piecesJustif);

/** The back office waits for other proofs: for the document of this code, or for all. */
export function refuseProofs(request: DemandeService, code?: string): void {
  request.statut = 'ATT_PJ';
  for (const proof of piecesOfRequest(request).filter(piece => !code || piece.code === code)) {
    Object.assign(proof, {
      statut: 'Rejete',
      motifRejet: 'Document non conforme',
      commentaireRejet: 'Le document est illisible.',
    });
  }
}

function newRequest(
  of: OfSaver,
  id: string,
  changes: Changes,
  flagUpload: boolean,
  basis?: string,
): DemandeService {
  const kinds = Object.keys(changes) as RequestKind[];
  const titles = kinds.map(kind => KINDS[kind].title);
  return {
    id,
    statut: 'INIT',
    flagUpload,
    codeProduit: changes.fiscalIndividu ? ProduitDemande.OFAC : 'DSI-DEMANDE-WEB',
    idRu: addDocument(of, () =>
      pdf('Votre demande', [
        `Référence : ${id}`,
        `Reçue le ${inWords(of.run.today, { year: true })}`,
        ...titles,
      ]),
    ),
    type: kinds[0] ?? '',
    referenceDS: id,
    affichageBordereau: !!(changes.ibanVirement ?? changes.ibanPrelevement),
    activites: kinds.map(kind => ({
      [kind]: changes[kind],
      ...proofsUnder(basis ?? KINDS[kind].basis, flagUpload),
    })),
  };
}

function proofsUnder(code: string | null, received: boolean): ActiviteDemande {
  const basis = basisOf(code);
  return { codeSousMotif: basis?.codeSousMotif, piecesJustif: piecesOf(basis?.listePacks ?? [], received) };
}

/** What a request keeps of the packs that it wants. */
export function piecesOf(packs: readonly PackPieces[], received: boolean): PieceDemande[] {
  return packs.flatMap(pack =>
    pack.listePiecesJointes.map(({ id, code }) => ({
      pieceId: id,
      packId: pack.id,
      code,
      statut: received ? 'Recu' : 'Attendu',
      flagNoNeedWeb: false,
      motifRejet: null,
      commentaireRejet: null,
    })),
  );
}

/** The confirmation that goes with a request, when there is one. */
export function confirmationOf({ activites }: DemandeService): string | undefined {
  return activites
    .flatMap(activity => Object.values(activity))
    .map(value => (value as { idPco?: string }).idPco)
    .find(Boolean);
}
