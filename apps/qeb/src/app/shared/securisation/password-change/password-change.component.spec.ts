import { TestBed } from '@angular/core/testing';
import { of, Subject } from 'rxjs';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { AppService } from '../../../core/app/app.service';
import { AppState } from '../../../core/app/app.state';
import { CONFIG_PROVIDER } from '../../../core/config/config.provider';
import { ErrorProviderImpl } from '../../../core/error-handler/error-provider.impl';
import { ERROR_PROVIDER } from '../../../core/error-handler/error.provider';
import {
  type PasswordChangeError,
  PasswordChangeProvider,
} from '../../../core/security/password-change.provider';
import { SecurityService } from '../../../core/security/security.service';
import { PasswordChangeComponent } from './password-change.component';

async function render(hasKeypads = true) {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
  let drawn = 0;
  const outcome = new Subject<PasswordChangeError | null>();
  const changePassword = vi.fn(() => outcome);
  const getVirtualKeyboard = () => of({ id: `D${++drawn}`, image: `data:${drawn}` });
  TestBed.configureTestingModule({
    providers: [
      provideTexts([AppState]),
      { provide: AppService, useValue: {} },
      { provide: APP_PROVIDER, useValue: {} },
      { provide: ERROR_PROVIDER, useClass: ErrorProviderImpl },
      { provide: CONFIG_PROVIDER, useValue: { isVirtualKeyboardEnabled: () => of(hasKeypads) } },
      { provide: SecurityService, useValue: { getVirtualKeyboard } },
      { provide: PasswordChangeProvider, useValue: { changePassword } },
    ],
  });
  const fixture = TestBed.createComponent(PasswordChangeComponent);
  fixture.componentRef.setInput('context', 'MDP_PROVISOIRE');
  const told: string[] = [];
  fixture.componentInstance.Success.subscribe(() => told.push('Success'));
  fixture.componentInstance.Error.subscribe(error => told.push(error));
  await fixture.whenStable();
  const form = fixture.nativeElement as HTMLElement;
  const press = async (selector: string) => {
    form.querySelector<HTMLElement>(selector)!.click();
    await fixture.whenStable();
  };
  const fields = () => Array.from(form.querySelectorAll('input'));
  return {
    fixture,
    form,
    outcome,
    changePassword,
    told,
    press,
    fields,
    lengths: () => fields().map(({ value }) => value.length),
    type: async (keys: string) => {
      for (const key of keys.replaceAll(' ', '')) await press(`#btn-${key}`);
    },
  };
}

describe('the change of a password', () => {
  afterEach(() => vi.useRealTimers());

  it('sends each password with its drawing, once, and is empty after the success', async () => {
    const { type, press, changePassword, outcome, told, lengths, fixture } = await render();
    await type('123456 246810 246810 9');
    await press('.btn-main');
    await press('.btn-main');
    expect(changePassword).toHaveBeenCalledExactlyOnceWith({
      idKeyboardOld: 'D1',
      oldPassword: '123456',
      idKeyboardNew: 'D2',
      newPassword: '246810',
      contexte: 'MDP_PROVISOIRE',
    });
    outcome.next(null);
    await fixture.whenStable();
    expect(told).toEqual(['Success']);
    expect(lengths()).toEqual([0, 0, 0]);
  });

  it('tells each refusal once, and starts again on new drawings', async () => {
    const { type, press, changePassword, outcome, told, lengths, fixture } = await render();
    for (const error of ['AuthChangePasswordSecurityError', 'AuthChangePasswordError'] as const) {
      await type('123456 111111 111111');
      await press('.btn-main');
      outcome.next(error);
      fixture.componentInstance.handlePasswordError();
      await fixture.whenStable();
      expect(lengths()).toEqual([0, 0, 0]);
    }
    expect(told).toEqual(['AuthChangePasswordSecurityError', 'AuthChangePasswordError']);
    expect(changePassword).toHaveBeenLastCalledWith(
      expect.objectContaining({ idKeyboardOld: 'D3', idKeyboardNew: 'D4' }),
    );
  });

  it('drops what was typed when the keypads are drawn anew', async () => {
    const { type, lengths, fixture } = await render();
    await type('123456 246810 246810');
    vi.advanceTimersByTime(600_000);
    await fixture.whenStable();
    expect(lengths()).toEqual([0, 0, 0]);
    await type('12');
    expect(lengths()).toEqual([2, 0, 0]);
  });

  it.each([
    ['246811', 'Les deux saisies diffèrent'],
    ['24681', 'Saisissez six chiffres'],
  ])('sends nothing with the confirmation %s', async (confirmation, message) => {
    const { type, press, changePassword, form } = await render();
    await type(`123456 246810 ${confirmation}`);
    await press('.btn-main');
    expect(form.querySelector('.error')?.textContent).toContain(message);
    expect(changePassword).not.toHaveBeenCalled();
  });

  it('has plain fields without keypads, where the new password can be corrected to match', async () => {
    const { fields, press, changePassword } = await render(false);
    const enter = (index: number, value: string) =>
      Object.assign(fields()[index]!, { value }).dispatchEvent(new Event('input'));
    ['abc', '246811', '246810'].forEach((value, index) => enter(index, value));
    enter(1, '246810');
    await press('.btn-main');
    expect(changePassword).toHaveBeenCalledWith(
      expect.objectContaining({
        idKeyboardOld: '',
        oldPassword: 'abc',
        idKeyboardNew: '',
        newPassword: '246810',
      }),
    );
  });
});
