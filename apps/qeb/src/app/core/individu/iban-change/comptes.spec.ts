/*
 * Checks the rules on bank accounts with plain records and no Angular set-up: which account is in
 * force, when the transfer account may be copied for debits, when both may change together and
 * when a debit is possible.
 */
import { type Iban, IbanFlux } from '@zuv/models';
import type { DemandeObj, DemandesByKind } from '../../demandes-service/demandes-service.model';
import { accountOf, copyFrom, isDebitUsable, isGeneralizationAllowed } from './comptes';

/**
 * An active account unless `more` says otherwise: it is spread last and so overrides the defaults.
 */
const account = (flux: string, iban: string, more?: Partial<Iban>) =>
  ({ flux, iban, codeBic: 'BIC', statut: 'Actif', ...more }) as Iban;
const inState = (state: number) => ({ state }) as DemandeObj;
/**
 * Shared by the cases and compared with `toBe` below, so `accountOf` has to return the record
 * itself and not a copy.
 */
const TRANSFER = account('VIR', 'FR1');

describe('bank accounts', () => {
  it('are those in force, also behind one that is closed', () => {
    const ibanDto = [account('VIR', 'FR0', { statut: 'Clos' }), account('PREL', 'FR2'), TRANSFER];
    expect(accountOf({ ibanDto }, IbanFlux.VIR)).toBe(TRANSFER);
  });

  // The copy goes from transfer to debit: FR1 is offered as `PREL` beside a debit account FR2, but
  // not when the debit account is FR1 already. A request about either account withholds it.
  it.each<[string, Iban[], DemandesByKind, boolean]>([
    ['no debit account', [TRANSFER], {}, true],
    ['another debit account', [TRANSFER, account('PREL', 'FR2')], {}, true],
    ['the same debit account', [TRANSFER, account('PREL', 'FR1')], {}, false],
    ['no transfer account', [account('PREL', 'FR2')], {}, false],
    ['a request about the source', [TRANSFER], { ibanVirement: inState(3) }, false],
    ['a request about the target', [TRANSFER], { ibanPrelevement: inState(1) }, false],
  ])('offer a copy of the transfer account, or don’t, with %s', (_, ibanDto, demandes, isOffered) => {
    expect(copyFrom(IbanFlux.VIR, { ibanDto }, demandes)).toEqual(
      isOffered ? { iban: 'FR1', bic: 'BIC', type: 'PREL', isGeneralized: false } : undefined,
    );
  });

  // Only state 2 forbids the joint change. State 1 allows it, though the table above shows that it
  // withholds a copy.
  it('are changed together unless the back office is treating either', () => {
    const allowed = [1, 2, 3].map(state => isGeneralizationAllowed({ ibanPrelevement: inState(state) }));
    expect(allowed).toEqual([true, false, true]);
  });

  // An active debit account needs its mandate: FR2 alone is refused, and accepted with one in
  // `ACT`. The inactive one is expected to pass without any.
  it.each([
    [[TRANSFER], false],
    [[account('PREL', 'FR2')], false],
    [[account('PREL', 'FR2', { mandatDto: { id: 'M-1', codeStatutMandat: 'ACT' } })], true],
    [[account('PREL', 'FR2', { statut: 'Inactif' })], true],
  ])('%j can be debited: %s', (ibanDto, isUsable) => {
    expect(isDebitUsable({ ibanDto })).toBe(isUsable);
  });
});
