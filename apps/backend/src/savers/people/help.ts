/*
 * Lists savers for the pages of help, mailbox and call-backs. They differ mainly in their alerts
 * and employers, and one has a retirement contract as his sole holding. Alerts are given as
 * functions that build them when called; none of them uses the day.
 */
import { CodeAlerte } from '@zuv/models';
import { alert } from '../alerts';
import { held, sixYears } from '../holdings';
import { integral, retirementContract } from '../plans';
import { person, type Person } from './person';

/**
 * Numbered after its saver, 10000091, the only one here to hold it.
 */
const CONTRACT = retirementContract('48213091', { id: 'C-3091', member: 'A-3091' });

/**
 * A function, so that the two savers with this alert do not share one object.
 */
const unread = () =>
  alert('Un message vous attend', 'Votre messagerie contient un message non lu.', {
    code: CodeAlerte.SMB_NON_LU,
    type: 'INFO',
  });

/** The savers of the help, the mailbox and the call-backs. */
export const HELP: readonly Person[] = [
  person(
    '10000090',
    'MME',
    'Agathe',
    'RIVOAL',
    '25 messages, three of them unread; has never read the news',
    {
      individu: { dtDerNewsLue: null },
      // Goes with `dtDerNewsLue: null`, which is how the record says that no news has been read.
      alerts: () => [unread()],
    },
  ),
  person(
    '10000091',
    'M',
    'Bastien',
    'CORLAY',
    'a retirement contract only; call-backs that can’t be changed',
    {
      holdings: [sixYears(integral('S391', CONTRACT, 'CO', ['F09']), held('F09', 7400))],
      employers: [{ company: 'E200', status: 'PRESENT' }],
    },
  ),
  person('10000092', 'MME', 'Salomé', 'DARRIEU', 'another call platform, contact alerts, company documents', {
    holdings: [],
    employers: [{ company: 'E300', status: 'PRESENT' }],
    // An alert with a link needs two things that match: the placeholder `{{actionUrl}}` in its
    // text and the field `actionUrl`. The second alert has no link and so has neither.
    alerts: () => [
      alert(
        'Les documents de votre entreprise',
        'Belloc met ses accords à votre disposition. <a href="{{actionUrl}}">Voir les documents</a>',
        { code: 'CONTACT-DOCUMENTS', categorie: 'CONTACT_ACCUEIL_MIDDLE', actionUrl: '/#/documents-brenn' },
      ),
      alert(
        'Nos lignes sont chargées le lundi',
        'Vous attendrez moins du mardi au jeudi, entre 14 h et 16 h.',
        {
          code: 'CONTACT-AFFLUENCE',
          categorie: 'CONTACT_ACCUEIL_BOTTOM',
        },
      ),
    ],
  }),
  person('10000093', 'M', 'Émile', 'VAUDREY', 'an unread message without a survey; a call-back to book', {
    // The link ends in the identifier of one call-back, RDV-6, so it has to change with that
    // identifier.
    alerts: () => [
      unread(),
      alert(
        'Un conseiller souhaite vous appeler',
        'Dites-nous quand vous joindre. <a href="{{actionUrl}}">Choisir un créneau</a>',
        { code: 'RDV-A-PRENDRE', categorie: 'ACCUEIL_ALERTE', type: 'INFO', actionUrl: '/#/call-back/RDV-6' },
      ),
    ],
  }),
];
