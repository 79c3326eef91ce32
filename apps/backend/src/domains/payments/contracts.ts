/*
 * Serves payments into contracts that an insurer keeps: the terms and fee shown beforehand, the
 * mandate for a new account, the payment itself and its proofs. Each contract route settles first
 * which sub-plan is meant, through partOf, or checks the contract with contractParts. A payment
 * runs through read, which turns the body into a checked order, and order.record then stores it. A
 * new account takes two steps: perMandat puts it among the signed accounts, and a later payment
 * with flagSignature takes it from there.
 */
import {
  type FraisVersement,
  type InitVersement,
  VERSEMENT_PATHS,
  type VersementEnregistre,
} from '@zuv/models';
import { z } from 'zod';
import { found, Refusal } from '../../http/refusal';
import type { Routes, SaverCall } from '../../http/routes';
import { isBankAccount } from '../../records/bank-accounts';
import { authorised, operationsFor } from '../../records/operations';
import { parameterOf } from '../../records/parameters';
import { schedules } from '../../records/schedules';
import { fundSheet } from '../../savers/funds';
import { cents } from '../../savers/money';
import { type Line, sumOf } from '../../savers/orders';
import type { Plan, SubPlan } from '../../savers/plans';
import { contractParts } from '../../savers/portfolio';
import { proofFiles } from '../uploads';
import { affiliationsOf } from './affiliations';
import * as order from './order';
import { contractMandate, feeOf, insurersCheck, mandateOf, mandates, termsOf } from './terms';

type ContractCall = SaverCall & { params: { idContrat: string; numAffilie: string } };

/** The sub-plan of the saver's contract that voluntary payments go to. */
function partOf(call: ContractCall): SubPlan {
  const parts = contractParts(call, call.params.idContrat, call.params.numAffilie).map(({ part }) => part);
  // A compulsory pocket ("CO") is taken only when the contract has nothing else. The assertion
  // relies on contractParts to refuse a contract that the saver does not have, not to return an
  // empty list.
  return parts.find(({ pocket }) => pocket !== 'CO') ?? parts[0]!;
}

/** Payments into the contracts that an insurer keeps. */
export function contractPayments(routes: Routes): void {
  routes.get(VERSEMENT_PATHS.affiliations, affiliationsOf);
  routes.get(VERSEMENT_PATHS.perInit, init);

  routes.get(VERSEMENT_PATHS.perFrais, (call): FraisVersement => {
    const part = partOf(call);
    const amount = call.query.amount('montantBrut');
    // No fee counts as 0, so the net amount is then the gross one. With a fee of 30 on 1000, the
    // net is 970.
    const fee = feeOf(part, amount)?.montantTTC ?? 0;
    return {
      montantFraisVersement: fee,
      tauxFraisVersement: termsOf(part).feeRate,
      montantNetVersement: cents(amount - fee),
    };
  });

  routes.post(VERSEMENT_PATHS.lcbft, call => {
    // Called for its refusal alone: the result is dropped, but a contract that is not the saver's
    // stops here, before the insurer's check answers.
    contractParts(call, call.body.text('idContrat'), call.body.text('numAffilie'));
    return insurersCheck(call.body.amount('montantVersementActuel'));
  });

  routes.post(VERSEMENT_PATHS.perMandat, call => {
    const { plan } = partOf(call);
    const account = authorised(call, 'MAJ_COORD_BANCAIRE', () => readAccount(call));
    // Reached only when authorised has returned, so a wrong code leaves no account behind that a
    // payment could debit. A second account for the same plan replaces the first.
    mandates(call).signed.set(plan.code, account);
  });

  routes.post(VERSEMENT_PATHS.perVersement, (call): { message: VersementEnregistre } => {
    const { plan } = partOf(call);
    const { account, ...payment } = authorised(call, 'VERSEMENT', () => read(call));
    // There is an account only for a debit with flagSignature. Its signed entry is used up, so the
    // next new account has to be confirmed again, and the contract's mandate now waits under
    // "ATT".
    if (account) {
      mandates(call).signed.delete(plan.code);
      mandates(call).given.set(plan.code, contractMandate(plan, account, 'ATT', call.today));
    }
    // A schedule comes back without idOpeInd, so its idOperation serves as the reference in the
    // answer.
    const { idOpeInd, idOperation, statut, idEnt, dateProchainInvestissement } = order.record(call, payment);
    return {
      message: {
        ...call.params,
        referenceOperation: idOpeInd ?? idOperation,
        typeReferenceOperation: 'VRS',
        codeStatut: statut,
        idEnt,
        dateProchainInvestissement,
      },
    };
  });

  routes.post(VERSEMENT_PATHS.perRib, async call => {
    call.needs('individuOperation.valider');
    partOf(call);
    // Proofs can belong to a single payment or to a schedule, and the two keep their references
    // under different names. The reference must be among the saver's own before any file is taken
    // in.
    const references = [
      ...operationsFor(call).map(one => one.idOpeInd),
      ...schedules(call).map(one => one.idOperation),
    ];
    found(references.find(reference => reference === call.params.referenceOperation));
    await proofFiles(call);
  });
}

export function readAccount({ body }: SaverCall): { iban: string; bic: string } {
  // Blanks go and letters become capitals before the check, so "fr76 9999" is read as "FR769999".
  // A missing part falls back to an empty string.
  const [iban = '', bic = ''] = ['iban', 'bic'].map(name => body.text(name).replace(/\s/g, '').toUpperCase());
  if (!isBankAccount(iban, bic)) throw new Refusal(406, 'Cet IBAN ou ce BIC n’est pas valide.');
  return { iban, bic };
}

/** The contract takes this kind of payment, on this day. */
export function checkTerms(part: SubPlan, { periodicite, jourPrelevement }: order.Body): void {
  const { debitDays, refusesPayments, refusesSchedules } = termsOf(part);
  if (refusesPayments) order.refuse('Ce contrat n’accepte pas de versement.');
  if (periodicite && refusesSchedules) order.refuse('Ce contrat n’accepte pas les versements programmés.');
  // A schedule that names no day is looked up as day 0, and so is refused unless the contract
  // offers 0. A single payment skips this test.
  if (periodicite && !debitDays.includes(jourPrelevement ?? 0))
    order.refuse('Ce jour de prélèvement n’est pas proposé.');
}

/** The IBAN of the contract's mandate. One that is not active serves unless the saver's own is unsigned too. */
export function debitedAccount(call: SaverCall, plan: Plan): string {
  const { iban, codeStatutMandat } = mandateOf(call, plan);
  if (!iban || (codeStatutMandat !== 'ACT' && order.lacksMandate(call)))
    order.refuse('Un prélèvement demande un compte et un mandat signé.');
  return iban;
}

const DEDUCTION = z.object({ deductible: z.enum(['O', 'N']) });
const CONTRACT_ORDER = order.ORDER.extend({
  ...DEDUCTION.shape,
  statutRib: z.enum(['NOUVEAU', 'EXISTANT']),
  flagSignature: z.boolean(),
});

function init(call: ContractCall): InitVersement {
  // The value is not used; reading it turns away a request whose "deductible" is neither "O" nor
  // "N".
  call.query.read(DEDUCTION);
  const part = partOf(call);
  const { supports, debitDays, refusesPayments, refusesSchedules } = termsOf(part);
  return {
    mandat: mandateOf(call, part.plan),
    compteReflet: `CR-${part.plan.code}`,
    listeTypeVersement: {
      typeVersements: [
        { codeTypeVersement: 'VVL', autorisationTypeVersement: refusesPayments ? 'N' : 'O' },
        refusesPayments || refusesSchedules
          ? { codeTypeVersement: 'VVP', autorisationTypeVersement: 'N', codeMotifRejet: 'NON_PREVU' }
          : { codeTypeVersement: 'VVP', autorisationTypeVersement: 'O' },
      ],
    },
    jourPrelevements: { jourPrelevements: [...debitDays] },
    supports: supports.map(([idFonds, pourcentageSupport]) => {
      const { libelleFonds, SRRI } = fundSheet(idFonds, call.today, '');
      return { idFonds, libelleFonds, risque: SRRI, pourcentageSupport };
    }),
  };
}

/** The contract keeps it in the same sub-plan; what is declared to the tax office goes by the pocket of the line. */
const notDeducted = (line: Line): Line => ({ ...line, part: { ...line.part, pocket: 'VVNDF' } });

/** The instructions of an "ART 83" payment are net of its fee. */
function read(call: ContractCall) {
  const part = partOf(call);
  const { plan } = part;
  const body = call.body.read(CONTRACT_ORDER);
  const lines = order.linesOf(call, body);
  // With "N" the lines move to the pocket VVNDF, while plan and fund stay as they were. The plan
  // check below therefore still holds for them.
  const buys = body.deductible === 'N' ? lines.map(notDeducted) : lines;
  // Two conditions open the contract to payments: an "ART 83" plan and the run's parameter set to
  // "Y". Beyond that, each line must lie in this very plan, since linesOf accepts any open plan
  // the saver holds.
  const isOpen = order.isArt83(part) && parameterOf(call.run, 'ACTIVATION_VERSEMENT_PER') === 'Y';
  if (!isOpen || buys.some(line => line.part.plan.code !== plan.code))
    order.refuse('Ce plan ne reçoit pas ce type de versement.');
  checkTerms(part, body);

  const charge = feeOf(part, body.montantVersement);
  // With 1000 paid and a fee of 30, the lines must make exactly 970; lines that add up to 1000 are
  // refused. Both sides are rounded to cents, so that floating-point remainders do not fail a
  // correct order.
  if (sumOf(buys) !== cents(body.montantVersement - (charge?.montantTTC ?? 0))) {
    order.refuse('La répartition ne correspond pas au montant investi.');
  }
  order.checkPayer(call, body, plan.company);
  // The insurer looks at the full amount, fee included, not at the net lines.
  order.checkInsured(call, body, body.montantVersement);

  // The gross lines are worked back from the net ones: a single line of 970 in a payment of 1000
  // becomes a gross line of 1000, and several lines share the fee in proportion.
  const payment = {
    body,
    buys,
    gross: order.spread(body.montantVersement, buys),
    fees: order.feesOf(charge),
  };
  // A cheque or card needs no IBAN, and the undefined account tells the route to leave the
  // mandates alone.
  if (body.modeReglement !== 'PRELEV') return { ...payment, account: undefined };
  if (body.flagSignature) {
    // Only an account confirmed earlier through perMandat is accepted here; the payment's own body
    // cannot bring one in.
    const account =
      mandates(call).signed.get(plan.code) ?? order.refuse('Ce nouveau compte n’a pas été confirmé.');
    return { ...payment, iban: account.iban, account };
  }
  return { ...payment, iban: debitedAccount(call, plan), account: undefined };
}
