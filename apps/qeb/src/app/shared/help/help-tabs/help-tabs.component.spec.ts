import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, NEVER, of } from 'rxjs';
import { provideTexts } from '../../../../testing/texts';
import { environment } from '../../../../environments/environment';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { TagService } from '../../../core/atinternet';
import { ERROR_PROVIDER } from '../../../core/error-handler/error.provider';
import { QuestionsFrequentesProvider } from '../../../core/egain/questions-frequentes/questions-frequentes.provider';
import { TutorialHelpProvider } from '../../../core/tutorial-help/tutorial-help.provider';
import { HelpTabsComponent } from './help-tabs.component';

const click = vi.fn();
const loadArticlesPopulaires = vi.fn();

async function render(inputs: Record<string, unknown>, hasHelp = true, flagMasquerVideo = true) {
  vi.clearAllMocks();
  const resource = { video: '6001', fiches: ['verser.pdf'], dossiers: '' };
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      { provide: APP_PROVIDER, useValue: { tag: { click } } },
      { provide: ERROR_PROVIDER, useValue: { getError: () => NEVER, clearError: () => undefined } },
      { provide: TagService, useValue: { clickListener: () => undefined } },
      {
        provide: QuestionsFrequentesProvider,
        useValue: { loadArticlesPopulaires, getKb: () => NEVER, isEgainIndispo: of(false) },
      },
      {
        provide: TutorialHelpProvider,
        useValue: {
          baseUrl: 'https://site.example',
          lng: 'fr-FR',
          getIndividuCase: () => 'ZUV',
          getDisplayHelpTabs: () => new BehaviorSubject({ flagMasquerVideo }),
          getConfigHelp: () => (hasHelp ? of(resource) : NEVER),
          hasArticlesForFaqType: () => of(true),
        },
      },
    ],
  });
  const fixture = TestBed.createComponent(HelpTabsComponent);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const block = fixture.nativeElement as HTMLElement;
  const tabs = () => Array.from(block.querySelectorAll<HTMLElement>('[role=tab]'));
  return {
    block,
    tabs,
    open: () =>
      Array.from(block.querySelectorAll('.expanded'), section => section.getAttribute('aria-labelledby')),
    press: async (tab: number) => {
      tabs()[tab]!.click();
      await fixture.whenStable();
    },
  };
}

describe('help tabs', () => {
  it.each([
    [{ host: '/video', account: '1', player: 'site' }, 1],
    [null, 0],
  ])('offer a video only with a service to play it: %o', async (video, count) => {
    const { video: before } = environment;
    onTestFinished(() => void Object.assign(environment, { video: before }));
    Object.assign(environment, { video });
    const { block, tabs } = await render({ faqType: 'K9RW_VV' }, true, false);
    expect([tabs().length, block.querySelectorAll('video').length]).toEqual([2 + count, count]);
  });

  it('show nothing without a help configuration, questions or not', async () => {
    const { block } = await render({ faqType: 'K9RW_VV' }, false);
    expect(block.textContent.trim()).toBe('');
  });

  it('open one section at a time and report each press', async () => {
    const { tabs, press, open, block } = await render({ faqType: 'K9RW_VV' });
    expect(loadArticlesPopulaires).toHaveBeenCalledExactlyOnceWith('K9RW_VV');
    expect(tabs().map(tab => tab.textContent.trim())).toEqual(['Questions fréquentes', 'Fiches pratiques']);
    expect(open()).toEqual([]);
    await press(0);
    await press(1);
    await press(1);
    expect(open()).toEqual([tabs()[1]!.id]);
    expect(click.mock.calls.map(([{ name }]) => name)).toEqual(['faq', 'fiches', 'fiches']);
    const sheet = block.querySelector('a')!;
    expect(sheet.textContent.trim()).toBe('Verser sur un plan');
    expect(sheet.href).toBe(
      'https://site.example/public/aide/content/verser.pdf?subject=1&locale=fr-FR&case=ZUV',
    );
  });

  it('begin with the questions on the dashboard', async () => {
    const { open, tabs } = await render({ faqType: 'K9RW_VV', isDashboard: true });
    expect(open()).toEqual([tabs()[0]!.id]);
    expect(loadArticlesPopulaires).not.toHaveBeenCalled();
  });
});
