import { ChangeDetectionStrategy, Component, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { GLOSSIM_PROVIDER, GlossimToggleAction } from '@zuv/comp';
import { Store } from '@ngxs/store';
import { provideTexts } from '../../../testing/texts';
import { AuthState } from '../../core/security/auth.state';
import { SecurityService } from '../../core/security/security.service';
import { environment } from '../../../environments/environment';
import { CodeTextPipe } from './code-text.pipe';
import { ClickInGlossimDirective } from './click-in-glossim.directive';
import { GlossimComponent } from './glossim.component';
import { I18nDebuggerComponent } from './i18n-debugger.component';
import { TradComponent } from './trad.component';
import { TranslatePipe } from './translate.pipe';

async function render(component: Type<unknown>): Promise<HTMLElement> {
  const fixture = TestBed.createComponent(component);
  await fixture.whenStable();
  return fixture.nativeElement;
}

beforeEach(() =>
  TestBed.configureTestingModule({
    providers: [provideTexts([AuthState]), { provide: SecurityService, useValue: null }],
  }),
);

describe('glossim', () => {
  @Component({
    imports: [GlossimComponent, TradComponent],
    template: `
      <glossim ns=" prime , prime-xiq" [templateRef]="content" [surcharge]="{ prime: 'prime-xiq' }" />
      <ng-template #content>
        <trad key="prime#a" />
        <trad key="prime#b" />
      </ng-template>
    `,
    changeDetection: ChangeDetectionStrategy.OnPush,
  })
  class Screen {}

  it('shows its content once everything is loaded, the overrides laid over', async () => {
    const glossim = TestBed.inject(GLOSSIM_PROVIDER);
    glossim.addResource('prime', 'a', 'A');
    glossim.addResource('prime', 'b', 'B');
    glossim.addResource('prime-xiq', 'b', 'B of the edition');
    const load = vi.spyOn(glossim, 'loadNamespaces').mockImplementation(() => undefined);

    const page = await render(Screen);
    expect(page.textContent).toBe('');
    expect(load).toHaveBeenCalledWith(['prime', 'prime-xiq'], expect.any(Function));

    load.mock.calls[0]![1](true);
    await vi.waitFor(() => expect(page.textContent.trim()).toBe('AB of the edition'));
  });
});

describe('trad', () => {
  @Component({
    imports: [TradComponent, ClickInGlossimDirective, I18nDebuggerComponent],
    template: `
      <trad
        class="lead"
        key="prime#rules"
        [interpolation]="{ who: '<b>you</b>' }"
        appClickInGlossim
        (clickOnTarg)="clicked()"
      />
      <trad key="prime#missing" />
      <I18nDebug />
    `,
    changeDetection: ChangeDetectionStrategy.OnPush,
  })
  class Screen {
    readonly clicked = clicked;
  }
  const clicked = vi.fn();

  beforeEach(() => {
    clicked.mockClear();
    TestBed.inject(GLOSSIM_PROVIDER).addResource('prime', 'rules', 'For {{who}}: <u>the rules</u>');
  });

  it('shows a text whose values add no markup, and lets its underlined word be pressed', async () => {
    const page = await render(Screen);
    expect(page.textContent).toContain('For <b>you</b>: the rules');
    page.querySelector<HTMLElement>('trad')!.click();
    expect(clicked).not.toHaveBeenCalled();
    const word = page.querySelector<HTMLElement>('u[role=button][tabindex="0"].cursor-pointer')!;
    word.click();
    word.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
    expect(clicked).toHaveBeenCalledTimes(2);
  });

  it('frames every text in the debug view, and marks those that are missing', async () => {
    const page = await render(Screen);
    expect(page.querySelector('.i18n_debug')).toBeNull();
    TestBed.inject(Store).dispatch(new GlossimToggleAction());
    await vi.waitFor(() => expect(page.querySelectorAll('.i18n_debug')).toHaveLength(2));
    expect(page.querySelector('.lead > .i18n_debug.lead')).not.toBeNull();
    expect(page.querySelector('.key_error')!.textContent).toBe('missing');
    expect(page.querySelectorAll('.key_error')).toHaveLength(1);

    page.querySelector('.i18n_debug')!.dispatchEvent(new MouseEvent('contextmenu'));
    await vi.waitFor(() => {
      const dialog = document.querySelector('[role=dialog]')!;
      const values = Array.from(dialog.querySelectorAll('dd'), value => value.textContent);
      expect(values).toEqual(['prime', 'rules', 'For {{who}}: <u>the rules</u>', '<b>you</b>']);
    });
  });
});

describe('translate', () => {
  it('gives a plain text', () => {
    const translate = TestBed.inject(TranslatePipe);
    expect(translate.transform('ui.button.close')).toBe('Fermer');
    expect(translate.transform('ui.label.x_mois', { mois: 6 })).toBe('6 mois');
  });
});

describe('I18nDebug', () => {
  const { name } = environment;
  afterEach(() => void (environment.name = name));

  it.each([
    ['prd', false, false],
    ['prd', true, true],
    ['rec', false, true],
  ])('in %s, with an adviser signed in: %s, is offered: %s', async (name, agentCloneur, offered) => {
    environment.name = name;
    TestBed.inject(Store).reset({ AuthState: { authentication: { agentCloneur } } });
    const page = await render(I18nDebuggerComponent);
    expect(page.querySelector('#i18nDebug') !== null).toBe(offered);
  });
});

describe('codeText', () => {
  it.each([
    ['a code with a text', 'ETAM', 'Techniciens', 'Employés, techniciens et agents de maîtrise'],
    ['one that only has a name', 'NOUVEAU', 'Techniciens', 'Techniciens'],
    ['one that has neither', 'NOUVEAU', null, 'NOUVEAU'],
    ['no code at all', null, undefined, ''],
  ])('gives %s', (_, code, name, shown) => {
    TestBed.inject(GLOSSIM_PROVIDER).addResource(
      'default',
      'college.ETAM',
      'Employés, techniciens et agents de maîtrise',
    );
    expect(TestBed.inject(CodeTextPipe).transform(code, 'college.', name)).toBe(shown);
  });
});
