import { TestBed } from '@angular/core/testing';
import type { Device } from '@zuv/models';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { Session } from '../../../core/security/session';
import { DeviceComponent } from './device.component';

const PHONE = { id: 'DV-1', uuid: 'other', platform: 'android', nomDuTerminal: 'Mon téléphone' };

async function render(
  device: Partial<Device>,
  inputs: object = {},
  permissions = ['individuOperation.valider'],
) {
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR' } },
      { provide: Session, useValue: { permissions } },
    ],
  });
  const fixture = TestBed.createComponent(DeviceComponent);
  const all = { device: { ...PHONE, ...device }, currentDevice: 'here', ...inputs };
  Object.entries(all).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  const told: unknown[] = [];
  const { nom, confiance, supprime, sms } = fixture.componentInstance;
  [nom, confiance, supprime, sms].forEach(output => output.subscribe(value => told.push(value)));
  await fixture.whenStable();
  const card = fixture.nativeElement as HTMLElement;
  const find = (selector: string) => card.querySelector<HTMLInputElement>(selector);
  const press = async (selector: string) => {
    find(selector)!.click();
    await fixture.whenStable();
  };
  return { card, find, press, told };
}

describe('the card of a device', () => {
  it.each<[Partial<Device>, string, string?]>([
    [{ terminalBloque: true, terminalDeConfiance: true }, 'banned', 'ban-solid'],
    [{ uuid: 'here', terminalDeConfiance: true }, 'trusted', 'check-solid'],
    [{ uuid: 'here', terminalDeConfiance: false }, 'untrusted', 'exclamation-triangle-solid'],
    [{ uuid: 'here', terminalDeConfiance: null }, 'unknown', 'question-circle'],
    [{ terminalDeConfiance: false }, 'untrusted', 'triangle'],
    [{ terminalDeConfiance: true }, 'trusted', undefined],
    [{}, 'unknown', undefined],
  ])('shows %o as %s', async (device, state, icon) => {
    const { find } = await render(device);
    expect(find('article')?.classList).toContain(`c-miniCard--${state}`);
    expect(find('.status')?.dataset['icon']).toBe(icon);
    expect(!!find('[role=switch]')).toBe(state !== 'banned');
  });

  it.each<[Partial<Device>, string]>([
    [{ platform: 'web', navigateur: 'firefox', uuid: 'here' }, 'Navigateur - Firefox'],
    [{ platform: 'web', manufacturer: 'Apple and GOOGLE' }, 'Navigateur - Chrome'],
    [{ platform: 'web', manufacturer: null }, 'Navigateur - Autre'],
    [{ platform: 'ios' }, 'Application - iOS'],
    [{ platform: undefined }, 'Application - Android'],
  ])('calls %o "%s"', async (device, label) => {
    expect((await render(device)).find('header p')?.textContent).toBe(label);
  });

  it('asks for the trust, and leaves the switch as the record has it', async () => {
    const { find, press, told } = await render({ terminalDeConfiance: false });
    await press('[role=switch]');
    expect(told).toEqual([{ id: 'DV-1', isConfiance: true }]);
    expect(find('[role=switch]')?.checked).toBe(false);
  });

  it('takes a new name, trimmed and never blank', async () => {
    const { find, press, told } = await render({});
    await press('.name button');
    for (const value of ['  ', ' Tablette ']) {
      Object.assign(find('form input')!, { value }).dispatchEvent(new Event('input'));
      await press('form button');
    }
    expect(told).toEqual([{ id: 'DV-1', nomTerminal: 'Tablette' }]);
    expect(document.activeElement).toBe(find('.name button'));
  });

  it.each([
    ['other', ['DV-1']],
    ['here', []],
  ])('deletes any device but the one in use: %s', async (uuid, expected) => {
    const { press, told } = await render({ uuid });
    await press('.delete');
    expect(told).toEqual(expected);
  });

  it.each([
    [{ isPush2faActivated: true, isNotificationActivated: true }, 5],
    [{ type2fa: 'SMS' }, 1],
  ])('lets nobody change it without the right to: %o', async (inputs, count) => {
    const { card } = await render({}, inputs, []);
    const controls = Array.from(card.querySelectorAll<HTMLInputElement>('button, input'));
    expect(controls.map(({ disabled }) => disabled)).toEqual(Array(count).fill(true));
  });

  it('shows the codes by SMS in place of the device', async () => {
    const { card, find, press, told } = await render({}, { type2fa: 'SMS', numeroTelephone: '+33612345678' });
    expect(card.textContent).toContain('+33 6 12 34 56 78');
    expect(find('.delete')).toBeNull();
    await press('[role=switch]');
    expect(told).toEqual(['NONE']);
  });
});
