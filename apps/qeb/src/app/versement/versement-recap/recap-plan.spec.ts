import type { DispositifChoisi } from '../../core/versement-rachat/versement.model';
import { recapOf } from './recap-plan';

/** 25 € and 305 € in two funds, for a fee of 1,50 €. */
const plan = (more: Partial<DispositifChoisi>) =>
  ({
    montantSaisi: 330,
    montantFrais: 1.5,
    listDispos: [{ positionsSalarieFondsDto: [25, 305].map(montantSupport => ({ montantSupport })) }],
    ...more,
  }) as DispositifChoisi;

it.each([
  ['with its matching', { mtAbondementNet: 270.9 }, false, 599.4],
  ['without it, each time that a schedule pays', { mtAbondementNet: 270.9 }, true, 328.5],
  ['as nothing while it is unknown', { isAbondementInconnu: true }, false, undefined],
])('tells what is invested %s', (_, more, isProgramme, invested) => {
  expect(recapOf(plan(more), isProgramme).totalInvestit).toBe(invested);
});

it('cuts the fee so that its shares make it', () => {
  expect(recapOf(plan({}), false).rows.map(({ frais }) => frais)).toEqual([0.11, 1.39]);
});
