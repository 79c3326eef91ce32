import { TestBed } from '@angular/core/testing';
import type { Article } from '@zuv/models';
import { EMPTY, finalize, NEVER, Observable, of, Subject, throwError } from 'rxjs';
import { environment } from '../../../environments/environment';
import { provideTexts } from '../../../testing/texts';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import { QuestionsFrequentesProvider } from '../../core/egain/questions-frequentes/questions-frequentes.provider';
import { QuestionsFrequentesComponent } from './questions-frequentes.component';

const questions = ['Un', 'Deux'].map(name => ({ id: name, kbId: '1001', name }));
const isClosed = new Subject<boolean>();
const answers: Record<string, Subject<Article>> = {};

async function render(fakes: Partial<QuestionsFrequentesProvider> = {}) {
  for (const { id } of questions) answers[id] = new Subject();
  const errors = { getError: () => NEVER as Observable<never>, clearError: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      { provide: ERROR_PROVIDER, useValue: errors },
      {
        provide: QuestionsFrequentesProvider,
        useValue: {
          getActiveLng: () => 'fr-FR',
          getKb: () => of({ 'fr-FR': ['1001'] }),
          isEgainIndispo: of(false),
          getArticlesPopulaires: () => of(questions),
          getArticle: ({ articleId }) => answers[articleId]!,
          ...fakes,
        } satisfies Partial<QuestionsFrequentesProvider>,
      },
    ],
  });
  const fixture = TestBed.createComponent(QuestionsFrequentesComponent);
  fixture.componentRef.setInput('type', 'K9RW_ARB');
  await fixture.whenStable();
  const list = fixture.nativeElement as HTMLElement;
  return {
    list,
    press: async (name: string) => {
      Array.from(list.querySelectorAll('button'))
        .find(button => button.textContent.trim() === name)!
        .click();
      await fixture.whenStable();
    },
    answer: async (id: string, content: string) => {
      answers[id]!.next({ content } as Article);
      await fixture.whenStable();
    },
  };
}

describe('frequent questions', () => {
  afterEach(() => (environment.video = null));

  it('show one answer at a time, under its own question', async () => {
    const { list, press, answer } = await render();
    await press('Un');
    await press('Deux');
    await answer('Un', '<p>too late</p>');
    expect(list.querySelector('.answer p')).toBeNull();
    await answer('Deux', '<p>second</p>');
    const [first, second] = Array.from(list.querySelectorAll('section'));
    expect(first!.querySelector('.answer')).toBeNull();
    expect(second!.querySelector('.answer')!.innerHTML).toContain('<p>second</p>');
    await press('Deux');
    expect(list.querySelector('.answer')).toBeNull();
  });

  it('say so when the language has no portal', async () => {
    const { list } = await render({ getKb: () => of({ 'en-GB': ['1002'] }) });
    expect(list.textContent).toContain('Ces réponses n’existent pas');
    expect(list.querySelector('button')).toBeNull();
  });

  it('say so when the knowledge base is closed, each time they are asked for', async () => {
    const { list, press } = await render({
      getKb: () => EMPTY.pipe(finalize(() => isClosed.next(true))),
      isEgainIndispo: isClosed,
    });
    expect(list.textContent).toContain('Ces réponses ne sont pas disponibles');
    await press('Réessayer');
    expect(list.textContent).toContain('Ces réponses ne sont pas disponibles');
  });

  it('offer to ask again for an answer that is missing', async () => {
    const getArticle = vi.fn(() => throwError(() => new Error('404')) as Observable<Article>);
    const { list, press } = await render({ getArticle });
    await press('Un');
    getArticle.mockReturnValue(of({ content: 'voilà' } as Article));
    await press('Réessayer');
    expect(list.querySelector('.answer')!.textContent).toBe('voilà');
  });

  it('start the players of the videos that stand in an answer', async () => {
    window.bc = vi.fn();
    environment.video = { host: 'players.example', account: '1', player: 'p' };
    const { list, press, answer } = await render();
    await press('Un');
    await answer('Un', '<video data-video-id="7"></video>');
    const video = list.querySelector('video')!;
    expect([video.id, video.dataset['account']]).toEqual(['video7', '1']);
    await press('Deux');
    await answer('Deux', '<video data-video-id="8"></video>');
    expect(window.bc).toHaveBeenCalledExactlyOnceWith(list.querySelector('#video8'));
    delete window.bc;
  });
});
