/*
 * Tests the risk questionnaire and the contribution models over HTTP. The `saver` helper fills in
 * the form as the server sends it, choosing each answer by its score, so the tests name a strategy
 * and not answer codes. The first group checks the computed profile, the two side questions and
 * the recording limits; the second saves a split of contributions and reads it back.
 */
import type { Questionnaire } from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { ANY_OPERATION, visit } from '../../../testing/visit';

type Pick = (codeQuestion: string, scores: number[]) => number;
/**
 * On a tie `indexOf` takes the first choice: for scores 0, 0, 1, 0 the safest is index 0 and the
 * boldest is index 2.
 */
const safest: Pick = (_code, scores) => scores.indexOf(Math.min(...scores));
const boldest: Pick = (_code, scores) => scores.indexOf(Math.max(...scores));

/**
 * Adds two helpers to a visit: `answer` fills in and posts the form to one of the questionnaire
 * routes, and `save` asks to record a profile and gives back only the status.
 */
async function saver(login: string) {
  const browser = await visit(login);
  const { ask, get } = browser;
  const answer = async (path: string, pick: Pick) => {
    // The form is fetched again for each call, so no answers are left over from an earlier one.
    const tree: Questionnaire = await get('/api/questionaireMIF/EPARGNANT/fr');
    for (const part of tree.blocs.flatMap(({ sousBlocs }) => sousBlocs)) {
      part.reponses = part.questionPrincipale.map(({ codeQuestion, questions }) => ({
        codeQuestion,
        codeReponse: questions.map(
          ({ reponses }) =>
            reponses[
              pick(
                codeQuestion,
                reponses.map(one => one.valeur),
              )
            ]?.codeReponse[0] ?? '?',
        ),
        // Neither counts.
        poids: 99,
        valeur: 99,
      }));
    }
    return ask('POST', `/api/questionaireMIF/${path}`, tree);
  };
  const save = async (codeQuestionnaire: string) =>
    (await ask('PUT', '/api/individu/profilRisque', { codeQuestionnaire })).status;
  return { ...browser, answer, save };
}

describe('the risk questionnaire', () => {
  // The columns after the strategy are the expected profile, whether the extra questions are
  // shown, and whether the saver is asked to look again. In the third row only the scenario
  // scores, which lifts the profile by one step, and zero risk with the top scenario is the
  // contradiction.
  it.each<[string, Pick, string, boolean, boolean]>([
    ['the safest answers', safest, 'PRUDENT-1', false, false],
    ['the boldest', boldest, 'DYNAMIQUE-2', true, false],
    [
      'no risk, and the boldest scenario',
      (code, scores) => (code === 'SCENARIO' ? boldest : safest)(code, scores),
      'PRUDENT-2',
      false,
      true,
    ],
  ])('judges %s', async (_case, pick, code, asksMore, asksAgain) => {
    const { answer } = await saver('10000080');
    expect((await answer('calculNiveauRisque', pick)).body.resultat.niveauRisque).toEqual({ code });
    expect((await answer('affichageQuestionComplementaire', pick)).body).toEqual({
      showQuestionComplementaire: asksMore,
    });
    expect((await answer('coherence', pick)).body).toEqual({ risqueRendementCoherent: asksAgain });
  });

  it('refuses an unknown choice and a blank form', async () => {
    const { answer, ask, get } = await saver('10000080');
    // Index 7 lies beyond the choices, so the helper sends '?', a code that the form doesn't
    // offer.
    expect((await answer('calculNiveauRisque', () => 7)).status).toBe(422);
    // The blank form has empty answer lists, so the first question looked up has no answer.
    const blank = await get('/api/questionaireMIF/EPARGNANT/fr');
    expect((await ask('POST', '/api/questionaireMIF/coherence', blank)).status).toBe(422);
  });

  it('records only the profile that it has just computed, once, five times a day at most', async () => {
    const { answer, save, get } = await saver('10000082');
    await answer('calculNiveauRisque', safest);
    // The order matters: a profile that wasn't computed is refused, the computed one is recorded,
    // and the repeat is accepted without being recorded again.
    expect([
      await save('WEXIL-DYNAMIQUE-2'),
      await save('WEXIL-PRUDENT-1'),
      await save('WEXIL-PRUDENT-1'),
    ]).toEqual([422, 204, 204]);
    // The count of 5 is the day's limit, reached with a single recording: this saver starts at
    // four, and the repeat added nothing.
    expect(await get('/api/individu')).toMatchObject({
      statutPcoMif: 'INTEG',
      nbPcoMifDateDuJour: 5,
      individuProfilDto: { codeQuestionnaire: 'WEXIL-PRUDENT-1', dateQuestionnaire: '2026-03-14' },
    });
    expect((await get('/api/pco?typeActivite=PROFIL_RISQUE')).listeIndividuPcoDto).toMatchObject([
      { statut: 'A_REVALIDER' },
      { statut: 'INTEG' },
    ]);
    // New answers are needed to reach the limit. Without them the same profile would count as a
    // repeat and get 204.
    await answer('calculNiveauRisque', safest);
    expect(await save('WEXIL-PRUDENT-1')).toBe(409);
  });
});

describe('future compulsory contributions', () => {
  // Asks for a confirmation first, because the PUT must carry its id along with the code. The
  // `get` returned belongs to the same visit, so a test can read back what was just saved.
  async function change(
    contract: string,
    pourcentage: number,
    funds: Record<string, number | null>,
    profilDeRisque = 'PRUDENT',
  ) {
    const { ask, get } = await visit('10000084');
    const { idEvenement } = (await ask('POST', '/api/individu/confirmOperation', ANY_OPERATION)).body;
    const { status } = await ask('PUT', `/api/cotisationsObligatoires/modeles/${contract}`, {
      investissementPilote: { pourcentage, profilDeRisque },
      investissementsLibres: Object.entries(funds).map(([idFonds, pourcentage]) => ({
        idFonds,
        pourcentage,
      })),
      code: '111111',
      codeVerify: idEvenement,
    });
    return { status, get };
  }

  it('read back as saved, and leave the profile of what is held', async () => {
    // F04 is sent with null and is absent from what is read back.
    const { get } = await change('S204', 70, { F06: 30, F04: null });
    expect((await get('/api/cotisationsObligatoires/modeles')).opesIndsModeles[0].instructions).toEqual([
      { modeGestionDispositif: 'PILOTE', pourcentage: 70, profilDeRisque: 'PRUDENT' },
      { modeGestionDispositif: 'LIBRE', pourcentage: 30, idFonds: 'F06' },
    ]);
    const plans = (await get('/api/individu/dispositifs')).listPositionsSalarieDispositifsDto;
    // The split was saved with PRUDENT, while the plan's current holdings keep their own profile.
    expect(plans[1].profilePilotageDto.profilDeRisque).toBe('EQUILIBRE');
  });

  // Each row has one fault. In the row with a negative share, 100 - 5 + 5 still makes 100, so the
  // total alone wouldn't reveal it.
  it.each<[string, Parameters<typeof change>, number]>([
    ['less than 100', ['S204', 99.99, {}], 422],
    ['a negative share', ['S204', 100, { F06: -5, F04: 5 }], 422],
    ['a foreign fund', ['S204', 50, { F01: 50 }], 422],
    ['a foreign profile', ['S204', 100, {}, 'AUDACIEUX'], 422],
    ['a company without the right', ['C-3084', 100, {}], 409],
    ['a plan that takes none', ['S101', 100, {}], 404],
  ])('refuse %s', async (_case, order, status) => {
    expect((await change(...order)).status).toBe(status);
  });
});
