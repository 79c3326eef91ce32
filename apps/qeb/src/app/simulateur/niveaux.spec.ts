import { Abonnement } from '@zuv/models';
import { canActivateAbonnement } from './niveaux';

describe('level 2 may be paid for', () => {
  const NOW = Date.parse('2026-03-14T10:00:00+01:00');

  it('by who never had it, whoever pays', () => {
    expect(canActivateAbonnement(undefined, 'ENTREPRISE', NOW)).toBe(true);
  });

  it.each([
    ['DESABONNE', false, '2026-03-13', 'SALARIE', true],
    ['DESABONNE', false, '2026-03-15', 'SALARIE', false],
    ['DESABONNE', false, 'unreadable', 'SALARIE', false],
    ['DESABONNE', false, '2026-03-13', 'ENTREPRISE', false],
    ['REJETE', false, '2026-03-15', 'SALARIE', true],
    ['REJETE', true, '2026-03-13', 'SALARIE', false],
    ['ABONNE', false, '2026-03-13', 'SALARIE', false],
  ])(
    'again: %s, authorised %s, until %s, paid by %s: %s',
    (libelleStatut, statut, dateFinPeriode, payer, may) => {
      const held = {
        nomProduit: Abonnement.NIVEAU_2,
        libelleStatut,
        statut,
        dateFinPeriode,
        prestation: { montantAbonnement: 29 },
      };
      expect(canActivateAbonnement(held, payer, NOW)).toBe(may);
    },
  );
});
