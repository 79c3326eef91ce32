import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngxs/store';
import { BehaviorSubject, EMPTY, NEVER, type Observable, of, Subject } from 'rxjs';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { ERROR_PROVIDER } from '../../../core/error-handler/error.provider';
import { ACCUSE_RECEPTION_MAIL_PROVIDER } from '../../../core/individu/accuse-reception-mail/accuse-reception-mail.provider';
import { EMAIL_PROVIDER } from '../../../core/individu/email-change/email-change.provider';
import { AuthState } from '../../../core/security/auth.state';
import { SecurityService } from '../../../core/security/security.service';
import { AccuseReceptionMailComponent } from './accuse-reception-mail.component';

const failures = new Subject<{ status?: number }>();
const confirmed = new Subject<void>();
const change = {
  flagEmailObligatoire: true,
  updateEmail: vi.fn(),
  setEmailObligatoireValue: vi.fn(),
  validateOperation: vi.fn(),
  getEmail: () => of('a@b.fr'),
  operationSuccess: () => confirmed,
};
const cancelMail = vi.fn((): Observable<boolean> => of(true));
const showSnackBar = vi.fn();

async function render({
  email = 'a@b.fr' as string | null,
  isObligatoire = true,
  permissions = ['individuEmail.modifier'],
} = {}) {
  vi.clearAllMocks();
  change.flagEmailObligatoire = isObligatoire;
  TestBed.configureTestingModule({
    providers: [
      provideTexts([AuthState]),
      { provide: SecurityService, useValue: {} },
      { provide: APP_PROVIDER, useValue: { showSnackBar } },
      {
        provide: ERROR_PROVIDER,
        useValue: { getError: () => failures, getErrors: () => failures, clearError: () => undefined },
      },
      { provide: EMAIL_PROVIDER, useValue: change },
      {
        provide: ACCUSE_RECEPTION_MAIL_PROVIDER,
        useValue: {
          individu: { individuProfilDto: { statutEmail: 'A_INTEG', idPcoEmail: '7' } },
          getIndividuEmail: () => new BehaviorSubject(email),
          cancelMail,
        },
      },
    ],
  });
  const store = TestBed.inject(Store);
  store.reset({ ...store.snapshot(), AuthState: { authentication: { permissions } } });
  const fixture = TestBed.createComponent(AccuseReceptionMailComponent);
  const stable = () => TestBed.inject(ApplicationRef).whenStable();
  await stable();
  const block = fixture.nativeElement as HTMLElement;
  const dialog = () => document.querySelector<HTMLElement>('[role=dialog]');
  const find = (name: string) =>
    Array.from((dialog() ?? block).querySelectorAll('button')).find(
      button => button.textContent.trim() === name,
    )!;
  return {
    block,
    dialog,
    find,
    press: async (name: string) => {
      find(name).click();
      await stable();
    },
    type: async (text: string) => {
      const field = dialog()!.querySelector('input')!;
      field.value = text;
      field.dispatchEvent(new Event('input'));
      await stable();
    },
    stable,
  };
}

describe('acknowledgement by e-mail', () => {
  it('names no address when there is none', async () => {
    const { block } = await render({ email: null });
    expect(block.querySelector('p')).toBeNull();
  });

  it('changes the address, then confirms it', async () => {
    const { dialog, press, type, stable } = await render();
    await press('Changer d’adresse');
    await type('  Nouvelle@Exemple.FR ');
    change.updateEmail.mockReturnValueOnce(NEVER);
    await press('Continuer');
    expect(change.updateEmail).toHaveBeenCalledExactlyOnceWith('nouvelle@exemple.fr');
    failures.next({ status: 500 });
    await stable();
    expect(dialog()!.textContent).toContain('n’a pas pu être enregistrée');

    change.updateEmail.mockReturnValueOnce(of(true));
    await press('Continuer');
    expect(dialog()!.textContent).toContain('Confirmez votre adresse');
    await type('12');
    await press('Confirmer');
    failures.next({ status: 422 });
    await stable();
    expect(dialog()!.textContent).toContain('Ce code ne correspond pas');
    expect(dialog()!.querySelector('input')!.value).toBe('');
    await type('111111');
    await press('Confirmer');
    confirmed.next();
    await stable();
    expect(dialog()).toBeNull();
  });

  it.each([
    ['done', of(true), 'ui.page.error.opsucces'],
    ['refused', EMPTY, 'ui.page.error.generic_error'],
  ])('takes a pending change back once the saver has confirmed that: %s', async (_end, answer, message) => {
    const { press, type } = await render();
    cancelMail.mockReturnValueOnce(answer);
    await press('Changer d’adresse');
    await type('n@b.fr');
    change.updateEmail.mockReturnValueOnce(of(true));
    await press('Continuer');
    await press('Annuler ce changement');
    expect(cancelMail).not.toHaveBeenCalled();
    await press('Annuler la demande');
    expect(cancelMail).toHaveBeenCalledOnce();
    expect(showSnackBar).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ message }));
  });

  it('lets no adviser take it back without the right to', async () => {
    const { press, type, find } = await render({ permissions: [] });
    await press('Changer d’adresse');
    await type('n@b.fr');
    change.updateEmail.mockReturnValueOnce(of(true));
    await press('Continuer');
    expect(find('Annuler ce changement').disabled).toBe(true);
  });

  it.each([
    [true, 0],
    [false, 1],
  ])('sends no empty address; mandatory %s', async (isObligatoire, skips) => {
    const { press, dialog } = await render({ isObligatoire });
    await press('Changer d’adresse');
    await press('Continuer');
    expect(change.updateEmail).not.toHaveBeenCalled();
    expect(change.setEmailObligatoireValue).toHaveBeenCalledTimes(skips);
    expect(dialog() !== null).toBe(isObligatoire);
  });
});
