import type { Article, ArticleReference, ThemeAide } from '@zuv/models';

/** The knowledge base: questions that savers ask, sorted by subject. */
export const PORTAL = '1001';

interface Entry {
  id: string;
  name: string;
  /** Subject in the tree below. */
  topic: string;
  /** Screens whose help lists it: the beginning of their topic type. */
  screens: readonly string[];
  content: string;
}

const ARTICLES: readonly Entry[] = [
  {
    id: '2001',
    name: 'Quand puis-je disposer de mon épargne ?',
    topic: 'disponibilite',
    screens: ['K9RW_D_', 'K9RW_REMB'],
    content:
      '<p>Chaque versement sur un plan d’épargne salariale est disponible cinq ans plus tard, le 1er juin. Sur un plan de retraite, il l’est à la retraite.</p><p>La page « Quand puis-je en disposer » donne le détail, année par année.</p>',
  },
  {
    id: '2002',
    name: 'Dans quels cas retirer plus tôt ?',
    topic: 'deblocage',
    screens: ['K9RW_REMB', 'K9RW_D_ES'],
    content:
      '<p>Mariage, naissance du troisième enfant, achat de la résidence principale, fin du contrat de travail… La demande se fait en général dans les six mois.</p>',
  },
  {
    id: '2003',
    name: 'Qu’est-ce que l’abondement ?',
    topic: 'abondement',
    screens: ['K9RW_D_', 'K9RW_VV'],
    content:
      '<p>C’est la somme que votre entreprise ajoute à vos versements, dans une limite fixée chaque année.</p>',
  },
  {
    id: '2004',
    name: 'Comment passer d’un fonds à un autre ?',
    topic: 'placements',
    screens: ['K9RW_ARB', 'K9RW_D_'],
    content:
      '<p>Choisissez le fonds à quitter, puis ceux qui le remplacent. L’opération se fait à la prochaine valeur de part ; la durée de blocage ne change pas.</p>',
  },
  {
    id: '2005',
    name: 'Que fait la gestion pilotée ?',
    topic: 'placements',
    screens: ['K9RW_ARB', 'K9RW_D_'],
    content:
      '<p>Elle réduit peu à peu la part des actions à l’approche de la date que vous avez choisie.</p><video data-video-id="6001"></video>',
  },
  {
    id: '2006',
    name: 'Comment changer de compte bancaire ?',
    topic: 'profil',
    screens: ['K9RW_PROFIL'],
    content: '<p>Dans votre profil, ouvrez « Comptes bancaires » et joignez un relevé à votre nom.</p>',
  },
  {
    id: '2007',
    name: 'Comment est imposée mon épargne ?',
    topic: 'fiscalite',
    screens: ['K9RW_REMB'],
    content:
      '<p>Les sommes retirées d’un plan d’épargne salariale sont exonérées d’impôt sur le revenu ; les gains supportent les prélèvements sociaux.</p>',
  },
];

interface Topic {
  id: string;
  name: string;
  below?: readonly Topic[];
}

const TOPICS: readonly Topic[] = [
  {
    id: 'retirer',
    name: 'Retirer',
    below: [
      { id: 'disponibilite', name: 'Les dates de disponibilité' },
      { id: 'deblocage', name: 'Les retraits anticipés' },
    ],
  },
  { id: 'abondement', name: 'Verser et être abondé' },
  { id: 'placements', name: 'Choisir ses placements' },
  { id: 'fiscalite', name: 'La fiscalité' },
  { id: 'profil', name: 'Mon profil' },
];

const reference = ({ id, name }: Entry): ArticleReference => ({ id, kbId: PORTAL, name });

/** The questions that the help of a screen shows; the general ones for a screen without its own. */
export function popularArticles(topicType: string) {
  const own = ARTICLES.filter(({ screens }) => screens.some(start => topicType.startsWith(start)));
  return (own.length ? own : ARTICLES.slice(0, 5)).map(reference);
}

/** Articles that hold every word of the text, whatever its accents and capitals. */
export function searchArticles(text: string) {
  const words = plain(text).split(/\s+/).filter(Boolean);
  return ARTICLES.filter(({ name, content }) => {
    const all = plain(`${name} ${content.replace(/<[^>]*>/g, ' ')}`);
    return words.length > 0 && words.every(word => all.includes(word));
  }).map(reference);
}

export function topicTree(topics = TOPICS): ThemeAide[] {
  return topics.map(({ id, name, below = [] }) => ({ topic: { id, name }, topicTree: topicTree(below) }));
}

export function articlesOf(topic: string) {
  return ARTICLES.filter(article => article.topic === topic).map(reference);
}

export function articleOf(id: string): Article | undefined {
  const article = ARTICLES.find(one => one.id === id);
  return (
    article && {
      ...reference(article),
      content: article.content,
      related: {
        article: ARTICLES.filter(one => one.topic === article.topic && one !== article).map(reference),
        externalArticle: [],
      },
    }
  );
}

function plain(text: string): string {
  return text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();
}
