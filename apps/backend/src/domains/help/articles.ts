/**
 * Holds the texts of the help as constant data: two portals, each with its articles and its tree
 * of topics. An article points to its place in the tree by the id in topic, and no code here
 * checks that link: a misspelt one leaves the article within reach of search yet absent from its
 * subject. Order carries meaning, since the first five articles of a portal stand in for a screen
 * that has none of its own. Short entries go through brief, which wraps one paragraph in HTML and
 * gives no screens.
 */
export interface StoredArticle {
  /**
   * Looked up within one portal, so it must be unique there; it also keeps an article out of its
   * own related list. The two portals use separate ranges, 2001 to 2020 and 3001 to 3006, and an
   * id of one is not found in the other.
   */
  id: string;
  /**
   * Searched along with the content and sent in each list of references. The space before a
   * question mark is a no-break one, and the test of the search compares it exactly.
   */
  name: string;
  /** Subject in the portal's tree. */
  topic: string;
  /** Screens whose help lists it: the beginning of their topic type. */
  screens: readonly string[];
  /**
   * HTML, sent as it stands. Search replaces the tags by spaces first, so what is written inside a
   * tag, such as the data-video-id of article 2005, is not found.
   */
  content: string;
  /** Related pages of other sites. */
  outside?: { url: string; name: string }[];
}

/**
 * A subject, possibly with others inside it. Only topics without others below carry articles here;
 * groups such as retirer and compte just hold them together.
 */
export interface Topic {
  id: string;
  name: string;
  /**
   * Left out on a leaf. The tree sent to the client then has an empty list in its place, so a
   * reader can test its length without a null check.
   */
  below?: readonly Topic[];
}

/**
 * Topic ids are matched within one portal, so both portals could use the same id without mixing
 * their articles.
 */
export interface Portal {
  /**
   * Sent as kbId with each article, and the value a route must name to reach this portal.
   */
  id: string;
  /**
   * Search results and subjects keep this order.
   */
  articles: readonly StoredArticle[];
  topics: readonly Topic[];
}

/** An article of one paragraph, found only by search and by subject. */
const brief = (id: string, topic: string, name: string, text: string): StoredArticle => ({
  id,
  name,
  topic,
  screens: [],
  content: `<p>${text}</p>`,
});

/**
 * Screens match by prefix: for the topic type K9RW_D_ES, the entry K9RW_D_ brings 2001, 2003, 2004
 * and 2005, and K9RW_D_ES adds 2002. K9RW_PROFIL brings 2006 alone. A type that matches nothing
 * gets 2001 to 2005, so moving an article into or out of the first five changes that default.
 * Articles with the same topic become each other's related pages, as 2001, 2019 and 2020 do for
 * disponibilite.
 */
const SAVINGS_ARTICLES: readonly StoredArticle[] = [
  {
    id: '2001',
    name: 'Quand puis-je disposer de mon épargne\u00a0?',
    topic: 'disponibilite',
    screens: ['K9RW_D_', 'K9RW_REMB'],
    content:
      '<p>Chaque versement sur un plan d’épargne salariale est disponible cinq ans plus tard, le 1er juin. Sur un plan de retraite, il l’est à la retraite.</p><p>La page « Quand puis-je en disposer » donne le détail, année par année.</p>',
  },
  {
    id: '2002',
    name: 'Dans quels cas retirer plus tôt\u00a0?',
    topic: 'deblocage',
    screens: ['K9RW_REMB', 'K9RW_D_ES'],
    content:
      '<p>Mariage, naissance du troisième enfant, achat de la résidence principale, fin du contrat de travail… La demande se fait en général dans les six mois.</p>',
  },
  {
    id: '2003',
    name: 'Qu’est-ce que l’abondement\u00a0?',
    topic: 'abondement',
    screens: ['K9RW_D_', 'K9RW_VV'],
    content:
      '<p>C’est la somme que votre entreprise ajoute à vos versements, dans une limite fixée chaque année.</p>',
  },
  {
    id: '2004',
    name: 'Comment passer d’un fonds à un autre\u00a0?',
    topic: 'placements',
    screens: ['K9RW_ARB', 'K9RW_D_', 'bri'],
    content:
      '<p>Choisissez le fonds à quitter, puis ceux qui le remplacent. L’opération se fait à la prochaine valeur de part ; la durée de blocage ne change pas.</p>',
  },
  {
    id: '2005',
    name: 'Que fait la gestion pilotée\u00a0?',
    topic: 'placements',
    screens: ['K9RW_ARB', 'K9RW_D_'],
    content:
      '<p>Elle réduit peu à peu la part des actions à l’approche de la date que vous avez choisie.</p><video data-video-id="6001"></video>',
  },
  {
    id: '2006',
    name: 'Comment changer de compte bancaire\u00a0?',
    topic: 'profil',
    screens: ['K9RW_PROFIL'],
    content: '<p>Dans votre profil, ouvrez « Comptes bancaires » et joignez un relevé à votre nom.</p>',
  },
  {
    id: '2007',
    name: 'Comment est imposée mon épargne\u00a0?',
    topic: 'fiscalite',
    screens: ['K9RW_REMB', 'bri'],
    content:
      '<p>Les sommes retirées d’un plan d’épargne salariale sont exonérées d’impôt sur le revenu ; les gains supportent les prélèvements sociaux.</p>',
    outside: [{ url: 'https://www.impots.example/epargne', name: 'Déclarer ses revenus de placements' }],
  },
  brief(
    '2008',
    'mariage',
    'Puis-je retirer mon épargne pour un mariage ou un Pacs\u00a0?',
    'Oui, depuis un plan d’épargne entreprise et dans les six mois. Joignez l’acte de mariage ou l’attestation de Pacs.',
  ),
  brief(
    '2009',
    'logement',
    'Puis-je financer ma résidence principale\u00a0?',
    'Votre épargne peut servir d’apport. Demandez-la avec le compromis de vente et votre plan de financement.',
  ),
  brief(
    '2010',
    'programme',
    'Comment verser chaque mois\u00a0?',
    'Choisissez « Verser », puis une fréquence. Votre épargne grandit sans que vous y pensiez, et vous arrêtez quand vous voulez.',
  ),
  brief(
    '2011',
    'primes',
    'Que faire de mon intéressement\u00a0?',
    'Placé dans un plan d’épargne, il échappe à l’impôt sur le revenu. Perçu tout de suite, il s’ajoute à vos revenus.',
  ),
  brief(
    '2012',
    'depart',
    'Que devient mon épargne si je quitte l’entreprise\u00a0?',
    'Elle reste à vous. Vous pouvez la laisser placée, la transférer ou retirer ce que contient votre plan d’épargne entreprise.',
  ),
  brief(
    '2013',
    'frais',
    'Qui paie la tenue de mon compte\u00a0?',
    'Votre entreprise, tant que vous y travaillez. Ensuite, les frais sont prélevés une fois par an sur votre épargne.',
  ),
  brief(
    '2014',
    'releves',
    'Quand arrive mon relevé annuel\u00a0?',
    'Au premier trimestre. Il donne la valeur de votre épargne au 31 décembre et les opérations de l’année.',
  ),
  brief(
    '2015',
    'transferts',
    'Comment regrouper mes anciens plans\u00a0?',
    'Demandez un transfert : votre épargne garde ses dates de disponibilité et reste exonérée.',
  ),
  brief(
    '2016',
    'connexion',
    'J’ai oublié mon mot de passe, que faire\u00a0?',
    'Sur la page de connexion, choisissez « Mot de passe oublié ». Vous recevez un lien pour en choisir un autre. Votre épargne reste protégée entre-temps.',
  ),
  brief(
    '2017',
    'releves',
    'Comment obtenir une attestation\u00a0?',
    'La page de vos échéances propose une attestation de votre épargne, datée du jour.',
  ),
  brief(
    '2018',
    'depart',
    'Que devient mon épargne si je décède\u00a0?',
    'Elle revient à vos héritiers, qui peuvent la retirer aussitôt. Un plan d’épargne n’a pas de clause bénéficiaire : votre notaire nous écrit.',
  ),
  {
    id: '2019',
    name: 'Comment recevoir l’argent de mon plan de retraite\u00a0?',
    topic: 'disponibilite',
    screens: ['K9RW_D_ER', 'K9RW_D_PACTE_ER'],
    content:
      '<p>Une fois à la retraite, déclarez-la dans votre profil, à la page « Employeurs et retraite ». Le plan se débloque : retirez tout, une partie, ou un peu chaque mois.</p>',
  },
  {
    id: '2020',
    name: 'Comment recevoir l’argent de mon contrat de retraite\u00a0?',
    topic: 'disponibilite',
    screens: ['K9RW_D_RC', 'K9RW_D_PER', 'K9RW_D_PACTE_PER'],
    content:
      '<p>Une fois à la retraite, ouvrez « Agir » et choisissez « Demander une rente ». Vous le recevez peu à peu, toute votre vie.</p>',
  },
];

/**
 * Each leaf has at least one article above, and the test of the knowledge base opens the first one
 * under every leaf, so a new leaf needs an article with its id as topic. Depth is free: deblocage
 * sits at the third level, under anticipe and retirer.
 */
const SAVINGS_TOPICS: readonly Topic[] = [
  {
    id: 'retirer',
    name: 'Retirer',
    below: [
      { id: 'disponibilite', name: 'Les dates de disponibilité' },
      {
        id: 'anticipe',
        name: 'Les retraits anticipés',
        below: [
          { id: 'deblocage', name: 'Les règles communes' },
          { id: 'mariage', name: 'Mariage et Pacs' },
          { id: 'logement', name: 'Résidence principale' },
        ],
      },
    ],
  },
  { id: 'abondement', name: 'Verser et être abondé' },
  { id: 'programme', name: 'Les versements programmés' },
  { id: 'primes', name: 'Intéressement et participation' },
  { id: 'placements', name: 'Choisir ses placements' },
  { id: 'fiscalite', name: 'La fiscalité' },
  { id: 'depart', name: 'Quitter son entreprise' },
  { id: 'transferts', name: 'Les transferts' },
  {
    id: 'compte',
    name: 'Mon compte',
    below: [
      { id: 'frais', name: 'Les frais' },
      { id: 'releves', name: 'Les relevés' },
    ],
  },
  { id: 'profil', name: 'Mon profil' },
  { id: 'connexion', name: 'Se connecter' },
];

/**
 * All are brief, hence without screens, so a help screen in this portal gets the first five
 * whatever its topic type: 3001, 3002, 3003, 3005 and 3006. Article 3004 comes last in spite of
 * its number, which keeps it out of that default; sorting by id would bring it in and push 3006
 * out.
 */
const RETIREMENT_ARTICLES: readonly StoredArticle[] = [
  brief(
    '3001',
    'versements',
    'Qui alimente mon contrat de retraite\u00a0?',
    'Votre entreprise y verse des cotisations. Vous pouvez compléter cette épargne par vos propres versements.',
  ),
  brief(
    '3002',
    'versements',
    'Mes versements sont-ils déductibles\u00a0?',
    'Oui, de votre revenu imposable, dans la limite du plafond d’épargne retraite qui figure sur votre avis d’impôt.',
  ),
  brief(
    '3003',
    'rente',
    'Comment demander ma rente\u00a0?',
    'Après votre départ à la retraite, ouvrez « Agir » et choisissez « Demander une rente ». Votre épargne vous est versée peu à peu, toute votre vie.',
  ),
  brief(
    '3005',
    'rente',
    'Qu’est-ce qu’une rente\u00a0?',
    'Un revenu versé à vie. Son montant dépend de l’épargne de votre contrat, de votre âge et des options que vous choisissez.',
  ),
  brief(
    '3006',
    'rente',
    'Quand puis-je retirer l’argent de mon contrat\u00a0?',
    'À partir de votre retraite, vous le recevez en rente. Avant, seulement dans certains cas, comme une invalidité.',
  ),
  brief(
    '3004',
    'beneficiaires',
    'Qui reçoit le capital si je décède\u00a0?',
    'Les personnes que nomme votre clause bénéficiaire. Sans clause, votre conjoint, puis vos enfants.',
  ),
];

/**
 * A flat tree in which each topic is a leaf. rente gathers 3003, 3005 and 3006, which list one
 * another as related.
 */
const RETIREMENT_TOPICS: readonly Topic[] = [
  { id: 'versements', name: 'Cotisations et versements' },
  { id: 'rente', name: 'La rente' },
  { id: 'beneficiaires', name: 'Les bénéficiaires' },
];

/** Employee savings first, then retirement contracts: the application tells them by their order. */
export const PORTALS: readonly Portal[] = [
  { id: '1001', articles: SAVINGS_ARTICLES, topics: SAVINGS_TOPICS },
  { id: '1002', articles: RETIREMENT_ARTICLES, topics: RETIREMENT_TOPICS },
];
