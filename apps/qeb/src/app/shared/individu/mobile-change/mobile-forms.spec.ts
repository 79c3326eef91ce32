import { ApplicationRef, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { localBackEnd } from '../../../../testing/local-back-end';
import { saverStore } from '../../../../testing/saver-store';
import { IndividuState } from '../../../core/individu/individu.state';
import { numberOnFile } from '../../../core/individu/mobile-change/number-on-file';
import { IndividuRequest } from '../../../core/individu/record.action';
import { MobileConfirmComponent } from '../mobile-confirm/mobile-confirm.component';
import { MobileChangeComponent } from './mobile-change.component';

describe('the forms of a new mobile number', () => {
  const backEnd = localBackEnd();

  async function start() {
    const saver = await saverStore(backEnd);
    const profile = () => saver.store.selectSnapshot(IndividuState.individuProfilDto);
    const render = async (component: Type<MobileChangeComponent | MobileConfirmComponent>) => {
      const fixture = TestBed.createComponent(component);
      if (component === MobileChangeComponent) {
        fixture.componentRef.setInput('originalNumberInfos', numberOnFile(profile()));
      }
      const success = vi.fn();
      fixture.componentInstance.success.subscribe(success);
      const form = fixture.nativeElement as HTMLElement;
      const field = await vi.waitUntil(() => form.querySelector('input'), 15_000);
      const enter = async (value: string) => {
        Object.assign(field, { value }).dispatchEvent(new Event('input'));
        await TestBed.inject(ApplicationRef).whenStable();
      };
      const send = async (value: string) => {
        await enter(value);
        form.querySelector<HTMLElement>('.btn-main')!.click();
        await TestBed.inject(ApplicationRef).whenStable();
      };
      return { form, field, success, enter, send, text: () => form.textContent.replaceAll('\u00a0', ' ') };
    };
    return { ...saver, profile, render };
  }

  it.each([
    ['612345678', 'déjà le vôtre'],
    ['06 12 O5', 'uniquement des chiffres'],
    ['', 'Remplissez ce champ'],
    ['0112345678', 'ne peut pas recevoir de SMS'],
  ])('refuses "%s" and says why, until the number is edited', async (number, message) => {
    const { send, enter, text, success } = await (await start()).render(MobileChangeComponent);
    await send(number);
    await vi.waitFor(() => expect(text()).toContain(message));
    await enter('0611223344');
    expect(text()).not.toContain(message);
    expect(success).not.toHaveBeenCalled();
  });

  it('confirms an overseas number by its own code alone, also when the reload fails', async () => {
    const { render, dispatch, profile } = await start();
    const change = await render(MobileChangeComponent);
    await change.send('0692123456');
    await vi.waitFor(() => expect(change.success).toHaveBeenCalledOnce());

    const { send, text, field, success } = await render(MobileConfirmComponent);
    expect(text()).toContain('+262 6 92 12 34 56');
    await send('000000');
    await vi.waitFor(() => expect(text()).toContain('Ce code ne correspond pas'));
    expect(field.value).toBe('');
    await dispatch(new IndividuRequest(true));
    expect(success).not.toHaveBeenCalled();

    await backEnd.turn({ failures: [{ path: '/api/individu', method: 'GET', status: 503 }] });
    await send('111111');
    await vi.waitFor(() => expect(success).toHaveBeenCalledOnce());
    expect(profile()).toMatchObject({ statutTelPortable: 'INTEG', flagConfimTelPortable: false });
  });

  it('starts from the number that waits for its code, and has that code sent again', async () => {
    const { render, dispatch, sent, profile } = await start();
    await backEnd.ask('PUT', '/api/individu/majTelPortable?telPortable=%2B352621123456');
    await dispatch(new IndividuRequest(true));
    const { form, field, send, success } = await render(MobileChangeComponent);
    expect([form.querySelector('select')?.value, field.value]).toEqual(['+352', '621123456']);
    await send(field.value);
    await vi.waitFor(() => expect(success).toHaveBeenCalledOnce());
    expect(sent.find(request => request.includes('majTelPortable'))).toContain(profile()?.idPcoTelPortable);
  });
});
