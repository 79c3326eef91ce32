import { PATHS } from '@zuv/models';
import { profileOf } from '../records/contacts';
import { COUNTRIES } from '../records/countries';
import { operationsFor } from '../records/operations';
import { ofSaver } from '../run/memory';
import { found, Refusal } from '../http/refusal';
import type { Routes } from '../http/routes';
import { later, yearOf } from '../savers/calendar';
import { COMPANIES } from '../savers/companies';
import { contributions } from '../savers/figures';
import { ICS, mandateReference } from '../savers/iban';
import { total } from '../savers/money';
import { askConfirmation, confirmed } from '../access/second-factor';

interface Subscription {
  produitAbonnement: string;
  valeur: boolean;
  statut: string;
}

const subscriptions = ofSaver((): Subscription[] => []);
const telephones = ofSaver(() => new Map<string, string>());

/** The saver's record, his work and what he subscribed to. */
export function saver(routes: Routes): void {
  routes.get(PATHS.individu, ({ saver }) => saver.individu);
  routes.post(PATHS.confirmOperation, askConfirmation);

  routes.put(PATHS.preference, call => {
    if (call.body.text('preference') !== 'abonnementReleveElectronique') throw new Refusal(400);
    profileOf(call).abonnementReleveElectronique = call.body.flag('choice') ? 'Y' : 'N';
  });
  routes.put(PATHS.majTelephone, call => {
    const kind = call.body.text('mobileType');
    if (kind !== 'bureau' && kind !== 'domicile') throw new Refusal(400);
    telephones(call).set(kind, call.body.text('tel'));
  });
  routes.put(PATHS.paysFiscal, ({ saver, body }) => {
    const codePaysFiscalDeclare = body.text('codePays');
    if (!COUNTRIES.some(({ codeIso3 }) => codeIso3 === codePaysFiscalDeclare)) throw new Refusal(400);
    Object.assign(found(saver.individu.individuFiscaliteDto), { codePaysFiscalDeclare });
  });
  routes.put(PATHS.cgu, ({ run, saver }) => {
    Object.assign(found(saver.individu.individuUserDto), { dateAcceptationCGU: run.now });
  });

  routes.get(PATHS.informationReferentiel, ({ saver, run }) => ({
    creancier: run.world.edition.labelTc,
    adresse: '8 quai des Tanneurs, 44000 NANTES',
    ics: ICS,
    rum: mandateReference(saver.individu.id),
  }));

  work(routes);

  routes.get(PATHS.abonnements, subscriptions);
  routes.put(PATHS.abonnement, call => {
    const change = call.body.record('abonnementParams');
    const next = {
      produitAbonnement: change.text('produitAbonnement'),
      valeur: change.flag('valeur'),
      statut: change.text('statut'),
    };
    if (call.body.has('securityParams')) confirmed(call, call.body.record('securityParams'));
    const all = subscriptions(call);
    const others = all.filter(({ produitAbonnement }) => produitAbonnement !== next.produitAbonnement);
    all.splice(0, all.length, ...others, next);
  });
}

function work(routes: Routes): void {
  routes.get(PATHS.salaries, ({ saver, today }) => ({
    salarieDto: saver.employers.map(({ company, status, monthsToAccess, expatriate = false }, index) => ({
      idEntreprise: company,
      libelleEntreprise: COMPANIES[company].nomEntreprise,
      statut: status,
      flagSalariePrincipal: index === 0 ? 'Y' : 'N',
      dtAccessVV: monthsToAccess ? later(today, { months: monthsToAccess }) : null,
      flagExpatrie: expatriate,
    })),
  }));

  routes.get(PATHS.infoCotisations, call => {
    const { cotisationVerse } = contributions(call, yearOf(call.today));
    if (!cotisationVerse) throw new Refusal(412);
    return { cotisations: [{ montantCotisation: cotisationVerse }] };
  });

  routes.get(PATHS.montantsFiscalite, call => {
    const year = call.query.number('annee') ?? yearOf(call.today);
    const booked = operationsFor(call).filter(
      ({ statut, dateOperation }) => statut === 'CPTA' && yearOf(dateOperation ?? '') === year,
    );
    const sum = (by: string) =>
      total(booked.map(({ casDeGestion, montantBrut }) => (casDeGestion === by && montantBrut) || 0));
    return [
      { typeOperation: 'ABONDEMENT', montant: total(booked.map(one => one.montantNetAbondement ?? 0)) },
      { typeOperation: 'VV_DEDUCTIBLE', montant: sum('VV') },
      { typeOperation: 'COTISATION_OBLIGATOIRE', montant: sum('COTIS_OBLIG') },
    ].filter(({ montant }) => montant > 0);
  });
}
