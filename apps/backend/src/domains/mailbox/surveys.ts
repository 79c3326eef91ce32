/*
 * Offers a satisfaction survey about a message and takes one set of answers for it. Opening a
 * sheet ties it to a letter in the saver's own mailbox; filling it in closes it, and later
 * attempts are refused. Every route first asks for the permission to answer, before it looks at
 * the input.
 */
import { type Enquete, MESSAGERIE_PATHS } from '@zuv/models';
import { found, Refusal } from '../../http/refusal';
import type { Routes, SaverCall } from '../../http/routes';
import { ofSaver } from '../../run/memory';
import { letterOf } from './messages';

const NAME = 'SATISFACTION_MESSAGERIE';
const NOT_ASKED = ['10000093'];

/**
 * The order of the questions is that of the answers: "0,4" means 0 to the first and 4 to the
 * second.
 */
const SURVEY: Enquete = {
  questions: [
    {
      codeGlossim: 'reponse_utile',
      typeGraphique: 'YES_NO',
      choix: [
        { valeur: 1, codeGlossim: 'oui' },
        { valeur: 0, codeGlossim: 'non' },
      ],
    },
    {
      codeGlossim: 'satisfaction',
      typeGraphique: 'SATISFACTION_SCALE',
      choix: [1, 2, 3, 4, 5].map(valeur => ({ valeur, codeGlossim: `note_${valeur}` })),
    },
  ],
};

/** One answer sheet a message, by its identifier; `choix` is null until it is filled in. */
const sheetsOf = ofSaver(() => new Map<string, { choix: string[] | null }>());

/** What savers think of an adviser's answer. */
export function surveys(routes: Routes): void {
  routes.get(MESSAGERIE_PATHS.enqueteEnCours, call => {
    call.needs('enquete.repondre');
    return NOT_ASKED.includes(call.saver.individu.login) ? {} : { nomEnquete: NAME };
  });
  routes.get(MESSAGERIE_PATHS.enquete, call => {
    call.needs('enquete.repondre');
    return found(call.params.nom === NAME ? SURVEY : null);
  });
  routes.post(MESSAGERIE_PATHS.reponses, call => {
    call.needs('enquete.repondre');
    const id = `ENQ-${letterOf(call, call.body.text('activityid')).activityid}`;
    // The identifier comes from the message, so asking again finds the same sheet; setting it anew
    // would wipe answers already given.
    if (!sheetsOf(call).has(id)) sheetsOf(call).set(id, { choix: null });
    // Called for its refusal: a sheet already filled in gives 409 here too.
    blankSheet(call, id);
    return { id };
  });
  routes.put(MESSAGERIE_PATHS.reponse, call => {
    call.needs('enquete.repondre');
    const sheet = blankSheet(call, call.params.id);
    const answers = call.body.text('choix').split(',');
    // Values are compared as text, place by place. For ",4" the first answer is empty, which
    // matches neither "1" nor "0", whereas a conversion to numbers would read it as 0.
    const fits =
      answers.length === SURVEY.questions.length &&
      SURVEY.questions.every(({ choix }, place) =>
        choix.some(({ valeur }) => `${valeur}` === answers[place]),
      );
    if (!fits) throw new Refusal(422);
    sheet.choix = answers;
    call.onlyOnce();
  });
}

/**
 * An unknown sheet is refused as not found, a completed one with 409, so callers get a sheet that
 * can still be filled in.
 */
function blankSheet(call: SaverCall, id: string) {
  const sheet = found(sheetsOf(call).get(id));
  if (sheet.choix) throw new Refusal(409, 'Vous avez déjà donné votre avis.');
  return sheet;
}
