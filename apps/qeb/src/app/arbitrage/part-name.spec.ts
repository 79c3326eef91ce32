/*
 * Checks when partName gives a sub-plan a name and when it gives an empty text.
 */
import { TestBed } from '@angular/core/testing';
import { provideTexts } from '../../testing/texts';
import { ARBITRAGE_PROVIDER } from './arbitrage.provider';
import { partName } from './part-name';

/**
 * The plan code is the same throughout, so pocket and management alone vary. In the last case each
 * part is alone in its group, which leaves nothing to tell apart.
 */
const part = (idDispositif: string, naturePoche: string, pilote = false) => ({
  ...{ idDispositif, naturePoche, pilote },
  codeDispositifMetier: 'PEG',
});

it.each([
  ['two pockets', [part('S1', 'ES'), part('S2', 'CO')], 'Primes et abondement'],
  ['two parts with one name', [part('S1', 'ES'), part('S2', 'ES')], ''],
  ['a free and a managed part', [part('S1', 'ES'), part('S2', 'CO', true)], ''],
])('a part among %s is called "%s"', (_, list, expected) => {
  // Without a known part there is no college, so names rest on the pocket.
  TestBed.configureTestingModule({
    providers: [provideTexts(), { provide: ARBITRAGE_PROVIDER, useValue: { getPart: () => undefined } }],
  });
  expect(TestBed.runInInjectionContext(partName)('S1', list)).toBe(expected);
});
