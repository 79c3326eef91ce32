import type { Operation, SimulationRachat } from '@zuv/models';
import { calculDelaiDate, donneeTimelineOf, montantsOf } from './recap';

const operation = (typeAvoirs: string, montantNet: number, type = 'VIROUT') =>
  ({
    typeAvoirs,
    montantNet,
    frais: [{ nomProduit: 'PS', montantTTC: 0.1 }],
    reglements: [{ type, montant: montantNet, nomBeneficiaire: 'Ardel', prenomBeneficiaire: 'Ardel' }],
    instructions: [{ idFonds: 'F01', nomFonds: 'Actions', nombreDeParts: 1000, derniereVl: 30 }],
  }) as Operation;

const ORDINARY = { isExceptionnel: false, seuilRetention: 0, hasPieces: false };

describe('what a simulation tells', () => {
  it('gives a notary only what is released early and is not paid by the company', () => {
    const operations = [
      operation('DISPO', 100),
      operation('INDISPO', 200),
      operation('INDISPO', 50, 'ENTPAY'),
    ];
    const simulation = { montantNet: 350, operationsIndividuellesDto: operations } as SimulationRachat;
    expect(montantsOf(simulation, true)).toMatchObject({
      mtDispo: 100,
      mtIndispo: 250,
      frais: [{ montantTTC: 0.3 }],
      destinations: [
        { type: 'VIROUT', montant: 100, nomBeneficiaire: 'Ardel' },
        { type: 'NOTAIRE', montant: 200 },
        { type: 'ENTPAY', montant: 50 },
      ],
    });
  });

  it('tells an operation whose payments and fees are not worked out yet', () => {
    const bare = { ...operation('DISPO', 100), reglements: null, frais: null } as unknown as Operation;
    const simulation = { montantNet: 100, operationsIndividuellesDto: [bare] } as SimulationRachat;
    expect(montantsOf(simulation, false)).toMatchObject({ mtDispo: 100, frais: [], destinations: [] });
    expect(donneeTimelineOf(bare, [], ORDINARY)).toMatchObject({
      isFullEntPay: false,
      containsEntPay: false,
    });
  });

  it.each([
    ['DISPO', 30_000, true],
    ['DISPO', 30_000.01, false],
    ['DISPO', 0, false],
    ['INDISPO', 30_000, false],
  ])('holds 30 000 € of %s savings under a retention threshold of %d: %s', (avoirs, seuilRetention, held) => {
    const entry = donneeTimelineOf(operation(avoirs, 29_000), [], { ...ORDINARY, seuilRetention });
    expect(entry.hasAlerteSeuilRachat).toBe(held);
  });

  it.each([
    ['INDISPO', {}, null],
    ['INDISPO', { hasPieces: true }, '2026-03-19'],
    ['INDISPO', { isExceptionnel: true }, '2026-03-19'],
    ['DISPO', {}, '2026-03-19'],
    ['DISPO', { seuilRetention: 1000 }, null],
  ])('dates the payment of %s savings, %j: %s', (avoirs, context, date) => {
    const planned = { ...operation(avoirs, 200), datePrevReglementFCP: '2026-03-19' };
    const entry = donneeTimelineOf(planned, [], { ...ORDINARY, ...context });
    expect(entry.operation.datePrevReglementFCP).toBe(date);
  });

  it.each([
    ['2026-02-14', '2026-08-14'],
    ['2025-10-31', '2026-05-01'],
  ])('ends the six months that follow %s on %s', (event, last) => {
    expect(calculDelaiDate(event, '2025-09-14', '2026-03-14')).toBe(last);
  });
});
