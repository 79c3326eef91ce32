/*
 * Hands out the risk questionnaire, computes a profile from the answers and records it on request.
 * Computing must come before recording: the POST route keeps the profile in `computed`, and the
 * PUT route accepts only that one, then deletes it. The two side questions read the answers
 * without keeping anything.
 */
import { PROFILS_RISQUE, QUESTIONNAIRE_PATHS, QUESTIONNAIRES_A_DAY } from '@zuv/models';
import { Refusal } from '../../http/refusal';
import type { Routes } from '../../http/routes';
import { profileOf } from '../../records/contacts';
import { confirmation, questionnairesOf } from '../../records/questionnaires';
import { ofSaver } from '../../run/memory';
import { contributionModels } from './contributions';
import {
  ANSWERS,
  BLANK,
  contradictsItself,
  hasExperience,
  noteOf,
  QUESTIONNAIRE_CODE,
} from './questionnaire';

/** The profile that the last answers gave, until it is recorded: a saver can't pick his own. */
const computed = ofSaver((): { profile?: string } => ({}));

/** The risk questionnaire, and how future compulsory contributions are invested. */
export function investorProfile(routes: Routes): void {
  routes.get(QUESTIONNAIRE_PATHS.formulaire, ({ params }) => {
    if (params.code !== QUESTIONNAIRE_CODE) throw new Refusal(422, 'Ce questionnaire n’existe pas.');
    return BLANK;
  });

  routes.post(QUESTIONNAIRE_PATHS.questionsComplementaires, ({ body }) => ({
    showQuestionComplementaire: hasExperience(body.read(ANSWERS)),
  }));

  // Despite its name, true asks the saver to look at his answers again.
  routes.post(QUESTIONNAIRE_PATHS.coherence, ({ body }) => ({
    risqueRendementCoherent: contradictsItself(body.read(ANSWERS)),
  }));

  routes.post(QUESTIONNAIRE_PATHS.niveauRisque, call => {
    const noteGlobale = noteOf(call.body.read(ANSWERS));
    // Cuts 0 to 100 into equal bands, one for each profile. With five profiles, a note of 20.51
    // would give rank 1, and 100 would give 5, which the minimum brings back to 4, the last.
    const rank = Math.min(Math.floor((noteGlobale * PROFILS_RISQUE.length) / 100), PROFILS_RISQUE.length - 1);
    // The full code is kept and the answer shows it without the prefix, so recording needs the
    // prefix back.
    const profile = (computed(call).profile = PROFILS_RISQUE[rank] ?? '');
    return { resultat: { noteGlobale, niveauRisque: { code: profile.replace('WEXIL-', '') } } };
  });

  routes.put(QUESTIONNAIRE_PATHS.profilRisque, call => {
    call.needs('individuProfilRisque.valider');
    const { individu } = call.saver;
    const codeQuestionnaire = call.body.text('codeQuestionnaire');
    const { profile } = computed(call);
    // A telephone may send it twice: these answers are recorded already.
    if (!profile && codeQuestionnaire === profileOf(call).codeQuestionnaire) return;
    // Also refuses a saver who has no computed profile and sends a code other than the recorded
    // one.
    if (codeQuestionnaire !== profile) {
      throw new Refusal(422, 'Ce profil ne correspond pas à vos réponses.');
    }
    // Checked before anything is written, so at the limit the recorded profile and the counter
    // stay as they were.
    if (individu.nbPcoMifDateDuJour >= QUESTIONNAIRES_A_DAY) {
      throw new Refusal(409, 'Vous avez déjà répondu cinq fois aujourd’hui.');
    }
    const confirmations = questionnairesOf(call);
    confirmations.push(confirmation(confirmations.length + 1, 'INTEG'));
    Object.assign(profileOf(call), { codeQuestionnaire, dateQuestionnaire: call.today });
    individu.statutPcoMif = 'INTEG';
    individu.nbPcoMifDateDuJour++;
    // With this gone, a repeat of the same request takes the early return above and neither adds a
    // confirmation nor raises the counter.
    delete computed(call).profile;
  });

  contributionModels(routes);
}
