/*
 * Serves the consents of a saver: the read routes list or find them, and the write routes record
 * an answer with its date. The list starts from a fixed offer, adjusted by what the person has
 * already given. Answers are written straight into the objects that `consents` returns, so reads,
 * writes and `hasConsented` all depend on getting the same list for the same saver.
 */
import {
  type Consentement,
  ConsentementBRI,
  GammeConsentements,
  IndividuConsentementEnum as Code,
  PATHS,
} from '@zuv/models';
import type { Fields } from '../http/fields';
import { type OfSaver, ofSaver } from '../run/memory';
import { found } from '../http/refusal';
import type { Routes } from '../http/routes';
import { personOf } from '../savers/people';

type Consent = Required<Consentement>;

const consent = (
  codeProduit: string,
  gamme: GammeConsentements,
  famille: string,
  statut: boolean | null = null,
): Consent => ({
  codeProduit,
  nomProduit: codeProduit,
  statut,
  gamme,
  famille,
  dateConsentement: null,
});

const { INDIVIDU, INTERET_LEGITIME, CONSENTEMENT, REGLEMENTAIRE } = GammeConsentements;

/**
 * A function and not a constant, because answers are written into these objects: a shared list
 * would carry one saver's answer over to the next.
 */
const offered = (): Consent[] => [
  consent(Code.CONSENTEMENT_AGREGATEUR_WESAVE, CONSENTEMENT, 'SERVICES', false),
  consent(Code.CONSENTEMENT_PUSH_NOTIFICATIONS_K9RW, INDIVIDU, 'APPLICATION', false),
  consent(ConsentementBRI.NIVEAU_1, INDIVIDU, 'SIMULATEUR', false),
  consent(ConsentementBRI.NIVEAU_2, INDIVIDU, 'SIMULATEUR', false),
  consent(Code.CONSENTEMENT_PROFILAGE, INDIVIDU, 'PROFILAGE', false),
  consent(Code.CONSENTEMENT_QUESTIONNAIRE_RISQUE, INDIVIDU, 'PROFIL_RISQUE'),
  consent(Code.CONSENTEMENT_LETTRE_EPARGNE, INTERET_LEGITIME, 'COMMUNICATION'),
  consent(Code.CONSENTEMENT_VIE_DES_FONDS, INTERET_LEGITIME, 'COMMUNICATION'),
  consent(Code.CONSENTEMENT_PUSH_ENQUETES_SATISFACTION, INTERET_LEGITIME, 'COMMUNICATION'),
  consent(Code.CONSENTEMENT_OFFRES_PARTENAIRES, CONSENTEMENT, 'SERVICES'),
  consent('CONSENTEMENT-AVIS-REGLEMENTAIRES', REGLEMENTAIRE, 'COMMUNICATION', true),
];

const consents = ofSaver(({ saver }) => {
  // The person's own list can only turn a consent on. A code that it leaves out keeps the offered
  // `statut`, and a code that is not on offer is ignored.
  const given = personOf(saver.individu.login)?.consents ?? [];
  return offered().map(one => (given.includes(one.codeProduit) ? { ...one, statut: true } : one));
});

export function hasConsented(of: OfSaver, product: string): boolean {
  // An unknown product and a consent whose `statut` is still null both count as not given.
  return consents(of).find(({ codeProduit }) => codeProduit === product)?.statut ?? false;
}

export function consentRoutes(routes: Routes): void {
  routes.get(PATHS.consentements, call => {
    // Both spellings of the parameter are read and joined; with neither, the whole list comes
    // back.
    const ranges = [...call.query.list('gammes'), ...call.query.list('gamme')];
    return consents(call).filter(({ gamme }) => ranges.length === 0 || ranges.includes(gamme));
  });
  routes.get(PATHS.consentement, call =>
    found(consents(call).find(({ codeProduit }) => codeProduit === call.params.produit)),
  );

  routes.put(PATHS.consentementUpdate, call => decide(call, [call.body]));
  routes.put(PATHS.consentementsUpdate, call => decide(call, call.body.records('consentements')));
  routes.put(PATHS.consentementSimulateurRetraite, call => decide(call, [call.body]));
  routes.put(PATHS.profilage, call => {
    const profiling = found(
      consents(call).find(({ codeProduit }) => codeProduit === Code.CONSENTEMENT_PROFILAGE),
    );
    Object.assign(profiling, { statut: call.body.flag('statut'), dateConsentement: call.run.now });
  });
}

/** All or none: an unknown product changes nothing. */
function decide(of: OfSaver, answers: readonly Fields[]): void {
  // Each product is looked up before the first write, so a failure on the second answer leaves the
  // first unwritten. If a product comes twice, the later answer wins.
  const changes = answers.map(answer => ({
    kept: found(consents(of).find(({ codeProduit }) => codeProduit === answer.text('codeProduit'))),
    statut: answer.flag('statut'),
  }));
  for (const { kept, statut } of changes) Object.assign(kept, { statut, dateConsentement: of.run.now });
}
