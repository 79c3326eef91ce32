/*
 * Answers questions about funds and keeps the saver's alerts. Alert changes are made on the
 * portfolio object itself: adding pushes to its array, while changing and removing replace that
 * array.
 */
import { randomUUID } from 'node:crypto';
import { type AlerteFonds, type DateVl, PATHS } from '@zuv/models';
import { earlier, workingDayAfter } from '@zuv/utils/days';
import type { Fields } from '../http/fields';
import { found, Refusal } from '../http/refusal';
import type { Routes } from '../http/routes';
import { DECIMAL } from '../http/schemas';
import { type FundId, fundSheet, isFundId } from '../savers/funds';
import { portfolioOf, siteOf } from '../savers/portfolio';

/** Funds, and the alerts that a saver sets on them. */
export function funds(routes: Routes): void {
  routes.get(PATHS.fonds, call => fundSheet(known(call.params.idFond), call.today, siteOf(call)));

  // For an announced Wednesday that is a working day, the search starts from Tuesday and lands on
  // Wednesday; without dtAnnonce it starts from today and gives a later day.
  routes.get(PATHS.fondsDateVl, ({ query, today }) => {
    // Some callers send the whole moment of the announcement.
    const announced = query.optional('dtAnnonce')?.slice(0, 10);
    // The announced day counts itself: a recap announces tomorrow and the journal a line's day, and both must agree.
    const next = workingDayAfter(announced ? earlier(announced, { days: 1 }) : today);
    // One unknown id refuses the whole list. The site is left empty because only the periodicity
    // is read from the sheet.
    return query.list('listeId').map((id): DateVl => ({
      dateProchaineVL: next,
      dateDenouement: workingDayAfter(next, 2),
      fondsDto: { id, periodiciteVl: fundSheet(known(id), today, '').periodiciteVlFonds },
    }));
  });

  routes.get(PATHS.alertesFonds, call => {
    const { query } = call;
    const fund = query.optional('idFonds');
    const status = query.optional('statut');
    return portfolioOf(call).alerts.filter(
      alert => (!fund || alert.idFonds === fund) && (!status || alert.statut === status),
    );
  });
  routes.post(PATHS.alertesFonds, call => {
    const { alerts } = portfolioOf(call);
    // readAlert runs before push, so a refused body adds nothing.
    alerts.push({ id: `AF-${randomUUID()}`, ...readAlert(call.body), statut: 'EN_COURS' });
  });
  routes.put(PATHS.alerteFonds, call => {
    const portfolio = portfolioOf(call);
    const { id, statut } = found(portfolio.alerts.find(alert => alert.id === call.params.id));
    // id and statut come from the stored alert and the body replaces the rest; the map below keeps
    // the alert's place in the list.
    const changed = { id, ...readAlert(call.body), statut };
    portfolio.alerts = portfolio.alerts.map(alert => (alert.id === id ? changed : alert));
  });
  routes.delete(PATHS.alerteFonds, call => {
    const portfolio = portfolioOf(call);
    // An unknown id is refused here, before the list is touched.
    const alert = found(portfolio.alerts.find(({ id }) => id === call.params.id));
    portfolio.alerts = portfolio.alerts.filter(one => one !== alert);
  });
}

function known(id: string): FundId {
  if (!isFundId(id)) throw new Refusal(404);
  return id;
}

function readAlert(body: Fields): Omit<AlerteFonds, 'id' | 'statut'> {
  const idFonds = known(body.text('idFonds'));
  const type = body.text('type');
  // A REPORT alert has no direction or threshold, so it returns before these are read.
  if (type === 'REPORT') return { idFonds, type };
  const sens = body.text('sens');
  const valeur = body.text('valeur');
  // The price stays text in the alert; Number serves only to check that it exceeds zero.
  const isPrice = DECIMAL.test(valeur) && Number(valeur) > 0;
  if (type !== 'VL' || (sens !== 'PLAFOND' && sens !== 'PLANCHER') || !isPrice) throw new Refusal(400);
  return { idFonds, type, sens, valeur };
}
