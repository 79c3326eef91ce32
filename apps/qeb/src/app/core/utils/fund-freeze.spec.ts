import { isFondRecyclage } from './fund-freeze';

// Already the 15th in France.
beforeEach(() => vi.useFakeTimers({ now: new Date('2026-03-14T23:30:00Z') }));
afterEach(() => vi.useRealTimers());

it.each([
  ['GEL_OST', '2026-03-01', '2026-03-15', true],
  ['GEL_OST', '2026-03-15', '2026-03-20', true],
  ['GEL_OST', '2026-03-01', '2026-03-14', false],
  ['GEL_OST', '2026-03-16', '2026-03-20', false],
  ['GEL_OST', '2026-03-01', null, false],
  ['AUTRE', '2026-03-01', '2026-03-20', false],
])(
  'a fund in mode %s from %s to %s is frozen today: %s',
  (modeTraitementII, dateDebutTrtII, dateFinTrtII, frozen) => {
    expect(isFondRecyclage({ modeTraitementII, dateDebutTrtII, dateFinTrtII })).toBe(frozen);
  },
);
