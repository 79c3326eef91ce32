import { TestBed } from '@angular/core/testing';
import { DevicePlatform, type Entreprise } from '@zuv/models';
import { OPENS_CARD_PAGES, PLATFORM } from '../../core/device';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { modesOfferts } from './modes-reglement.component';

const company = { habilitationEntreprise: { flagInternetVVCB: true } } as Entreprise;
const phone = { platform: DevicePlatform.IOS, opens: false, isOn: true, presta: 'ATOS', isContract: false };

it.each([
  ['typed into our own page', {}, true],
  ['for a contract, which has no such form', { isContract: true }, false],
  ['typed on a page that the phone may not open', { presta: 'PAYBOX' }, false],
  ['typed on a page that it may open', { presta: 'PAYBOX', opens: true }, true],
  ['that the account keeper keeps for the website', { isOn: false, opens: true }, false],
  ['in a browser', { platform: DevicePlatform.WEB, isOn: false, presta: 'PAYBOX' }, true],
])('a card %s', (_, changes, expected) => {
  const { platform, opens, isOn, presta, isContract } = { ...phone, ...changes };
  const versement = {
    getDisplayVVCBAppliParam: () => isOn,
    getPrestaCB: () => presta,
    isVantrelActive: true,
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: PLATFORM, useValue: platform },
      { provide: OPENS_CARD_PAGES, useValue: opens },
      { provide: VERSEMENT_PROVIDER, useValue: versement },
    ],
  });
  const modes = TestBed.runInInjectionContext(modesOfferts);
  expect(modes(company, true, isContract).includes('CBQIN')).toBe(expected);
});
