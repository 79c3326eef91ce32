import { ApplicationRef, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { NEVER, of, type Observable } from 'rxjs';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { ButtonActComponent } from './button-act.component';

@Component({ template: '' })
class PageComponent {}

const AREAS = ['versement', 'arbitrage', 'rachat', 'wexil', 'demande-rente', 'demande-transfert-entrant'];
const TOOLS = ['simuler-retraite', 'mes-outils'];
const GUIDE = 'Bien choisir mes fonds';

interface Saver {
  tcc?: string;
  environment?: string;
  isMono83?: boolean;
  canWithdraw?: boolean;
  company?: Record<string, boolean>;
  on?: string[];
  canDisplay?: Observable<boolean>;
}

async function render(saver: Saver = {}) {
  const { tcc = 'xiq', environment = 'prd', isMono83 = false, canWithdraw = false, company, on = [] } = saver;
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      provideRouter([...AREAS, ...TOOLS].map(path => ({ path, component: PageComponent }))),
      {
        provide: APP_PROVIDER,
        useValue: {
          environment,
          individu: company && { idEntreprise: 'E100' },
          getEntreprise: () => of({ habilitationEntreprise: company }),
          getActivationRachatMelvor: () => of(canWithdraw),
        },
      },
    ],
  });
  const fixture = TestBed.createComponent(ButtonActComponent);
  fixture.componentRef.setInput('canDisplayActButton$', saver.canDisplay ?? of(true));
  fixture.componentRef.setInput('isMono83', isMono83);
  fixture.componentRef.setInput('tcc', tcc);
  for (const name of [
    'consultRoboAdvisor$',
    'applyRoboAdvisor$',
    'activationSimulateur$',
    'activationRente$',
    'activationDemandeTransfert$',
  ]) {
    fixture.componentRef.setInput(name, of(on.includes(name)));
  }
  await fixture.whenStable();
  const button = (fixture.nativeElement as HTMLElement).querySelector('button')!;
  const settled = () => TestBed.inject(ApplicationRef).whenStable();
  const entries = () => Array.from(document.querySelectorAll('.act b'), entry => entry.textContent);
  const press = async (label: string) => {
    Array.from(document.querySelectorAll<HTMLElement>('.act'))
      .find(entry => entry.textContent!.includes(label))!
      .click();
    await settled();
  };
  const open = async () => {
    button.focus();
    button.click();
    await settled();
  };
  return { fixture, button, entries, press, open };
}

describe('act button', () => {
  it.each([of(false), NEVER])('is absent until it may be shown', async canDisplay => {
    expect((await render({ canDisplay })).button).toBeNull();
  });

  it('opens and closes its menu, and has the focus again afterwards', async () => {
    const { button, entries, open } = await render();
    expect(entries()).toEqual([]);
    await open();
    expect(button.getAttribute('aria-expanded')).toBe('true');
    expect(document.activeElement!.textContent).toContain('Verser');
    document.body.dispatchEvent(new KeyboardEvent('keydown', { keyCode: 27, bubbles: true }));
    await TestBed.inject(ApplicationRef).whenStable();
    expect(entries()).toEqual([]);
    expect(button.getAttribute('aria-expanded')).toBe('false');
    expect(document.activeElement).toBe(button);
  });

  it.each<[string, Saver, string[]]>([
    ['a saver without options', {}, ['Verser', 'Changer mes placements', 'Retirer', 'Outils et simulateurs']],
    ['"melvor" without withdrawals', { tcc: 'melvor' }, ['Verser', 'Changer mes placements', GUIDE]],
    [
      '"melvor" with them',
      { tcc: 'melvor', canWithdraw: true },
      ['Verser', 'Changer mes placements', 'Retirer', GUIDE],
    ],
    [
      'who may consult the managed allocation and apply for it',
      { tcc: 'wuz', on: ['consultRoboAdvisor$', 'applyRoboAdvisor$'] },
      [
        'Verser',
        'Changer mes placements',
        'Retirer',
        'Suivre ma gestion conseillée',
        'Outils et simulateurs',
      ],
    ],
    [
      'with annuity and transfer',
      { tcc: 'fyq', on: ['activationRente$', 'activationDemandeTransfert$'] },
      ['Verser', 'Changer mes placements', 'Retirer', GUIDE, 'Autres demandes'],
    ],
    [
      'in a test environment',
      { tcc: 'fyq', environment: 'rec', isMono83: true },
      ['Verser', 'Changer mes placements', 'Retirer', 'USAGE INTERNE - Arbitrage QEB', GUIDE],
    ],
  ])('offers %s what is open', async (_who, saver, offered) => {
    const { entries, open } = await render(saver);
    await open();
    expect(entries()).toEqual(offered);
  });

  it('opens the tools with the partners of the company', async () => {
    const { entries, open, press } = await render({
      company: { flagAdiWeb: true, flagPropositionPretConso: false },
      on: ['activationSimulateur$'],
    });
    await open();
    await press('Outils');
    expect(entries()).toEqual(['Mon bilan retraite', 'Calculettes', GUIDE, 'Faire le point sur ma retraite']);
  });

  it('shrinks as soon as the page is scrolled', async () => {
    const { fixture, button } = await render();
    for (const [offset, small] of [
      [1, true],
      [0, false],
    ] as const) {
      Object.defineProperty(window, 'scrollY', { value: offset, configurable: true });
      window.dispatchEvent(new Event('scroll'));
      await fixture.whenStable();
      expect(button.classList.contains('btn-small')).toBe(small);
    }
  });
});
