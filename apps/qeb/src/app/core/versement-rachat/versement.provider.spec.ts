/*
 * Runs the payment facade against a local back end, from the choice of a goal to the memory of a
 * card payment. A shared helper signs a saver in, loads his plans and answers the first steps; a
 * second one prices an amount in one plan and gives back the plan as chosen. That plan reaches the
 * store only where a case hands it to the facade, so several cases check plain values and the
 * others check what the facade reads back from its state.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngxs/store';
import { MotifJustificatif } from '@zuv/models';
import { firstValueFrom as answer } from 'rxjs';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import { PANACHAGE_PROVIDER } from '../panachage/panachage.provider';
import {
  convertInitVersement,
  dispositifChoisi,
  instructionsVersement,
  isComplete,
  withSplit,
} from './dispositif-choisi';
import { explodeByCollege } from './dispositifs-ouverts';
import { KeepPaiementCb } from './paiement-cb.action';
import { ceilingRefusal } from './plafonds';
import type { ChoixOperation } from './versement.model';
import { VERSEMENT_PROVIDER } from './versement.provider';

describe('a payment in progress', () => {
  const backEnd = localBackEnd();

  // The order matters: the plans must be loaded before one can be looked up, and the goal comes
  // before the frequency, because a new goal wipes the frequency already given.
  async function paying(goal: ChoixOperation, login?: string) {
    await saverStore(backEnd, login);
    const versement = TestBed.inject(VERSEMENT_PROVIDER);
    await answer(versement.load());
    versement.addTypeChoice(goal);
    versement.addFrequence('E100', 'unique');
    // Follows the amount screen: quote, narrowing to the sub-plans that can be paid into, then the
    // spread over the supports, which leaves any plan but an insurer's as it is. The quote reads
    // the frequency from the store, so it must be set by then.
    const choose = async (code: string, montant: number, deductible = true) => {
      const plan = versement.getDispositifs(goal).find(one => one.codeDispositifMetier === code)!;
      const devis = await answer(versement.getDevis(plan, montant, deductible));
      return answer(versement.nextArt83(dispositifChoisi(plan, { montant, deductible, devis }, 'unique')));
    };
    return { versement, choose };
  }

  // The fee is the sum of the processing fees alone, and it stays beside the gross amount: 500 is
  // still 500 with a fee of 1.5.
  it.each([
    [true, 'VVDF', 1.5],
    [false, 'VVNDF', 0],
  ])('deducted: %s, goes to the pocket %s for a fee of %s €', async (deductible, pocket, fee) => {
    const { choose } = await paying('versement-er');
    const { listDispos, montantFrais, montantSaisi } = await choose('PERCOL', 500, deductible);
    expect(listDispos.map(({ naturePoche }) => naturePoche)).toEqual([pocket]);
    expect([montantSaisi, montantFrais]).toEqual([500, fee]);
  });

  it.each([
    [true, 'VVDF'],
    [false, undefined],
  ])(
    'deducted: %s, goes on in the contract’s own pages for the compartment %s',
    async (deductible, compartment) => {
      await backEnd.turn({ edition: 'jyx' });
      const { choose } = await paying('versement-er', '10000045');
      const plan = await choose('48213045', 1000, deductible);
      // Choosing a plan sets no compartment; this separate step does. Without a code, the facade
      // gives no address for the contract's pages.
      const { codeCompartiment } = await answer(TestBed.inject(PANACHAGE_PROVIDER).withCompartiment(plan));
      expect(codeCompartiment).toBe(compartment);
    },
  );

  // Same saver, contract and deducted amount as the case above that ends in VVDF, so only the
  // parameter can make the difference.
  it('keeps to its own pages where those of the contract are switched off', async () => {
    await backEnd.turn({ edition: 'jyx', parametres: { ACTIVATION_PANACHAGE_VERSEMENT: 'N' } });
    const { choose } = await paying('versement-er', '10000045');
    const panachage = TestBed.inject(PANACHAGE_PROVIDER);
    await answer(panachage.getAffiliations());
    const plan = await answer(panachage.withCompartiment(await choose('48213045', 1000)));
    expect(plan.codeCompartiment).toBeUndefined();
  });

  it('is complete only when its lines add up, and keeps one fund apart in two positions', async () => {
    const { choose } = await paying('versement-es');
    const chosen = await choose('PEG', 0.3);
    const { positionsSalarieFondsDto } = chosen.listDispos[0]!;
    const { idFonds } = positionsSalarieFondsDto[0]!;
    // Every position gets the fund list of the first, so the fund's id alone no longer tells two
    // lines apart: the split has to match on the position too.
    const plan = {
      ...chosen,
      listDispos: chosen.listDispos.map(one => ({ ...one, positionsSalarieFondsDto })),
    };
    // In floating point 0.1 + 0.2 gives 0.30000000000000004, so a strict comparison with 0.3 would
    // call this full split incomplete.
    const lines = [
      { idDispositif: 'S101', idFonds, valeur: 0.1 },
      { idDispositif: 'S102', idFonds, valeur: 0.2 },
    ];
    expect(instructionsVersement(withSplit(plan, lines))).toEqual(expect.arrayContaining(lines));
    expect(isComplete(withSplit(plan, lines))).toBe(true);
    expect(isComplete(withSplit(plan, lines.slice(1)))).toBe(false);
  });

  // Both rows fit a share of 33.33 %: 970 gives 323.30 and 960 gives 319.97, rounded to the cent.
  // The last line is 970 less the two others, so 970 - 639.94 = 330.06 in the second row.
  it.each([
    [970, [323.3, 323.3, 323.4]],
    [960, [319.97, 319.97, 330.06]],
  ])(
    'gives a contract’s supports their shares of the insurer’s %d €, and the last one the rest of 970 €',
    async (montantsNetsFrais, amounts) => {
      const { choose } = await paying('versement-er', '10000030');
      const plan = await choose('48213030', 1000);
      const lines = instructionsVersement(
        convertInitVersement({ ...plan, montantsNetsFrais }, { supports: plan.supports! }),
      );
      expect(lines.map(({ valeur }) => valeur)).toEqual(amounts);
    },
  );

  it('gives each contract its own supports and mandate', async () => {
    const { versement, choose } = await paying('versement-er', '10000031');
    const first = await choose('48213031', 100);
    const second = await choose('48213131', 100);
    expect(second.supports).not.toEqual(first.supports);
    expect(versement.initVersement()?.mandat?.codeStatutMandat).toBe('ATT');
  });

  it('offers a plan once for each of its colleges', async () => {
    const { versement } = await paying('versement-er', '10000034');
    const blocks = explodeByCollege(versement.getDispositifs('versement-er')).filter(
      ({ codeDispositifMetier }) => codeDispositifMetier === 'PERCO2',
    );
    // Also keeps the next check from passing on an empty list, for which `every` is true.
    expect(new Set(blocks.map(({ college }) => college)).size).toBe(2);
    expect(blocks.every(block => block.listDispos.every(({ college }) => college === block.college))).toBe(
      true,
    );
  });

  it('counts proofs for their own threshold alone', async () => {
    const { versement, choose } = await paying('versement-es');
    const isOwed = async (montant: number) => {
      versement.addDisposChoice([await choose('PEG', montant)]);
      return !!versement.motifOrigineFonds && !versement.isUploadValidated(versement.motifOrigineFonds);
    };
    // Each call replaces the chosen plans, so the totals don't add up. The threshold itself
    // already counts: 8000 needs proofs, 7999.99 doesn't.
    expect([await isOwed(7999.99), await isOwed(8000)]).toEqual([false, true]);
    versement.validateUpload(MotifJustificatif.ORIGINE_FONDS, 'LOT-1');
    // The batch is kept under its motive and survives a change of amount. From 30000 the motive is
    // another one, which has no batch yet.
    expect([await isOwed(29999.99), await isOwed(30000)]).toEqual([false, true]);
  });

  // The French thousands are parted by a no-break space, which looks like a plain one in a failed
  // comparison but isn't equal to it.
  it.each([
    ['fr-FR', '1\u00a0500,00'],
    ['en-GB', '1,500.00'],
  ])('tells what may still be paid in as %s writes it', (language, montantMax) => {
    const failure = { error: { code: 412, message: { montant: 1500 } } };
    expect(ceilingRefusal(failure, language)?.interpolation).toEqual({ montantMax });
  });

  it('stays paid until a new goal is chosen, also where Firefox gives an old memory to the page', async () => {
    const { versement } = await paying('versement-er');
    const retour = { paye: '/paye', nonPaye: '/non-paye' };
    versement.keepPaiementCb('CB-2');
    expect(versement.confirmationCb(retour)).toBeUndefined();
    versement.markPaiementCbPaid('CB-2');
    versement.reset();
    // The old entry carries no status. It counts as paid because the lasting storage still names
    // CB-2, which the reset leaves there.
    TestBed.inject(Store).dispatch(new KeepPaiementCb({ reference: 'CB-2', saisie: {} }));
    versement.restorePaiementCb();
    versement.addFrequence('E100', 'unique');
    expect(versement.confirmationCb(retour)).toBe('/paye?reference=CB-2&status=success');
    versement.addTypeChoice('versement-er');
    expect(versement.confirmationCb(retour)).toBeUndefined();
  });

  it('gives up a card payment with another way to pay, also where Firefox gives an old memory to the page', async () => {
    const { versement } = await paying('versement-er');
    const old = new KeepPaiementCb({ reference: 'CB-3', saisie: {} });
    versement.keepPaiementCb('CB-3');
    versement.addModeReglement('PRELEV');
    // Keeping CB-4 lifts the mark of a dropped payment only if that mark names CB-4, so CB-3 stays
    // dropped when its old entry comes back. Handing over CB-3 itself lifts it.
    versement.keepPaiementCb('CB-4'); // in another window
    TestBed.inject(Store).dispatch(old);
    expect(versement.paiementCb).toBeUndefined();
    versement.keepPaiementCb('CB-3');
    expect(versement.paiementCb).toBeDefined();
  });

  it('starts afresh with a new goal', async () => {
    const { versement, choose } = await paying('versement-es');
    versement.addDisposChoice([await choose('PEG', 100)]);
    versement.addModeReglement('CHQIN');
    versement.addTypeChoice('versement-er');
    const { frequenceVersement, dispositifsChoisis, modeReglementVersement } = versement;
    expect([frequenceVersement, dispositifsChoisis, modeReglementVersement]).toEqual([
      undefined,
      [],
      undefined,
    ]);
  });
});
