import { type AbonnementWexil, ModeTarificationWexIl, PROFILS_RISQUE } from '@zuv/models';
import { type Day, earlier, later } from '@zuv/utils/days';
import { z } from 'zod';
import { found, Refusal } from '../../http/refusal';
import type { SaverCall } from '../../http/routes';
import { alertsFor } from '../../records/alerts';
import {
  authorised,
  freePositions,
  holdingBack,
  recordOperation,
  reviseOperation,
} from '../../records/operations';
import { ofSaver } from '../../run/memory';
import { monthsSince } from '../../savers/calendar';
import { COMPANIES } from '../../savers/companies';
import type { FundId } from '../../savers/funds';
import type { Position } from '../../savers/holdings';
import { cents, cut } from '../../savers/money';
import { type Line, line, sumOf } from '../../savers/orders';
import { personOf } from '../../savers/people';
import { positionOf } from '../../savers/portfolio';
import { subPlanNames } from '../../savers/positions';
import { longestHorizon } from '../lists';
import { targetOf, type Wish } from './target';

interface Subscription {
  record: AbonnementWexil;
  /** Since it began, as a fraction; a new one has none. */
  performance?: number;
}

/** By sub-plan. */
export const subscriptionsOf = ofSaver(({ saver, run }) => {
  const all = new Map<string, Subscription>();
  const seed = personOf(saver.individu.login)?.subscription;
  if (!seed) return all;
  const wish = { project: 'ES_RES_PRC', profile: seed.profile, date: later(run.today, { months: 60 - 14 }) };
  const record = recordOf(seed.part, wish, earlier(run.today, { months: 14 }));
  return all.set(seed.part, { record, performance: seed.performance });
});

function recordOf(idDispositif: string, { project, profile, date }: Wish, begun: Day): AbonnementWexil {
  return {
    idDispositif,
    statutWexIL: 'ACTIF',
    statutProjet: 'EN_COURS',
    codeProjet: project,
    profilProjet: profile,
    dureeProjet: Math.max(Math.round(monthsSince(begun, date)), 1),
    dtCreation: begun,
    dtEcheanceProjet: date,
  };
}

export function priceOf({ saver }: SaverCall, { part }: Position): number | string {
  if (!part.plan.managedAllocation) return ModeTarificationWexIl.INDISPONIBLE;
  return personOf(saver.individu.login)?.allocationPrices?.[part.id] ?? ModeTarificationWexIl.GRATUIT;
}

const BODY = z.object({
  codeProjet: z.string(),
  idDispositif: z.string(),
  profil: z.string(),
  idLigneGrille: z.string(),
  context: z.enum(['RELANCE', 'MODIF']).nullish(),
});

/** Makes or replaces the subscription of a sub-plan, and records the switch to its target; gives its reference. */
export function subscribe(call: SaverCall): string {
  const { position, wish, sells, buys, overtaken } = authorised(call, 'WEXIL', () => readOrder(call));
  const { part } = position;
  for (const { id, order } of overtaken) {
    reviseOperation(call, id, { statut: 'ANNULE' });
    order.onCancel?.();
  }
  const all = subscriptionsOf(call);
  const before = all.get(part.id);
  const drifts = dropDrifts(call, position);
  const made = { ...before, record: recordOf(part.id, wish, before?.record.dtCreation ?? call.today) };
  all.set(part.id, made);
  const onCancel = () => {
    if (all.get(part.id) !== made) return; // ended or replaced since
    if (before) all.set(part.id, before);
    else all.delete(part.id);
    alertsFor(call).shown.push(...drifts);
  };
  const company = part.plan.company;
  return recordOperation(call, { type: 'ARB', by: 'WEXIL', company, sells, buys, onCancel }).idOpeInd;
}

/** The funds stay as they are. */
export function unsubscribe(call: SaverCall, idDispositif: string): void {
  found(subscriptionsOf(call).get(idDispositif));
  subscriptionsOf(call).delete(idDispositif);
  dropDrifts(call, positionOf(call, idDispositif));
}

function dropDrifts(call: SaverCall, { part }: Position) {
  const mine = alertsFor(call);
  const { codeDispositif } = subPlanNames(part);
  const drifts = mine.shown.filter(
    ({ code, data }) =>
      code.startsWith('WEXIL-DERIVE') && JSON.parse(data ?? '{}').codeDispositif === codeDispositif,
  );
  mine.shown = mine.shown.filter(alert => !drifts.includes(alert));
  return drifts;
}

function readOrder(call: SaverCall) {
  const { today } = call;
  const body = call.body.read(BODY);
  const position = positionOf(call, body.idDispositif);
  const { part, allocated = 0 } = position;
  refuseBlocked(call, position);
  if (body.context && !subscriptionsOf(call).has(part.id)) {
    throw new Refusal(
      409,
      'Le service est arrêté sur ce plan\u00a0: pour le reprendre, commencez un projet.',
    );
  }

  const wish = { project: body.codeProjet, profile: body.profil, date: call.body.day('dateEcheance') ?? '' };
  const { repartitionCible, wexIlPosition, wexIlCible } = targetOf(position, wish, today);
  refuseProfile(call, wish.profile);
  if (wish.date <= today || wish.date > later(today, { years: longestHorizon(wish.project) })) {
    throw new Refusal(422, 'Cette échéance ne convient pas à ce projet\u00a0: modifiez votre projet.');
  }
  if (repartitionCible[0]?.idLigne !== body.idLigneGrille) {
    throw new Refusal(422, 'Cette proposition n’est plus à jour.');
  }

  const moves = new Map<FundId, number>(wexIlPosition.map(({ idFonds, mtBrut }) => [idFonds, -mtBrut]));
  const amounts = cut(
    allocated,
    wexIlCible.map(({ pourcentage }) => pourcentage),
  );
  wexIlCible.forEach(({ idFonds }, i) =>
    moves.set(idFonds, cents((moves.get(idFonds) ?? 0) + (amounts[i] ?? 0))),
  );
  const side = (sign: number) =>
    [...moves].filter(([, move]) => move * sign > 0).map(([fund, move]) => line(part, fund, move * sign));
  const sells = side(-1);

  // A switch of this service that isn't carried out yet gives way to the new one.
  const overtaken = holdingBack(call).filter(
    ({ order }) => order.by === 'WEXIL' && order.sells?.[0]?.part.id === part.id,
  );
  refuseHeldBack(
    call,
    sells,
    overtaken.flatMap(({ order }) => order.sells ?? []),
  );
  return { position, wish, sells, buys: side(1), overtaken };
}

/** Never a 403: the code's dialog would take it for a wrong code. */
function refuseBlocked(call: SaverCall, position: Position): void {
  const { individu } = call.saver;
  const { flagBlocageDoddFrank, flagInternetARB } =
    COMPANIES[position.part.plan.company].habilitationEntreprise;
  if (individu.oppositionIndividu)
    throw new Refusal(409, 'Une opposition empêche de changer vos placements.');
  if (flagBlocageDoddFrank && individu.adressePrincipaleDto?.pays === 'ETATS-UNIS') {
    throw new Refusal(409, 'Ce service n’est pas ouvert aux résidents des États-Unis.');
  }
  if (!flagInternetARB || position.blocked) {
    throw new Refusal(409, 'Ce service n’est pas disponible sur ce plan pour le moment.');
  }
  if (!position.allocated) throw new Refusal(409, 'Ce plan ne contient aucune somme à répartir.');
}

function refuseProfile({ saver: { individu } }: SaverCall, profile: string): void {
  const own = PROFILS_RISQUE.indexOf(individu.individuProfilDto?.codeQuestionnaire ?? '');
  if (own < 0 || individu.statutPcoMif !== 'INTEG') {
    throw new Refusal(422, 'Répondez d’abord au questionnaire sur votre profil d’épargnant.');
  }
  if (PROFILS_RISQUE.indexOf(profile) > own)
    throw new Refusal(422, 'Ce profil est plus risqué que le vôtre.');
}

function refuseHeldBack(call: SaverCall, sells: readonly Line[], freed: readonly Line[]): void {
  for (const { part, fund, amount } of sells) {
    const holdings = freePositions(call).find(one => one.part.id === part.id)?.holdings ?? [];
    if (amount > sumOf([...holdings, ...freed].filter(one => one.fund === fund))) {
      throw new Refusal(409, 'Une opération en cours porte déjà sur ces parts.');
    }
  }
}
