/** The secure mailbox beyond its lists, its survey, and the documents of the news. */
export const MESSAGERIE_PATHS = {
  categories: '/api/messagerie/categories',
  messages: '/api/messagerie/messages',
  message: '/api/messagerie/messages/:id',
  pieces: '/api/messagerie/messages/:id/pieces',
  piece: '/api/messagerie/messages/:id/pieces/:idPiece',
  enqueteEnCours: '/api/enquetes/enCours',
  enquete: '/api/enquetes/questionnaires/:nom',
  reponses: '/api/enquetes/reponses',
  reponse: '/api/enquetes/reponses/:id',
  documentActualite: '/api/actualites/documents/:nom',
} as const;
