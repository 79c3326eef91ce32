/*
 * Serves the saver's record with the small changes that take effect at once, and his employment
 * data. Telephone and tax country require a permission, and accepting the terms is closed to
 * advisers. Writes go straight into the shared saver record, so the next read of the profile shows
 * them. The employment routes only compute their answers from the list of employers and the
 * contributions.
 */
import { PATHS } from '@zuv/models';
import { later, yearOf } from '@zuv/utils/days';
import { z } from 'zod';
import { profileOf } from '../records/contacts';
import { COUNTRIES } from '../records/countries';
import { found, Refusal } from '../http/refusal';
import type { Routes } from '../http/routes';
import { refuseAdviser } from '../run/session';
import { COMPANIES } from '../savers/companies';
import { contributions } from '../savers/figures';
import { ICS, mandateReference } from '../savers/iban';
import { askConfirmation } from '../access/second-factor';
import { subscriptionsOf } from './managed-allocation/subscriptions';

/**
 * Allows an optional plus sign and 6 to 15 digits. Spaces and dots are refused, not removed.
 */
const TELEPHONE = z.object({
  mobileType: z.enum(['bureau', 'domicile']),
  tel: z.string().regex(/^\+?\d{6,15}$/),
});

/** The saver's record and his work. */
export function saver(routes: Routes): void {
  routes.get(PATHS.individu, call => {
    const { individu } = call.saver;
    // The company moves from one field to the other with the first subscription.
    const hasSubscription = subscriptionsOf(call).size > 0;
    // The answer is a copy, so the stored record keeps both fields and the swap is worked out
    // again on each read.
    return hasSubscription
      ? { ...individu, idEntWexIl: individu.idEntWexIlAcces, idEntWexIlAcces: null }
      : individu;
  });
  routes.post(PATHS.confirmOperation, askConfirmation);

  routes.put(PATHS.preference, call => {
    // This is the only preference the route knows. Another name gets a 400 before the profile is
    // touched.
    if (call.body.text('preference') !== 'abonnementReleveElectronique') throw new Refusal(400);
    profileOf(call).abonnementReleveElectronique = call.body.flag('choice') ? 'Y' : 'N';
  });
  routes.put(PATHS.majTelephone, call => {
    call.needs('individuOperation.valider');
    const { mobileType, tel } = call.body.read(TELEPHONE);
    // Only the two landline fields can be reached here, since mobileType allows no other value.
    profileOf(call)[mobileType === 'bureau' ? 'telBureau' : 'telDomicile'] = tel;
  });
  routes.put(PATHS.paysFiscal, ({ saver, body, needs }) => {
    needs('individuOperation.valider');
    const codePaysFiscalDeclare = body.text('codePays');
    // The code is checked against the list before anything is written, so an unknown country
    // leaves the tax record unchanged.
    if (!COUNTRIES.some(({ codeIso3 }) => codeIso3 === codePaysFiscalDeclare)) throw new Refusal(400);
    // Both fields change together so that they cannot disagree: FRA gives RESNS, and another
    // listed country such as BEL gives NRES.
    Object.assign(found(saver.individu.individuFiscaliteDto), {
      codePaysFiscalDeclare,
      residenceFiscale: codePaysFiscalDeclare === 'FRA' ? 'RESNS' : 'NRES',
    });
  });
  routes.put(PATHS.cgu, call => {
    // Accepting the terms is a personal act, so an adviser in the saver's session is turned away
    // before the date is set.
    refuseAdviser(call);
    const { run, saver } = call;
    Object.assign(found(saver.individu.individuUserDto), { dateAcceptationCGU: run.now });
  });

  routes.get(PATHS.informationReferentiel, ({ saver, run }) => ({
    creancier: run.world.edition.labelTc,
    adresse: '8 quai des Tanneurs, 44000 NANTES',
    ics: ICS,
    rum: mandateReference(saver.individu.id),
  }));

  work(routes);
}

function work(routes: Routes): void {
  // The order of the employers matters, because the first is marked as the main one. Each company
  // must have an entry in COMPANIES, or reading its name throws. An absent or zero monthsToAccess
  // gives a null date.
  routes.get(PATHS.salaries, ({ saver, today }) => ({
    salarieDto: saver.employers.map(({ company, status, monthsToAccess, expatriate = false }, index) => ({
      idEntreprise: company,
      libelleEntreprise: COMPANIES[company].nomEntreprise,
      statut: status,
      sousStatut: saver.employers[index]?.subStatus ?? 'COMMUN',
      flagSalariePrincipal: index === 0 ? 'Y' : 'N',
      dtAccessVV: monthsToAccess ? later(today, { months: monthsToAccess }) : null,
      flagExpatrie: expatriate,
    })),
  }));

  routes.get(PATHS.infoCotisations, call => {
    const { cotisationVerse } = contributions(call, yearOf(call.today));
    // A year without contributions answers 412 and not an amount of 0, so callers must handle that
    // status.
    if (!cotisationVerse) throw new Refusal(412);
    return { cotisations: [{ montantCotisation: cotisationVerse }] };
  });
}
