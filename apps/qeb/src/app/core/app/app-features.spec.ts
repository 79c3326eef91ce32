import { TestBed } from '@angular/core/testing';
import { GlossimSetLanguageAction } from '@zuv/comp';
import { firstValueFrom, forkJoin, take } from 'rxjs';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import { IndividuRequest } from '../individu/record.action';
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
        .filter(name => answers[name as keyof typeof answers] === true)
        .join(' '),
    ).toBe(open);
  });

  it('as long as there are news that the saver has not read', async () => {
    const { dispatch } = await saverStore(backEnd);
    const hasNews = () => firstValueFrom(TestBed.inject(APP_PROVIDER).getHeadersnews());
    expect(await hasNews()).toBe(true);

    const [{ date }] = (await backEnd.ask('GET', '/api/actualites')) as [{ date: string }];
    await backEnd.ask('PUT', '/api/individu/derniereActualite', { date });
    await dispatch(new IndividuRequest(true));
    expect(await hasNews()).toBe(false);
  });

  it.each([
    ['answers in French', {}, 'fr-FR', true],
    ['has no English portal', {}, 'en-GB', false],
    ['is closed', { failures: [{ path: '/api/kb/*', status: 503 }] }, 'fr-FR', false],
  ])('in the knowledge base, which %s', async (_why, switches, language, isOpen) => {
    await backEnd.turn(switches);
    const { dispatch } = await saverStore(backEnd);
    await dispatch(new GlossimSetLanguageAction(language));
    expect(await firstValueFrom(TestBed.inject(APP_PROVIDER).canAccessKb())).toBe(isOpen);
  });

  it('on a device that may be remembered, once the switch is loaded', async () => {
    const { dispatch } = await saverStore(backEnd);
    const app = TestBed.inject(APP_PROVIDER);
    expect(app.isReconnaissanceTerminauxActivated).toBe(false);
    await dispatch(new OrganisationRequest('ACTIVATION_RECONNAISSANCE_TERMINAUX_K9RW'));
    expect(app.isReconnaissanceTerminauxActivated).toBe(true);
  });
});
