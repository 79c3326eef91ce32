/*
 * These tests run the provider against a local back end that can be told to fail or to answer
 * late. They check the provider's memory from three sides: an answer is kept, a call cut short is
 * forgotten, and so is a failed one. `backEnd.turn` changes the behaviour in the middle of a test,
 * so the order of the steps matters.
 */
import { HTTP_INTERCEPTORS, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { API_CONFIG, HttpCancelInterceptor, HttpCancelService } from '@zuv/services';
import { firstValueFrom, lastValueFrom } from 'rxjs';
import { localBackEnd } from '../../../../testing/local-back-end';
import { provideTexts } from '../../../../testing/texts';
import { ERROR_PROVIDER } from '../../error-handler/error.provider';
import { QuestionsFrequentesProvider } from './questions-frequentes.provider';

const backEnd = localBackEnd();
const closed = { failures: [{ path: '/api/kb/*', status: 503 }] };
/**
 * One spy serves the whole file. The last test expects exactly one call, so an error recorded by
 * an earlier test would count too unless mocks are reset in between.
 */
const addError = vi.fn();

async function provider() {
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      provideHttpClient(withInterceptorsFromDi()),
      { provide: HTTP_INTERCEPTORS, useClass: HttpCancelInterceptor, multi: true },
      { provide: API_CONFIG, useValue: { url: '.' } },
      { provide: ERROR_PROVIDER, useValue: { addError } },
    ],
  });
  await backEnd.signIn();
  return TestBed.inject(QuestionsFrequentesProvider);
}

const topic = { topicType: 'K9RW_ARB', portalId: '1001' };

it('keeps what the knowledge base has said', async () => {
  const questions = await provider();
  const [article] = await firstValueFrom(questions.getArticlesPopulaires(topic));
  await firstValueFrom(questions.getArticle({ articleId: article!.id, portalId: article!.kbId }));
  // From here on a real call would fail with 503, so the two answers below can only come from
  // memory.
  await backEnd.turn(closed);
  expect(await firstValueFrom(questions.getArticlesPopulaires(topic))).toContainEqual(article);
  expect(
    await firstValueFrom(questions.getArticle({ articleId: article!.id, portalId: article!.kbId })),
  ).toMatchObject({ content: expect.stringContaining('<p>') });
});

it('asks again what the saver did not wait for', async () => {
  const questions = await provider();
  // A minute is longer than the 15 seconds the provider waits, so no answer can arrive before the
  // cancellation.
  await backEnd.turn({ delays: [{ path: '/api/kb/*', ms: 60_000 }] });
  // `lastValueFrom` subscribes at once, so the call is under way when the next line cancels it.
  // The default turns an end without a value into null instead of an error.
  const cut = lastValueFrom(questions.getKb(), { defaultValue: null });
  TestBed.inject(HttpCancelService).cancelPendingRequests();
  expect(await cut).toBeNull();
  await backEnd.turn({ delays: [] });
  expect(await lastValueFrom(questions.getKb(), { defaultValue: null })).toEqual({
    'fr-FR': ['1001', '1002'],
  });
});

it('tells that the knowledge base is closed, and asks again', async () => {
  const questions = await provider();
  await backEnd.turn(closed);
  const states: boolean[] = [];
  questions.isEgainIndispo.subscribe(state => states.push(state));
  // `getKb` swallows its failure and only sets the flag. The single recorded error therefore
  // belongs to the popular articles.
  await lastValueFrom(questions.getKb(), { defaultValue: null });
  await lastValueFrom(questions.getArticlesPopulaires(topic), { defaultValue: null });
  expect(addError).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ name: 'ArticlePopulaireServiceError', status: 503 }),
  );
  await backEnd.turn({ failures: [] });
  expect(await firstValueFrom(questions.getKb())).toEqual({ 'fr-FR': ['1001', '1002'] });
  // The first false is the starting value given on subscription, true comes from the failed
  // portals call, and the last false from the successful one. The popular articles don't move the
  // flag.
  expect(states).toEqual([false, true, false]);
});
