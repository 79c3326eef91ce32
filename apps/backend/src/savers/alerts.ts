/*
 * Makes the alerts and notices that savers find on their account. Each list is built anew for the
 * day it is given, and its entries go through `alert`, which adds defaults, wraps the text in HTML
 * and turns the values into JSON. Placeholders in double braces leave here unfilled, next to the
 * values meant for them.
 */
import { type Alerte, CodeAlerte } from '@zuv/models';
import { type Day, later } from '@zuv/utils/days';
import { inWords } from './calendar';
import { inEuros } from './money';

/** What an alert says; `{{name}}` stands for a value of `data`. */
interface Notice extends Partial<Omit<Alerte, 'data' | 'title' | 'body'>> {
  /**
   * Required because it also serves as `codeMaquetteAlerte` when the notice names none. Several
   * notices may share it: AL-1 and AL-2 are both "PRIME-A-CHOISIR".
   */
  code: string;
  /**
   * Strings alone, so amounts and days are put into words before they come here, with `inEuros`
   * and `inWords`.
   */
  data?: Record<string, string>;
}

/** One alert with its title and its text, laid out as the templates are: flat blocks, the title first. */
export function alert(title: string, text: string, { data = {}, ...notice }: Notice): Alerte {
  // The order of the fields matters. What stands before the spread is a default that the notice
  // may replace: AL-1 gets "PRIME_CHOIX" instead of its code as `codeMaquetteAlerte`. What stands
  // after it can't be replaced. A notice without `data` gets "{}", and one without `id`, such as
  // "COMM-RETRAITE", stays without. The text goes in as HTML, which is how links and pictures
  // reach the body.
  return {
    codeMaquetteAlerte: notice.code,
    categorie: '',
    contexte: null,
    type: null,
    actionUrl: null,
    idEvenement: null,
    ...notice,
    title,
    body: `<div><h3 class="c-card--title">${title}</h3>${text}</div>`,
    data: JSON.stringify(data),
  };
}

/**
 * Its placeholder names the alert's own `actionUrl` field, not a value of `data`, so an alert with
 * this link has to set that field.
 */
const CHOOSE = '<a href="{{actionUrl}}">Faire mon choix</a>';
/**
 * The suffix is added here: "climat" leads to "climat-fr.pdf".
 */
const article = (name: string) =>
  `<a class="pdf" target="_blank" href="/public/resource/pdf/${name}-fr.pdf">Lire l’article</a>`;
/**
 * The description is what a reader gets when the picture can't be shown; left empty, it marks the
 * picture as mere decoration.
 */
const picture = (file: string, description = '') =>
  `<img src="/public/resource/alertes/${file}" alt="${description}">`;

/** A withdrawal or an annuity waits for what its request asks for. */
export const proofsMissing = (request: string) =>
  alert(
    'Justificatifs attendus',
    'Votre demande attend leur contrôle. <a href="{{actionUrl}}">Envoyer mes justificatifs</a>',
    {
      id: `AL-${request}`,
      code: 'RACHAT-JUSTIFICATIFS',
      categorie: 'ACCUEIL_ALERTE',
      type: 'WARNING',
      data: { demande: request },
      actionUrl: `/#/upload?reference=${request}`,
    },
  );

/**
 * AL-1, AL-2 and AL-6 name their operation twice, in `data` and in `actionUrl`, and the two must
 * change together. AL-2 and AL-6 are about the same one, OI-5002.
 */
export function alertsOfCamille(today: Day): Alerte[] {
  // Shared by both bonuses, AL-1 and AL-2. On 2026-03-14, 19 days later is "2 avril", written
  // without its year.
  const deadline = inWords(later(today, { days: 19 }));
  // The fund alerts repeat facts kept in `funds.ts`: AL-5 ends the freeze today, as `frozen.to` of
  // F13 is 0, so a change to one calls for the other.
  return [
    alert(
      'Votre intéressement est prêt',
      `{{montant}} bruts à placer ou à percevoir jusqu’au {{date}}. ${CHOOSE}`,
      {
        id: 'AL-1',
        code: 'PRIME-A-CHOISIR',
        codeMaquetteAlerte: 'PRIME_CHOIX',
        categorie: 'ACCUEIL_PRIME',
        type: 'INFO',
        data: { opeIndId: 'OI-5001', montant: inEuros(1742.6), date: deadline },
        actionUrl: '/#/prime/OI-5001',
        idEvenement: 'EV-31',
      },
    ),
    alert(
      'Votre prime de partage de la valeur',
      `{{montant}} bruts à placer ou à percevoir jusqu’au {{date}}. ${CHOOSE}`,
      {
        id: 'AL-2',
        code: 'PRIME-A-CHOISIR',
        codeMaquetteAlerte: 'PRIME_CHOIX',
        categorie: 'ACCUEIL_PRIME',
        type: 'INFO',
        data: { opeIndId: 'OI-5002', montant: inEuros(400), date: deadline },
        actionUrl: '/#/prime/OI-5002',
        idEvenement: 'EV-32',
      },
    ),
    alert(
      'Un document à compléter',
      'Ajoutez un justificatif d’identité en cours de validité avant votre prochain retrait. <a href="{{actionUrl}}">Envoyer mon justificatif</a>',
      {
        id: 'AL-3',
        code: 'DOCUMENT-A-COMPLETER',
        categorie: 'ACCUEIL_ALERTE',
        type: 'WARNING',
        data: { demande: 'DS-1002' },
        actionUrl: '/#/upload?reference=DS-1002',
      },
    ),
    alert('Vie de vos fonds', '{{fonds}} change d’indice le {{date}}. Vos parts ne bougent pas.', {
      id: 'AL-4',
      code: 'VIE-DES-FONDS',
      codeMaquetteAlerte: 'FONDS_INDICE',
      categorie: 'ACCUEIL_ALERTE',
      type: 'INFO',
      data: { fonds: 'Sélune Obligations Euro', date: inWords(later(today, { days: 18 })) },
    }),
    alert('Vie de vos fonds', '{{fonds}} est gelé jusqu’au {{date}}, le temps d’une fusion.', {
      id: 'AL-5',
      code: 'VIE-DES-FONDS',
      codeMaquetteAlerte: 'FONDS_FUSION',
      categorie: 'ACCUEIL_ALERTE',
      type: 'INFO',
      data: { fonds: 'Sélune Obligations Monde', date: inWords(today) },
    }),
    alert(
      'Versement refusé',
      `Votre choix n’a pas été enregistré. <a href="{{actionUrl}}">Refaire mon choix</a>`,
      {
        id: 'AL-6',
        code: 'SAISIE-NON-VALIDEE',
        codeMaquetteAlerte: 'PRIME_ALERTE_SAISIE_NONVALIDEE',
        categorie: 'ACCUEIL_ALERTE',
        type: 'DANGER',
        data: { opeIndId: 'OI-5002' },
        actionUrl: '/#/prime/OI-5002',
      },
    ),
    // Its operation doesn't exist: it is shown all the same.
    alert(
      'Choix à vérifier',
      `Un choix que vous aviez commencé n’a pas abouti. <a href="{{actionUrl}}">Voir mon historique</a>`,
      {
        id: 'AL-7',
        code: 'SAISIE-NON-VALIDEE',
        codeMaquetteAlerte: 'PRIME_ALERTE_SAISIE_NONVALIDEE',
        categorie: 'ACCUEIL_ALERTE',
        type: 'WARNING',
        data: { opeIndId: 'OI-9999' },
        actionUrl: '/#/journal',
      },
    ),
    alert(
      'Votre abondement vous attend',
      `${picture('epargne.svg', 'Les cernes d’un arbre')}Votre entreprise complète vos versements jusqu’au 31 décembre. <a href="{{actionUrl}}">En profiter</a>`,
      {
        id: 'AL-8',
        code: 'POPIN-ABONDEMENT',
        categorie: 'ACCUEIL_POPIN',
        type: 'INFO',
        actionUrl: '/#/versement',
      },
    ),
    alert('Vos relevés changent d’allure', 'Ils se lisent désormais aussi sur votre téléphone.', {
      id: 'AL-9',
      code: 'POPIN-RELEVES',
      categorie: 'ACCUEIL_POPIN',
      type: 'INFO',
    }),
    alert(
      'Préparer sa retraite pas à pas',
      `Trois gestes simples, à faire cette année. ${article('retraite')}`,
      {
        code: 'COMM-RETRAITE',
        categorie: 'ACCUEIL_SLIDER_TOP',
      },
    ),
    alert('Vos fonds et le climat', `Ce que financent vos placements. ${article('climat')}`, {
      code: 'COMM-CLIMAT',
      categorie: 'ACCUEIL_SLIDER_TOP',
    }),
    alert(
      'Cinq ans, et après\u00a0?',
      `Ce que deviennent vos sommes quand elles se débloquent, expliqué en trois minutes. ${article('cinq-ans')}`,
      { id: 'AL-10', code: 'COMM-CINQ-ANS', categorie: 'ACCUEIL_SLIDER_BOTTOM' },
    ),
    alert('Un message vous attend', 'Votre messagerie contient un message non lu.', {
      id: 'AL-11',
      code: CodeAlerte.SMB_NON_LU,
      type: 'INFO',
    }),
  ];
}

/**
 * These notices set neither `categorie` nor `type`, so they keep the defaults of `alert`, an empty
 * string and null.
 */
export function noticesOfLea(today: Day): Alerte[] {
  // AQ-1 and AQ-2 share a title and a code, and differ by `codeMaquetteAlerte`. AQ-1 writes out
  // its link because `article` would add "-fr" to the name of the file.
  return [
    alert(
      'Le règlement de votre plan évolue',
      `Le nouveau règlement s’applique le {{date}}. <a class="pdf" href="/public/resource/pdf/reglement.pdf">Lire le règlement</a>`,
      { id: 'AQ-1', code: 'REGLEMENT', data: { date: inWords(later(today, { days: 18 })) } },
    ),
    // The picture doesn't exist: the notice is shown without it.
    alert(
      'Le règlement de votre plan évolue',
      `${picture('absente.svg', 'Les étapes du changement')}Le déblocage pour rénovation énergétique entre dans le règlement.`,
      { id: 'AQ-2', code: 'REGLEMENT', codeMaquetteAlerte: 'REGLEMENT_RENOVATION' },
    ),
    alert('Les tarifs changent', 'La tenue de votre compte coûtera {{montant}} par an.', {
      id: 'AQ-3',
      code: 'TARIF',
      data: { montant: inEuros(24) },
    }),
    alert('Une question\u00a0? Écrivez-nous', 'La messagerie sécurisée remplace les courriels.', {
      id: 'AQ-4',
      code: 'COMM-MESSAGERIE',
      contexte: 'COMMUNICATION',
    }),
  ];
}
