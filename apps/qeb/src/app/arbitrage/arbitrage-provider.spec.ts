import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { localBackEnd } from '../../testing/local-back-end';
import { saverStore } from '../../testing/saver-store';
import { SetArbitrageEntries } from '../core/arbitrage/arbitrage.action';
import type { GestionChoisie } from '../core/arbitrage/arbitrage.model';
import { OperationRecorded } from '../core/operation/operation-recorded.action';
import { type Accueil, isOppositionIndividu } from './accueil/accueil';
import { ArbitrageProviderImpl } from './arbitrage.provider';
import { getSources, toSourceForm } from './choix-source/sources';

describe('the facade of the switch', () => {
  const backEnd = localBackEnd();

  async function open(login?: string) {
    const saver = await saverStore(backEnd, login);
    const arbitrage = TestBed.runInInjectionContext(() => new ArbitrageProviderImpl());
    return { ...saver, arbitrage, accueil: () => firstValueFrom(arbitrage.getAccueil()) };
  }

  it.each<[string, Partial<Accueil>]>([
    ['10000041', { isOppositionIndividu: true, isUsPerson: false }],
    ['10000042', { isOppositionIndividu: false, isUsPerson: true }],
    ['10000015', { dispositifsEligibles: [], contratsPer: [] }],
    // His company doesn't open its contract to a switch.
    ['10000014', { dispositifsEligibles: [], contratsPer: [] }],
  ])('tells what stops %s', async (login, reasons) => {
    expect(await (await open(login)).accueil()).toMatchObject(reasons);
  });

  it('keeps the other contracts when one fails, asks again for that one alone, and for all after an operation', async () => {
    await backEnd.turn({ failures: [{ path: '/api/individu/per/C-3143/*', status: 503, times: 1 }] });
    const { accueil, sent, errorOf, dispatch } = await open('10000043');
    const counts = async () =>
      (await accueil()).contratsPer.map(({ compartiments }) => compartiments?.length);
    const asked = () => sent.filter(request => request.includes('compartiments')).length;

    expect(await counts()).toEqual([3, undefined]);
    expect(errorOf('AttachLotError')).toMatchObject({ status: 503, type: 'Fonctionnelle' });
    expect([await counts(), asked()]).toEqual([[3, 1], 3]);
    await dispatch(new OperationRecorded());
    expect([await counts(), asked()]).toEqual([[3, 1], 5]);
  });

  it.each([
    ['10000001', '/api/individu/per/contrats', [2, 0]],
    ['10000001', '/api/organisation/*', [2, 0]],
    ['10000043', '/api/individu/per/contrats', 503],
    ['10000043', '/api/organisation/*', 503],
  ])(
    'offers %s plans without contracts while %s fails, or tells of the failure',
    async (login, path, offer) => {
      await backEnd.turn({ failures: [{ path, status: 503 }] });
      const { accueil } = await open(login);
      const offered = await accueil().then(
        ({ dispositifsEligibles, contratsPer }) => [dispositifsEligibles.length, contratsPer.length],
        ({ status }: { status: number }) => status,
      );
      expect(offered).toEqual(offer);
    },
  );

  it('offers a plan with its managed part, and drops the targets of a source that has changed', async () => {
    const { arbitrage, accueil } = await open();
    await accueil();
    arbitrage.setChoix({ choixParcours: 'ES', choixDispositif: 'S101', choixNaturePoche: '' });
    await firstValueFrom(arbitrage.getAvoirsEligibles());
    const sources = getSources(arbitrage.planSource!, arbitrage.avoirsEligibles(), []);
    expect(sources.map(({ key, montant }) => `${key} ${montant}`)).toEqual([
      'F01 5241',
      'F02 3678.35',
      'pilote-S102 3927.51',
    ]);

    const sell = (montant: number) =>
      arbitrage.setSource({ fondsSource: toSourceForm(sources[2]!, montant), echeances: [] }, undefined);
    sell(100);
    arbitrage.setRepartition([{ codeDispositifMetier: 'PEG', montant: 100 }]);
    arbitrage.setCible('PEG', {
      isEuro: true,
      lignes: [{ idDispositif: 'S101', idFonds: 'F07', mtEuro: 100, mtPourcent: 100 }],
    });
    sell(100);
    expect(arbitrage.ordre()?.ventes.map(({ fond }) => fond.idFonds)).toEqual(['F03', 'F04']);
    sell(200);
    expect(arbitrage.ordre()).toBeUndefined();
  });

  it('forgets the supports of a contract when its mode changes', async () => {
    const { arbitrage, dispatch } = await open('10000043');
    const mode = (codeInvestissement: string) => ({
      gestionFinanciereChoisie: { codeInvestissement } as GestionChoisie,
    });
    const supports = [{ codeSupport: 'F14', libelleSupport: '', srri: null, pourcentage: 100 }];
    await dispatch(
      new SetArbitrageEntries({ ...mode('LS'), stocksPerForm: supports, supportsEligiblesPerForm: supports }),
    );
    await dispatch(new SetArbitrageEntries(mode('DR')));
    expect(arbitrage.entries()).toEqual(mode('DR'));
  });
});

it.each([
  [{ oppositionIndividu: null }, true],
  [{ oppositionIndividu: 'Saisie', oppositionArbitrageAutorise: true }, false],
  [{ oppositionIndividu: '' }, false],
  [{}, false],
])('reads %o as an opposition: %s', (individu, isOpposed) => {
  expect(isOppositionIndividu(individu)).toBe(isOpposed);
});
