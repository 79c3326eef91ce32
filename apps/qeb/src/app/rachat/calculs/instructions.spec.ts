import type { FondsEligible, InstructionRachat, PositionEligible, SeuilFonds } from '@zuv/models';
import { controlMinValueFond, instructionsRachat, ordreOf, type Saisie } from './instructions';
import { sectionsOf } from './plans';

/** A unit is worth 30 €. */
const fond = (idFonds: string, mtBrutDispo: number, mtBrutIndispo: number) =>
  ({
    idFonds,
    mtBrutDispo,
    mtBrutIndispo,
    nbPartsDispo: +(mtBrutDispo / 30).toFixed(5),
    nbPartsIndispo: +(mtBrutIndispo / 30).toFixed(5),
  }) as FondsEligible;

const position = (idDispositif: string, fonds: FondsEligible[], managed?: PositionEligible[]) =>
  ({
    idDispositif,
    codeDispositifMetier: 'PEG',
    modeGestionDispositif: managed ? 'LIBRE' : 'PILOTE',
    fonds,
    dispositifsPiloteLies: managed ?? [],
  }) as PositionEligible;

const MANAGED = position('S102', [fond('F03', 0, 2000), fond('F04', 1000, 0)]);
const FREE = position('S101', [fond('F01', 1000, 3000)], [MANAGED]);
const SAISIE: Saisie = { positions: [FREE, MANAGED], formByDispositif: {}, switchDispositif: {} };

const told = (lines: InstructionRachat[]) =>
  lines.map(({ idDispositif, idFonds, avoirs, montant, nbParts }) =>
    [idDispositif, idFonds, avoirs, montant, nbParts].join(' '),
  );

describe('the lines of a withdrawal', () => {
  it.each([
    ['F01', 500, false, ['S101 F01 DISPO 500 16.6666']],
    ['F01', 1300, false, ['S101 F01 DISPO 1000 33.33333', 'S101 F01 INDISPO 300 10']],
    ['F01', 600, true, ['S101 F01 INDISPO 600 20']],
    ['pilote-S102', 1000, false, ['S102 F03 INDISPO 666.67 22.2223', 'S102 F04 DISPO 333.33 11.1109']],
    ['pilote-S102', 1500, true, ['S102 F03 INDISPO 1500 50']],
  ])('take from %s %d €, available savings left out: %s', (key, montant, excludeDispo, expected) => {
    const lines = instructionsRachat({
      ...SAISIE,
      choix: 'PARTIEL',
      formByDispositif: { PEG: { S101: { [key]: { checked: true, montant } } } },
      switchDispositif: { PEG: excludeDispo },
    });
    expect(told(lines)).toEqual(expected);
  });

  it('sell each fund once when everything is withdrawn', () => {
    expect(told(instructionsRachat({ ...SAISIE, choix: 'TOTAL' }))).toEqual([
      'S101 F01 TOTAL 4000 133.33333',
      'S102 F03 TOTAL 2000 66.66667',
      'S102 F04 TOTAL 1000 33.33333',
    ]);
  });

  it('keep both kinds apart under a threshold, which holds for its fund alone', () => {
    const seuils = [{ idDispositif: 'S101', idFonds: 'F01', seuil: 36.5, instrument: { id: 'I1' } }];
    const lines = instructionsRachat({ ...SAISIE, choix: 'TOTAL', seuils: seuils as SeuilFonds[] });
    expect(lines.map(one => [one.idFonds, one.avoirs, one.seuil, one.idInstrumentDeclenchement])).toEqual([
      ['F01', 'DISPO', 36.5, 'I1'],
      ['F01', 'INDISPO', 36.5, 'I1'],
      ['F03', 'INDISPO', undefined, undefined],
      ['F04', 'DISPO', undefined, undefined],
    ]);
  });

  it('offer a managed sub-plan once: under its free one, else alone', () => {
    const keys = (positions: PositionEligible[]) =>
      sectionsOf(positions).map(({ lignes }) => lignes.map(({ key }) => key));
    expect(keys([FREE, MANAGED])).toEqual([['pilote-S102', 'F01']]);
    expect(keys([MANAGED])).toEqual([['pilote-S102']]);
  });

  it('refuse an amount that sells no ten-thousandth of a unit', () => {
    const dear = { ...fond('F09', 5000, 0), nbPartsDispo: 1 };
    expect([0, 0.01, 1].map(montant => controlMinValueFond(montant, dear))).toEqual([
      'noValue',
      'montantFaible',
      null,
    ]);
  });
});

describe('the order', () => {
  const orderOf = (avoirs: string, toNotaire: boolean) =>
    ordreOf(
      { type: 'PARTIEL', instructions: [{ avoirs } as InstructionRachat] },
      { lotUpload: 'LOT-1', flagAttestationSimplifiee: true },
      toNotaire,
    );

  it('carries proofs only for what is released early', () => {
    expect(orderOf('DISPO', false)).not.toHaveProperty('idLotUpload');
    expect(orderOf('INDISPO', true)).toMatchObject({
      idLotUpload: 'LOT-1',
      flagAttestationSimplifiee: true,
      flagReglementTiers: true,
      flagBlocageDispo: true,
    });
  });
});
