import { toDayRows } from './creneaux';

const offer = (dateRdv: string, numCreneau: number, nbRdvPris = 4) => ({
  dateRdv,
  numCreneau,
  nbRdvPossible: 5,
  nbRdvPris,
});

describe('the days of a call-back', () => {
  it.each([
    [
      'pairs half-days by day, whatever their order',
      [offer('2026-03-16', 0), offer('2026-03-17', 0), offer('2026-03-17', 1, 5), offer('2026-03-16', 1)],
      null,
      ['2026-03-16 free free', '2026-03-17 free unavailable'],
    ],
    [
      'keeps a day that lacks its morning, and drops what is no half-day',
      [offer('2026-03-16', 1), offer('2026-03-17', 0), offer('2026-03-18', 2)],
      null,
      ['2026-03-16 unavailable free', '2026-03-17 free unavailable'],
    ],
    [
      'does not offer the booked slot again; a moment counts for its French day',
      [offer('2026-03-15T23:00:00Z', 0), offer('2026-03-16', 1)],
      { jour: '2026-03-16', numCreneau: 0 },
      ['2026-03-16 booked free'],
    ],
  ])('%s', (_, offers, booked, expected) => {
    const rows = toDayRows(offers, booked);
    expect(rows.map(({ jour, cells }) => [jour, ...cells.map(({ state }) => state)].join(' '))).toEqual(
      expected,
    );
  });
});
