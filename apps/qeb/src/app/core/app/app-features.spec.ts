import { TestBed } from '@angular/core/testing';
import { firstValueFrom, forkJoin, take } from 'rxjs';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import { OrganisationRequest } from '../organisation/organisation.action';
import { DemandeRenteGuard, DemandeTransfertEntrantGuard } from '../security/demande.guards';
import { APP_PROVIDER } from './app.provider';

describe('the facade tells what is open', () => {
  const backEnd = localBackEnd();

  it.each([
    ['to the main saver', '10000001', 'Y', 'simulator withdrawal annuity transfer'],
    [
      'to one with an article-83 contract alone',
      '10000014',
      'Y',
      'mono83 simulator withdrawal annuity transfer',
    ],
    ['to him where the account keeper offers nothing', '10000014', 'N', 'mono83 simulator withdrawal'],
    ['to one without plans, whose company offers nothing', '10000015', 'N', 'transfer'],
  ])('%s', async (_saver, login, valeur, open) => {
    const parameters = ['ACTIVATION_RENTE_PER', 'ACTIVATION_TRANSFERT_PER'].map(nom => ({ nom, valeur }));
    await backEnd.turn({ failures: [{ path: '/api/organisation/*', status: 200, body: parameters }] });
    await saverStore(backEnd, login);
    const app = TestBed.inject(APP_PROVIDER);
    const answers = await firstValueFrom(
      forkJoin({
        mono83: app.isMono83().pipe(take(1)),
        simulator: app.getActivationSimulator().pipe(take(1)),
        withdrawal: app.getActivationRachatMelvor().pipe(take(1)),
        annuity: TestBed.inject(DemandeRenteGuard).canActivate(),
        transfer: TestBed.inject(DemandeTransfertEntrantGuard).canActivate(),
      }),
    );
    expect(
      Object.keys(answers)
        .filter(name => answers[name as keyof typeof answers])
        .join(' '),
    ).toBe(open);
  });

  it('on a device that may be remembered, once the switch is loaded', async () => {
    const { dispatch } = await saverStore(backEnd);
    const app = TestBed.inject(APP_PROVIDER);
    expect(app.isReconnaissanceTerminauxActivated).toBe(false);
    await dispatch(new OrganisationRequest('ACTIVATION_RECONNAISSANCE_TERMINAUX_K9RW'));
    expect(app.isReconnaissanceTerminauxActivated).toBe(true);
  });
});
