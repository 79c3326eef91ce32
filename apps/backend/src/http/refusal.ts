/** What a saver reads when nothing better is said. */
const MESSAGES: Record<number, string> = {
  400: 'La demande est incomplète ou illisible.',
  401: 'Votre session a pris fin. Veuillez vous reconnecter.',
  403: 'Cette action n’est pas autorisée.',
  404: 'Cet élément est introuvable.',
  406: 'Les informations saisies sont refusées.',
  409: 'Cette demande n’est plus possible.',
  410: 'Cette demande a expiré.',
  412: 'Aucune information n’est connue.',
  413: 'Ce fichier est trop volumineux.',
  415: 'Ce type de fichier n’est pas accepté.',
  422: 'Ce choix n’est pas possible.',
  501: 'Ce service n’existe pas encore.',
  503: 'Ce service est momentanément indisponible.',
};
const FAILURE = 'Une erreur est survenue. Veuillez réessayer plus tard.';

/** Thrown by a route to answer an error: a status, a sentence fit to be shown, rarely more fields. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message = MESSAGES[status] ?? FAILURE,
    readonly more: Record<string, unknown> = {},
  ) {
    super(message);
  }

  get body(): Record<string, unknown> {
    return { code: this.status, message: this.message, ...this.more };
  }
}

/** Answers 404 for what is unknown, and for what is somebody else's: the two must look alike. */
export function found<T>(value: T | null | undefined): T {
  if (value === null || value === undefined) throw new Refusal(404);
  return value;
}
