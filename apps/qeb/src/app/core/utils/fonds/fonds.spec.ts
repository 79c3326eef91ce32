import type { PositionFonds } from '@zuv/models';
import { mergeFonds } from './merge-fonds';
import { getPerformanceCalculee, getPerformanceWithCode } from './performance';
import { transformCodeProfilDeRisque } from './profil-de-risque';
import { sortMtBrutThenRisque, sortPctSupport } from './sort-fonds';
import { splitFonds } from './split-fonds';

const echeance = { dtEcheance: '2029-06-01', mtBrut: 10, nbParts: 1 };
const fond = (fields: Partial<PositionFonds>) =>
  ({ idFonds: 'F02', positionSalarieFondsEchDto: [echeance], ...fields }) as PositionFonds;

it('mergeFonds adds up what is held, without touching the store’s records', () => {
  const first = Object.freeze(fond({ libelleFonds: 'A', mtBrut: 0.1, nbParts: 1.5, mtPMV: null, vl: 3 }));
  const second = fond({ libelleFonds: 'B', mtBrut: 0.2, nbParts: 2.25, mtPMV: -1, montantGaranti: null });
  expect(mergeFonds(first, second, 0.9)).toEqual({
    idFonds: 'F02',
    libelleFonds: 'A',
    vl: 3,
    mtBrut: 0.3,
    nbParts: 3.75,
    mtPMV: -1,
    montantGaranti: null,
    positionSalarieFondsEchDto: [echeance, echeance],
    pourcentageSupport: 33.33,
  });
  expect(mergeFonds(first, second, 0).pourcentageSupport).toBe(0);
});

it('funds come by amount, then by risk; what is unknown comes last', () => {
  const funds = [
    { id: 'no amount' },
    { id: '5, risk unknown', mtBrut: 5, SRRI: '0 - Non Communiqué' },
    { id: '5, risk 4', mtBrut: 5, SRRI: '4' },
    { id: '5, risk missing', mtBrut: 5, SRRI: null },
    { id: '5, risk 2', mtBrut: 5, SRRI: '2' },
    { id: '10', mtBrut: 10, SRRI: '7' },
  ];
  const order = ['10', '5, risk 2', '5, risk 4', '5, risk unknown', '5, risk missing', 'no amount'];
  expect(funds.sort(sortMtBrutThenRisque).map(({ id }) => id)).toEqual(order);
});

it('shares come largest first, equal ones by name', () => {
  const shares = [
    { libelleFonds: 'Zéphyr', pourcentageSupport: 40 },
    { libelleFonds: 'Éole', pourcentageSupport: 20 },
    { libelleFonds: 'Brise', pourcentageSupport: 20 },
    { libelleFonds: 'Foehn', pourcentageSupport: 20 },
  ];
  expect(shares.sort(sortPctSupport).map(({ libelleFonds }) => libelleFonds)).toEqual([
    'Zéphyr',
    'Brise',
    'Éole',
    'Foehn',
  ]);
});

it('finds a performance by its code, and a calculated one', () => {
  const supplied = { codeDonnee: 'BIP_PERF_1Y_N', valeur: 0, dtFin: '2026-02-28', source: 'FOURNI' };
  const calculated = { ...supplied, codeDonnee: 'PERF365_GLIS_5Y_N', source: 'CALCULE' };
  expect(getPerformanceWithCode([calculated, supplied], 'BIP_PERF_1Y_N')).toBe(supplied);
  expect(getPerformanceWithCode(undefined, 'BIP_PERF_1Y_N')).toBeUndefined();
  expect(getPerformanceCalculee([supplied, calculated])).toBe(calculated);
});

it('offers each managed profile once', () => {
  const grilles = ['PRUDENT', 'EQUILIBRE', 'PRUDENT'].map(profilDeRisque => ({ profilDeRisque }));
  expect(transformCodeProfilDeRisque(grilles).map(grille => grille.codeProfilDeRisqueTransformed)).toEqual([
    'PRUDENT',
    'EQUILIBRE',
  ]);
});

it('tells the funds that are held from those that are open to payments, each once', () => {
  const open = { mtBrut: 0, vvautoriseC: true, statutFonds: 'Actif' };
  const { fondsActifs, fondsAutorisees } = splitFonds([
    fond({ idFonds: 'F02', mtBrut: 50 }),
    fond({ idFonds: 'F01', mtBrut: 60 }),
    fond({ idFonds: 'F02', ...open }),
    fond({ idFonds: 'F02', mtBrut: 40 }),
    fond({ idFonds: 'F05', ...open }),
    fond({ idFonds: 'F05', ...open }),
    fond({ idFonds: 'F06', ...open, fondsVerrouille: true }),
    fond({ idFonds: 'F07', ...open, statutFonds: 'Fermé' }),
    fond({ idFonds: 'F08', ...open, vvautoriseC: false }),
  ]);
  expect(fondsActifs.map(({ idFonds, pourcentageSupport }) => [idFonds, pourcentageSupport])).toEqual([
    ['F02', 60],
    ['F01', 40],
  ]);
  expect(fondsAutorisees.map(({ idFonds }) => idFonds)).toEqual(['F05']);
});
