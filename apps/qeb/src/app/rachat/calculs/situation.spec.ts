import type { BaseJuridique, InstructionEnCours, Operation, PositionDispositif } from '@zuv/models';
import { casParMotif, getMontantNonEligible, infosExceptionnelOf, typesEpargneOf } from './situation';

describe('the situation of a saver', () => {
  it('offers the kinds of savings of which a company holds something unavailable', () => {
    const plans = [
      { idEntreprise: 'A', mtBrut: 100, mtBrutDispo: 100 },
      { idEntreprise: 'A', mtBrut: 100, mtBrutDispo: 0, idContratPER: 'C1' },
      { idEntreprise: 'B', mtBrut: 100, mtBrutDispo: 40 },
      { idEntreprise: 'B', mtBrut: 100, mtBrutDispo: 0, idContratPER: 'C2', typeDispositif: 'ART39' },
    ] as PositionDispositif[];
    expect(['A', 'B', ''].map(id => typesEpargneOf(plans, id))).toEqual([['RC'], ['ES'], ['ES', 'RC']]);
  });

  it('offers no case without a main motive', () => {
    const cases = [{ codeMotifPrincWebZuv: null }, { codeMotifPrincWebZuv: 'AUTRES' }] as BaseJuridique[];
    expect(Object.keys(casParMotif(cases, 'ES'))).toEqual(['AUTRES']);
  });

  it('counts booked exceptional releases at their net amount, the others at their estimate', () => {
    const codeMotifDeblocage = 'DEX_DEBLOCAGE-EXCEPT-2022';
    const operations = [
      { codeMotifDeblocage, statut: 'CPTA', montantNet: 3000, montantNetEstime: 2900 },
      { codeMotifDeblocage, statut: 'EN_COURS', montantNet: 0, montantNetEstime: 2500.1 },
      { codeMotifDeblocage: 'MARIAGE_PACS', statut: 'CPTA', montantNet: 800 },
    ] as Operation[];
    expect(infosExceptionnelOf(operations, false).montantTotalNetRestant).toBe(4499.9);
  });

  it('values units that are being sold, and those of a position that is gone at nothing', () => {
    const positionsSalarieFondsDto = [
      { idFonds: 'F01', nbParts: 4, mtBrut: 100 },
      { idFonds: 'F02', nbParts: 0, mtBrut: 0 },
    ];
    const sales = ['F01', 'F02', 'F03'].map(idFonds => ({ idDispositif: 'S1', idFonds, nombreDeParts: 1 }));
    const plans = [{ idDispositif: 'S1', positionsSalarieFondsDto }] as PositionDispositif[];
    expect(getMontantNonEligible(sales as InstructionEnCours[], plans)).toBe(25);
  });
});
