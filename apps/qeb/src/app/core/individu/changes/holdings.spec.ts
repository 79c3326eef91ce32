/*
 * Checks against a local back end how linked accounts, the amount at the partner, positions by
 * company and loan offers reach the state. Actions go through a store built anew for each test,
 * and the results are read from selectors, from the actions done or from the errors kept. Within a
 * test the order matters, since later steps build on what the back end has stored.
 */
import { IndividuConsentementEnum } from '@zuv/models';
import { localBackEnd } from '../../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../../testing/saver-store';
import { IndividuUpdateConsentementRequest } from '../consentements.action';
import {
  IndividuDesactLinkedAccountRequest,
  IndividuLinkAccountVisAgregRequest,
  IndividuPositionFondsRequest,
  IndividuPositionFondsSuccess,
  IndividuPretDisponibleSuccess,
  IndividuUpdateLoginVisionAgregee,
} from '../holdings.action';
import { IndividuWesaveAmountRequest } from '../individu-wesave.action';
import { IndividuWesaveState } from '../individu-wesave.state';
import { IndividuState } from '../individu.state';
import { IndividuRequest } from '../record.action';

describe('what a saver holds', () => {
  const backEnd = localBackEnd();
  let saver: SaverStore;
  const amount = () => saver.store.selectSnapshot(IndividuState.montantVisionAgregee);

  beforeEach(async () => (saver = await saverStore(backEnd)));

  it('shows on a linked account, until it is unlinked', async () => {
    // Only the password varies, so the refusal and the success concern the same account.
    const link = (password: string) =>
      saver.dispatch(new IndividuLinkAccountVisAgregRequest({ identifiant: 'lien-0001', password }));
    await link('000000');
    expect(saver.errorOf('LinkAccVisAgregError')).toMatchObject({ status: 403 });
    // Undefined means that no amount has ever arrived; the refused link must not set one.
    expect(amount()).toBeUndefined();
    await link('123456');
    // The test never asks for the amount: linking does so itself.
    expect(amount()).toBe(5320);
    await saver.dispatch(new IndividuDesactLinkedAccountRequest());
    // Null and not undefined, because unlinking clears the amount by an explicit success action.
    expect(amount()).toBeNull();
  });

  it('shows at the partner once the saver has consented', async () => {
    const external = () => saver.store.selectSnapshot(IndividuWesaveState.externalAmount);
    await saver.dispatch(new IndividuWesaveAmountRequest());
    expect(external()).toBe(0);
    const name = IndividuConsentementEnum.CONSENTEMENT_AGREGATEUR_WESAVE;
    await saver.dispatch(
      new IndividuUpdateConsentementRequest({ codeProduit: name, nomProduit: name, statut: true }),
    );
    // The amount is asked for a second time, now that the consent is stored, and goes from 0 to
    // 12500.
    await saver.dispatch(new IndividuWesaveAmountRequest());
    expect(external()).toBe(12_500);
  });

  it.each([
    [
      ['E300', 'E100'],
      [
        { idEnt: 'E300', hasPos: false },
        { idEnt: 'E100', hasPos: true },
      ],
    ],
    [[], []],
  ])('is known company by company: %j', async (companies, answer) => {
    // The answers must keep the order of the companies asked for, and an empty list must still end
    // in a success.
    await saver.dispatch(new IndividuPositionFondsRequest(companies));
    expect(saver.done).toContainEqual(new IndividuPositionFondsSuccess(answer));
  });

  it('keeps through a reload what the back end does not know', async () => {
    const offrePret = { mtEmpruntable: 3, mtEmpruntableDispo: 1, mtEmpruntableIndipo: 2 };
    // `taux` is not part of the type, hence the cast; it must be gone at the end, as the handler
    // picks three amounts by name.
    await saver.dispatch(new IndividuPretDisponibleSuccess({ ...offrePret, taux: 4 } as typeof offrePret));
    await saver.dispatch(new IndividuUpdateLoginVisionAgregee('lien-0001'));
    expect(saver.store.selectSnapshot(IndividuState.loginVisionAgregee)).toBe('lien-0001');
    // Neither the offer nor the login was sent to the back end here, so the offer can only survive
    // if the reload keeps it.
    await saver.dispatch(new IndividuRequest(true));
    expect(saver.store.selectSnapshot(IndividuState.individu)?.offrePret).toEqual(offrePret);
  });
});
