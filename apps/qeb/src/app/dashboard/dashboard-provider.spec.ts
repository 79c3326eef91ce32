import { TestBed } from '@angular/core/testing';
import { Categorie } from '@zuv/models';
import { firstValueFrom, lastValueFrom, type Observable } from 'rxjs';
import { localBackEnd } from '../../testing/local-back-end';
import { saverStore } from '../../testing/saver-store';
import { SetRichnessCategory } from '../core/atinternet';
import { DashboardProviderImpl } from './dashboard-provider.impl';

describe('the facade of the home page', () => {
  const backEnd = localBackEnd();

  async function facade(login?: string) {
    const saver = await saverStore(backEnd, login);
    return { ...saver, dashboard: TestBed.runInInjectionContext(() => new DashboardProviderImpl()) };
  }

  it.each([
    ['10000001', ['73500412', 'PEG', 'PERCOL', '48213007', 'ACTIO', 'CCB'], 44_000],
    ['10000013', ['48213013'], 8600],
    // what isn't shown counts all the same
    ['10000014', ['48213014'], 7100],
    ['10000015', [], 0],
  ])('gives the plans of %s', async (login, codes, worth) => {
    const { dashboard, done } = await facade(login);
    const cartes = await firstValueFrom(dashboard.getCartesDispositifs());
    expect(cartes.map(({ codeDispositifMetier }) => codeDispositifMetier)).toEqual(codes);
    expect(done).toContainEqual(new SetRichnessCategory(worth));
  });

  it('names the templates of value-sharing bonuses, whatever becomes of the other alerts', async () => {
    const { dashboard } = await facade();
    await lastValueFrom(dashboard.loadAlertes([Categorie.ACCUEIL_PRIME, Categorie.ACCUEIL_ALERTE], []));
    const primes = await firstValueFrom(dashboard.getAlertePrime());
    expect(primes.map(({ codeMaquette }) => codeMaquette)).toEqual(['PRIME_CHOIX', 'PRIME_CHOIX_PPV']);
    const alertes = await firstValueFrom(dashboard.getAlerteDashboard());
    expect(alertes.map(({ codeMaquetteAlerte }) => codeMaquetteAlerte)).toEqual([
      'DOCUMENT-A-COMPLETER',
      'FONDS_INDICE',
      'FONDS_FUSION',
      'PRIME_ALERTE_SAISIE_NONVALIDEE_PPV',
      'PRIME_ALERTE_SAISIE_NONVALIDEE',
    ]);
  });

  it('gives a bonus its own text while nobody knows of which kind it is', async () => {
    const { dashboard } = await facade();
    await backEnd.turn({ failures: [{ path: '/api/operation/OI-5002', status: 503, times: 1 }] });
    await lastValueFrom(dashboard.loadAlertes([Categorie.ACCUEIL_PRIME], []));
    const [, ppv] = await firstValueFrom(dashboard.getAlertePrime());
    expect(ppv?.body).toContain('bruts à placer ou à percevoir');
    expect(ppv?.body).not.toContain('sera placée');
  });

  it('asks once for a form that a bonus and the banner both name', async () => {
    const { dashboard, sent } = await facade();
    await lastValueFrom(dashboard.loadAlertes([Categorie.ACCUEIL_PRIME, Categorie.ACCUEIL_ALERTE], []));
    await Promise.all([
      firstValueFrom(dashboard.getAlertePrime()),
      firstValueFrom(dashboard.getAlerteDashboard()),
    ]);
    expect(sent.filter(request => request.endsWith('/OI-5002'))).toHaveLength(1);
  });

  it('offers one pop-in, until it is closed', async () => {
    const { dashboard } = await facade();
    await lastValueFrom(dashboard.loadAlertes([Categorie.ACCUEIL_POPIN], []));
    const offered: string[] = [];
    dashboard.getAlertePopin().subscribe(({ title }) => offered.push(title));
    await vi.waitFor(() => expect(offered).toEqual(['Votre abondement vous attend']));
    dashboard.acqAlertePopin();
    await lastValueFrom(dashboard.loadAlertes([Categorie.ACCUEIL_POPIN], []));
    expect(offered).toHaveLength(1);
  });

  it.each<[string, (dashboard: DashboardProviderImpl) => Observable<unknown>]>([
    ['/api/individu/dispositifs', dashboard => dashboard.getCartesDispositifs()],
    ['/api/alertes', dashboard => dashboard.loadAlertes([], [])],
    ['/api/individuConsentements', dashboard => dashboard.getWesaveConsent()],
    ['/api/individu/contributions', dashboard => dashboard.getContributions()],
  ])('fails when %s does, and loads at the next try', async (path, load) => {
    const { dashboard } = await facade();
    await backEnd.turn({ failures: [{ path, status: 503, times: 1 }] });
    await expect(firstValueFrom(load(dashboard))).rejects.toThrow();
    await expect(firstValueFrom(load(dashboard))).resolves.toBeTruthy();
  });
});
