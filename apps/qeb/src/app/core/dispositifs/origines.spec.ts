import type { PositionDispositif, PositionFonds } from '@zuv/models';
import {
  calculMtPmvAllOrigine,
  calculPourcentageSupportFinal,
  extractOrigineFromDispositif,
  mergeVVFandVVNDF,
} from './origines';

const fond = (idFonds: string, mtBrut: number, mtPMV: number | null = 0) =>
  ({ idFonds, mtBrut, mtPMV }) as PositionFonds;
const part = (naturePoche: string, mtBrut: number, fields: Partial<PositionDispositif> = {}) =>
  ({
    idDispositif: `${naturePoche}-${mtBrut}`,
    naturePoche,
    mtBrut,
    modeGestionDispositif: 'LIBRE',
    positionsSalarieFondsDto: [fond('F1', mtBrut)],
    ...fields,
  }) as PositionDispositif;
const origines = (parts: PositionDispositif[], isArt83 = false) =>
  mergeVVFandVVNDF(calculMtPmvAllOrigine(extractOrigineFromDispositif(parts, isArt83)));

it('folds sub-plans by the source of their money; an empty one brings nothing', () => {
  const parts = [
    part('ES', 100, { positionsSalarieFondsDto: [fond('F1', 60, 1), fond('F2', 40), fond('F3', 0)] }),
    part('CO', 0, { positionsSalarieFondsDto: [fond('F9', 5)] }),
    part('ES', 50, { positionsSalarieFondsDto: [fond('F2', 50, 2)] }),
  ];
  const [es, ...others] = calculPourcentageSupportFinal(origines(parts));
  expect(others).toEqual([]);
  expect(es).toMatchObject({ naturePoche: 'ES', mtBrut: 150, mtPMV: 3 });
  expect(
    es!.positionsSalarieFondsDto.map(({ idFonds, mtBrut, ...rest }) => [idFonds, mtBrut, rest]),
  ).toMatchObject([
    ['F1', 60, { pourcentageSupport: 40 }],
    ['F2', 90, { pourcentageSupport: 60 }],
  ]);
});

it('puts both kinds of voluntary payments together, first of all', () => {
  const vvdf = part('VVDF', 100, { positionsSalarieFondsDto: [fond('F1', 100, 10)] });
  const vvndf = part('VVNDF', 50, { positionsSalarieFondsDto: [fond('F1', 50, -5)] });
  expect(origines([part('ES', 1), vvdf]).map(({ naturePoche }) => naturePoche)).toEqual(['ES', 'VVDF']);

  const [merged, es] = origines([part('ES', 1), vvdf, vvndf]);
  expect(es?.naturePoche).toBe('ES');
  expect(merged).toMatchObject({
    naturePoche: 'VVMerged',
    mtBrut: 150,
    versement: { vvdf: 90, vvndf: 55, vvdfPMV: 10, vvndfPMV: -5 },
    positionsSalarieFondsDto: [{ idFonds: 'F1', mtBrut: 150 }],
  });
  expect(merged?.compartimentArt83).toBeUndefined();
});

it('takes no unknown gain for nothing gained', () => {
  const funds = [fond('F1', 60, 10), fond('F2', 40, null)];
  const vvdf = part('VVDF', 100, { positionsSalarieFondsDto: funds });
  expect(origines([vvdf])[0]!.mtPMV).toBeUndefined();
  expect(origines([vvdf, part('VVNDF', 50)])[0]!.versement).toEqual({ vvdf: 100, vvndf: 50, vvndfPMV: 0 });
});

describe('compartments', () => {
  const compartments = (parts: PositionDispositif[], isArt83?: boolean) =>
    origines(parts, isArt83).flatMap(({ compartimentArt83 }) => compartimentArt83 ?? []);

  it.each([
    ['a contract of article 83', part('ES', 10), true, { codePocheEpargneRetraite: '' }],
    ['contributions without a pocket', part('CO', 10), true, { codePocheEpargneRetraite: 'etp' }],
    ['contributions with a college', part('CO', 10, { college: 'A' }), false, { college: 'A' }],
    [
      'contributions of a PERU outside a contract',
      part('CO', 10, { college: 'A', sousTypeLegal: 'PERU' }),
      false,
      { college: 'RESERVE' },
    ],
    [
      'a managed part',
      part('CO', 10, { college: 'A', modeGestionDispositif: 'PILOTE' }),
      false,
      { partPilote: 10 },
    ],
    [
      'a part under one management with a college',
      part('ES', 10, { college: 'A', modeGestionDispositif: 'INTEGRAL' }),
      false,
      { modeGestion: 'INTEGRAL' },
    ],
    ['savings with a college', part('ES', 10, { college: 'A' }), false, null],
  ])('of %s', (_case, only, isArt83, expected) => {
    expect(compartments([only], isArt83)).toMatchObject(expected ? [expected] : []);
  });

  it('of one pocket become one, unless somebody else has the whole choice', () => {
    const pocket = { dispositifArt83: true, codePocheEpargneRetraite: 'VV' };
    const amounts = (fields: Partial<PositionDispositif>) =>
      compartments([part('VVDF', 10, pocket), part('VVNDF', 20, { ...pocket, ...fields })], true).map(
        ({ montant }) => montant,
      );
    expect(amounts({})).toEqual([30]);
    expect(amounts({ modeGestionDispositif: 'INTEGRAL' })).toEqual([10, 20]);
  });
});
