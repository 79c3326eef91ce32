import { TestBed } from '@angular/core/testing';
import { ConfirmOperationEnum, type CredentialOrSMSCode, type Operation, PATHS } from '@zuv/models';
import { splitAmount, sumAmounts, toFixedNumber } from '@zuv/utils';
import fc from 'fast-check';
import { firstValueFrom as answer } from 'rxjs';
import { ArbitrageProviderImpl } from '../app/arbitrage/arbitrage.provider';
import { getSources, toSourceForm } from '../app/arbitrage/choix-source/sources';
import { NewDispositifRequest } from '../app/core/dispositifs/dispositifs.action';
import { DispositifsState } from '../app/core/dispositifs/dispositifs.state';
import { OperationRecorded } from '../app/core/operation/operation-recorded.action';
import { TypeParcoursRachat } from '../app/core/rachat/rachat.model';
import { dispositifChoisi, withSplit } from '../app/core/versement-rachat/dispositif-choisi';
import { VERSEMENT_PROVIDER } from '../app/core/versement-rachat/versement.provider';
import { mapToCartesDashboard } from '../app/dashboard/cartes/cartes-dashboard';
import { sectionsOf } from '../app/rachat/calculs/plans';
import { repartitionOf } from '../app/rachat/calculs/recap';
import { RachatProviderImpl } from '../app/rachat/rachat-provider.impl';
import { Allocation } from '../app/shared/allocation/allocation';
import type { AllocationLine } from '../app/shared/allocation/allocation.model';
import { planLines } from '../app/shared/allocation/plan-lines';
import {
  listInvestissements,
  type PlanShare,
  sumCibles,
  sumSources,
} from '../app/shared/operation-detail/breakdown/breakdown';
import { recapOf } from '../app/versement/versement-recap/recap-plan';
import { localBackEnd } from './local-back-end';
import { saverStore } from './saver-store';

/** Euros by plan code or, where the recap is as exact, by sub-plan. */
type ByPlan = Record<string, number>;

interface Trade {
  id: string;
  sold: ByPlan;
  bought: ByPlan;
}

const DRAWS = fc.sample(
  fc.record({
    kind: fc.constantFrom('payment' as const, 'switch' as const, 'withdrawal' as const),
    euros: fc.integer({ min: 100_000, max: 300_000 }).map(cents => cents / 100),
    weights: fc.array(fc.integer({ min: 1, max: 4 }), { minLength: 3, maxLength: 3 }),
    inPercent: fc.boolean(),
    pick: fc.nat(),
  }),
  { seed: 9, numRuns: 50 },
);
type Draw = (typeof DRAWS)[number];

const codeOf = ({ codeDispositifMetier }: { codeDispositifMetier: string }) => codeDispositifMetier;

/** A twentieth to a seventh of it. */
const someOf = (held: number, { euros }: Draw) => toFixedNumber((held * euros) / 20_000);

function sumBy<T>(
  all: readonly T[],
  codeOf: (one: T) => string,
  amountOf: (one: T) => number | null,
): ByPlan {
  const codes = [...new Set(all.map(codeOf))];
  return Object.fromEntries(
    codes.map(code => [code, sumAmounts(all.map(one => (codeOf(one) === code ? amountOf(one) : 0)))]),
  );
}

/** As a saver fills a form in: the first lines, then what is left. */
function split<L extends AllocationLine>(all: readonly L[], total: number, { weights, inPercent }: Draw) {
  const lines = all.filter(line => !line.needsProfil).slice(0, weights.length);
  const form = TestBed.runInInjectionContext(
    () => new Allocation({ total: () => total, lines: () => lines }),
  );
  form.setUnit(inPercent ? 'pourcentage' : 'euros');
  const entries = splitAmount(form.limit(), weights.slice(0, lines.length));
  lines.slice(1).forEach((line, place) => form.set(line, entries[place + 1]!));
  form.addRest(lines[0]!);
  return form.shares();
}

describe('money', () => {
  const backEnd = localBackEnd();

  it('is the same to the cent on the recap, in the journal, in the plans and on the home page', async () => {
    await backEnd.turn({ today: '2026-03-14' });
    const { store, dispatch } = await saverStore(backEnd);
    const create = <T>(make: () => T) => TestBed.runInInjectionContext(make);
    const versement = TestBed.inject(VERSEMENT_PROVIDER);
    const arbitrage = create(() => new ArbitrageProviderImpl());
    const rachat = create(() => new RachatProviderImpl());
    const linesOf = create(planLines);
    await answer(versement.load());

    async function credential(): Promise<CredentialOrSMSCode> {
      const { VERSEMENT, ARBITRAGE, REMBOURSEMENT } = ConfirmOperationEnum;
      const body = { canal: 'WEBSAL', listOperations: [VERSEMENT, ARBITRAGE, REMBOURSEMENT] };
      const { idEvenement } = (await backEnd.ask('POST', PATHS.confirmOperation, body)) as {
        idEvenement: string;
      };
      return { numeroOperation: 1, securityType: 'sms', code: '111111', codeVerify: idEvenement };
    }

    /** The savings plan and the retirement plan, for all the matching that there is. */
    async function pay(draw: Draw): Promise<Trade> {
      versement.addTypeChoice('abondement');
      const plans = versement.getDispositifs('abondement');
      const amounts = splitAmount(draw.euros, draw.weights.slice(0, plans.length));
      const chosen = [];
      for (const [place, montant] of amounts.entries()) {
        const devis = await answer(versement.getDevis(plans[place]!, montant, true));
        const plan = dispositifChoisi(plans[place]!, { montant, deductible: true, devis }, 'unique');
        const instructions = split(linesOf(plan.listDispos), montant, draw).map(({ line, amount }) => ({
          idDispositif: line.idDispositif,
          idFonds: (line.fond ?? line.part.positionsSalarieFondsDto[0]!).idFonds,
          valeur: amount,
        }));
        const matching = await answer(versement.postSimulationAbondement(instructions));
        chosen.push(withSplit(plan, instructions, matching));
      }
      versement.addDisposChoice(chosen);
      versement.addModeReglement('PRELEV');
      const { idOpeInd } = await answer(versement.postVersement(await credential()));
      return {
        id: idOpeInd!,
        sold: {},
        bought: sumBy(chosen, codeOf, plan => recapOf(plan, false).totalInvestit!),
      };
    }

    async function move(draw: Draw): Promise<Trade> {
      const { dispositifsEligibles } = await answer(arbitrage.getAccueil());
      const { plan } = dispositifsEligibles[draw.pick % dispositifsEligibles.length]!;
      arbitrage.setChoix({ choixParcours: 'ES', choixDispositif: plan.idDispositif, choixNaturePoche: '' });
      await answer(arbitrage.getAvoirsEligibles());
      const sources = getSources(arbitrage.planSource!, arbitrage.avoirsEligibles(), []).filter(
        ({ montant }) => montant,
      );
      const source = sources[draw.pick % sources.length]!;
      const montant = someOf(source.montant, draw);
      arbitrage.setSource({ fondsSource: toSourceForm(source, montant), echeances: [] }, undefined);
      const cibles = arbitrage.entries().fondsCibles!;
      const codes = [...new Set(cibles.map(({ codeDispositifMetier }) => codeDispositifMetier))];
      const repartition = splitAmount(montant, draw.weights.slice(0, codes.length)).map((montant, place) => ({
        codeDispositifMetier: codes[place]!,
        montant,
      }));
      arbitrage.setRepartition(repartition);
      for (const { codeDispositifMetier, montant } of repartition) {
        const lines = cibles
          .filter(cible => cible.codeDispositifMetier === codeDispositifMetier)
          .flatMap(({ idDispositif, pilote, fonds }) =>
            pilote ? { idDispositif, label: '' } : fonds.map(fond => ({ idDispositif, fond, label: '' })),
          );
        const lignes = split<AllocationLine>(lines, montant, draw).map(({ line, amount, percent }) => ({
          idDispositif: line.idDispositif,
          idFonds: line.fond?.idFonds ?? null,
          mtEuro: amount,
          mtPourcent: percent,
        }));
        arbitrage.setCible(codeDispositifMetier, { isEuro: !draw.inPercent, lignes });
      }
      const ordre = arbitrage.ordre()!;
      const body = { ...ordre.arbitragePostData, ...(await credential()) };
      const { idOpeInd } = await answer(arbitrage.postArbitragesEtendus(body));
      return {
        id: idOpeInd,
        sold: { [source.idDispositif]: ordre.montant },
        bought: sumBy(
          ordre.cibles.flatMap(({ lignes }) => lignes),
          ({ idDispositif }) => idDispositif,
          ({ mtEuro }) => mtEuro,
        ),
      };
    }

    async function withdraw(draw: Draw): Promise<Trade> {
      rachat.setParcours(TypeParcoursRachat.DISPO);
      await answer(rachat.getPositionsEligibles());
      const all = sectionsOf(rachat.positions()).flatMap(({ position, lignes }) =>
        lignes.map(ligne => ({ position, ligne })),
      );
      const { position, ligne } = all[draw.pick % all.length]!;
      const montant = someOf(ligne.mtBrutDispo, draw);
      const form = { [position.idDispositif]: { [ligne.key]: { checked: true, montant } } };
      rachat.setChoixRemboursement('PARTIEL');
      rachat.setDispositifForm(position.codeDispositifMetier, form, false);
      const simulation = (await answer(rachat.getSimulation()))!;
      const plans = repartitionOf(rachat.positions(), rachat.instructions(), simulation);
      const { references } = await answer(rachat.executeRachat(await credential()));
      return {
        id: references[0]!,
        sold: sumBy(plans, codeOf, ({ totalDispositif }) => totalDispositif),
        bought: {},
      };
    }

    async function held() {
      // What is booked behind the application's back is loaded anew.
      await dispatch(new OperationRecorded());
      await dispatch(new NewDispositifRequest(true));
      const parts = store.selectSnapshot(DispositifsState.allDispositifs)!;
      const cartes = mapToCartesDashboard(store.selectSnapshot(DispositifsState.getCartes)!, false);
      return {
        plans: sumBy(parts, codeOf, one =>
          sumAmounts(one.positionsSalarieFondsDto.map(({ mtBrut }) => mtBrut)),
        ),
        home: sumBy(cartes, codeOf, ({ mtBrut }) => mtBrut),
      };
    }

    /** Books an operation, and reads it as the journal shows it. */
    async function book(id: string): Promise<Omit<Trade, 'id'>> {
      const operation = (await backEnd.ask('POST', `/local/operations/${id}`)) as Operation;
      const idOf = ({ plan }: PlanShare) => plan.idDispositif!;
      const totalOf = ({ total }: PlanShare) => total;
      const sums = (shares: readonly PlanShare[]) => ({
        ...sumBy(shares, idOf, totalOf),
        ...sumBy(shares, share => codes.get(idOf(share))!, totalOf),
      });
      const lines = sums(listInvestissements(operation, 'montant'));
      if (operation.type === 'ARB')
        return {
          sold: sums(sumSources(operation, 'montant')),
          bought: sums(sumCibles(operation, 'montant')),
        };
      return operation.type === 'SOUS' ? { sold: {}, bought: lines } : { sold: lines, bought: {} };
    }

    const journeys = { payment: pay, switch: move, withdrawal: withdraw };
    let before = await held();
    const codes = new Map(
      store.selectSnapshot(DispositifsState.allDispositifs)!.map(part => [part.idDispositif, codeOf(part)]),
    );
    for (const draw of DRAWS) {
      const { id, ...recap } = await journeys[draw.kind](draw);
      expect(await book(id), `journal of ${JSON.stringify(draw)}`).toMatchObject(recap);

      const moved = (amounts: ByPlan, code: string) =>
        sumAmounts(
          Object.entries(amounts).map(([key, amount]) => ((codes.get(key) ?? key) === code ? amount : 0)),
        );
      const after = (amounts: ByPlan) =>
        Object.fromEntries(
          Object.entries(amounts).map(([code, amount]) => [
            code,
            sumAmounts([amount, moved(recap.bought, code), -moved(recap.sold, code)]),
          ]),
        );
      const expected = { plans: after(before.plans), home: after(before.home) };
      before = await held();
      expect(before, `holdings after ${JSON.stringify(draw)}`).toEqual(expected);
    }
  }, 60_000);
});
