import { ApplicationRef, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngxs/store';
import { EMPTY } from 'rxjs';
import { provideTexts } from '../../../testing/texts';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { LateFiles } from '../../core/app/late-files';
import { Logout } from '../../core/security/auth.action';
import { AuthState } from '../../core/security/auth.state';
import { SecurityService } from '../../core/security/security.service';
import { DialogModalConfig } from './dialog-modal.config';
import { dialogOpener } from './dialog-opener';

@Component({ template: '<button type="button">Ouvrir</button>' })
class PageComponent {
  readonly dialog = dialogOpener();
}

function page() {
  TestBed.configureTestingModule({
    providers: [
      provideTexts([AuthState]),
      { provide: SecurityService, useValue: { abortSession: () => EMPTY, logout: () => EMPTY } },
      { provide: APP_PROVIDER, useValue: {} },
    ],
  });
  const store = TestBed.inject(Store);
  store.reset({ ...store.snapshot(), AuthState: { authentication: { permissions: ['mandat.annuler'] } } });
  const { nativeElement, componentInstance } = TestBed.createComponent(PageComponent);
  const trigger = (nativeElement as HTMLElement).querySelector('button')!;
  trigger.focus();
  return { trigger, dialog: componentInstance.dialog };
}

async function open(config: Partial<DialogModalConfig>) {
  const { trigger, dialog } = page();
  const results: unknown[] = [];
  dialog.modal(config).closed.subscribe(result => results.push(result));
  await TestBed.inject(ApplicationRef).whenStable();
  const panel = document.querySelector<HTMLElement>('[role=dialog]')!;
  const buttons = Array.from(panel.querySelectorAll<HTMLButtonElement>('footer button'));
  return { trigger, dialog, results, panel, buttons };
}

describe('generic dialog', () => {
  it('is named by its title, closes with the cross and gives the focus back', async () => {
    const { panel, trigger, results } = await open({
      title: 'titre',
      msg: { key: 'ui.label.x_mois', interpolation: { mois: 3 } },
    });
    const title = panel.querySelector('h1')!;
    expect(title.textContent).toBe('titre');
    expect(panel.getAttribute('aria-labelledby')).toBe(title.id);
    expect(panel.querySelector('p')!.textContent).toBe('3 mois');
    expect(panel.querySelector('footer')).toBeNull();

    panel.querySelector<HTMLElement>('[aria-label=Fermer]')!.click();
    expect(results).toEqual([false]);
    expect(document.activeElement).toBe(trigger);
  });

  it('leaves the focus to the page when what opened it is gone', async () => {
    const main = document.body.appendChild(document.createElement('main'));
    const { panel, trigger } = await open({ title: 'titre' });
    trigger.remove();
    panel.querySelector<HTMLElement>('[aria-label=Fermer]')!.click();
    expect(document.activeElement).toBe(main);
    main.remove();
  });

  it('without a cross is left by its buttons alone, which act before it reports that it closed', async () => {
    const events: string[] = [];
    const { buttons, results } = await open({
      msg: 'texte',
      closable: false,
      primaryBtn: { label: 'oui', do: () => events.push(`do ${results.length}`) },
      tertiaryBtn: { label: 'non' },
    });
    expect(buttons.map(button => button.textContent)).toEqual(['oui', 'non']);
    document.body.dispatchEvent(new KeyboardEvent('keydown', { keyCode: 27, bubbles: true }));
    document.querySelector<HTMLElement>('.cdk-overlay-backdrop')!.click();
    expect(results).toEqual([]);
    buttons[0]!.click();
    expect(events).toEqual(['do 0']);
    expect(results).toEqual([undefined]);
  });

  it('disables the button of a permission that is missing', async () => {
    const { buttons } = await open({
      primaryBtn: { label: 'a', appCloneurPerm: ['mandat.annuler'] },
      secondaryBtn: { label: 'b', appCloneurPerm: ['mandat.annuler', 'mandat.valider'] },
    });
    expect(buttons.map(button => button.disabled)).toEqual([false, true]);
  });

  it('shows HTML in place of the message, cleaned', async () => {
    const { panel } = await open({
      htmlTitle: '<u>A</u>',
      htmlContent: '<b onclick="x()">B</b>',
      msg: 'texte',
    });
    expect(panel.querySelector('h1')!.innerHTML).toContain('<u>A</u>');
    expect(panel.innerHTML).toContain('<b>B</b>');
    expect(panel.textContent).not.toContain('texte');
  });
});

describe('opening', () => {
  it('ends without a dialog when it is closed while loading', async () => {
    const { dialog } = page();
    const closed = vi.fn();
    dialog.modal({ title: 'titre' }).closed.subscribe(closed);
    dialog.closeAll();
    await TestBed.inject(ApplicationRef).whenStable();
    expect(closed).toHaveBeenCalledOnce();
    expect(document.querySelector('[role=dialog]')).toBeNull();
  });

  it('ends with the session, which is no answer', async () => {
    const { results } = await open({ title: 'Vos avoirs' });
    TestBed.inject(Store).dispatch(new Logout());
    expect(document.querySelector('[role=dialog]')).toBeNull();
    expect(results).toEqual([]);
  });

  it('tells the saver when a dialog could not be loaded', async () => {
    const { dialog } = page();
    const tellMissing = vi.spyOn(TestBed.inject(LateFiles), 'tellMissing').mockResolvedValue();
    const done = vi.fn();
    dialog.open(() => Promise.reject(new Error('offline'))).closed.subscribe({ complete: done });
    await vi.waitFor(() => expect(tellMissing).toHaveBeenCalledOnce());
    expect(done).toHaveBeenCalledOnce();
  });
});

it('gives the defaults of a configuration, which the caller overrides', () => {
  expect(new DialogModalConfig()).toEqual({ closable: true, buttonsAlign: 'align-items-center' });
  expect(new DialogModalConfig({ closable: false }).closable).toBe(false);
});
