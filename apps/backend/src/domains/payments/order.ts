/*
 * Holds the checks and the recording that payments have in common, whatever plan they go to. A
 * caller reads a body with ORDER, turns it into lines with linesOf, runs checkPayer and any
 * further checks, and builds a PaymentOrder from the result. record then stores it as an operation
 * or, when a period is given, as a schedule. The checks throw a Refusal and write nothing, so they
 * have to come before record, which does not repeat them.
 */
import { type Periodicite, PERIODICITES, type VersementEnregistre } from '@zuv/models';
import { z } from 'zod';
import { send } from '../../access/messages';
import { Refusal } from '../../http/refusal';
import type { SaverCall } from '../../http/routes';
import { euros, percent } from '../../http/schemas';
import { addEvent } from '../../records/journal';
import { ordersOf, recordOperation } from '../../records/operations';
import { amountsOf } from '../../records/operations/amounts';
import { parameterOf } from '../../records/parameters';
import { closeRequest, openRequest, requests } from '../../records/requests';
import { addSchedule } from '../../records/schedules';
import { hasProofs } from '../../records/uploads';
import { COMPANIES } from '../../savers/companies';
import { closedFund, fundSheet, isFundId } from '../../savers/funds';
import { matchingOf } from '../../savers/matching';
import { cents, cut, inEuros, total } from '../../savers/money';
import { fee, type Line, type Order, sumOf } from '../../savers/orders';
import { personOf } from '../../savers/people';
import { type CompanyId, type SubPlan, takesPayments } from '../../savers/plans';
import { fundsIn, portfolioOf } from '../../savers/portfolio';
import { insurersCheck } from './terms';

/** What a saver may pay in within a year, unless he is said to have less left. */
const YEARLY = 100_000;

/**
 * Shared with the simulation of matching, so a simulated payment is read in the same form as a
 * real one.
 */
export const INSTRUCTIONS = z.array(
  z.object({ idDispositif: z.string(), idFonds: z.string(), valeur: euros }),
);

/**
 * Left out, repartitions becomes an empty list, so callers can go through it without testing for
 * undefined.
 */
export const ORDER = z.object({
  montantVersement: euros,
  modeReglement: z.enum(['PRELEV', 'CHQIN', 'CBQIN']),
  instructions: INSTRUCTIONS,
  periodicite: z.enum(PERIODICITES).optional(),
  jourPrelevement: z.number().optional(),
  idLotUpload: z.string().optional(),
  idLotUploadLcbft: z.string().optional(),
  repartitions: z
    .array(
      z.object({
        numContrat: z.string(),
        investissementAHorizon: z.object({ pourcentage: percent }).optional(),
        investissementsLibres: z.array(z.object({ idFonds: z.string(), pourcentage: percent })),
      }),
    )
    .default([]),
});
export type Body = z.infer<typeof ORDER>;

/** A payment that has passed its checks. */
export interface PaymentOrder {
  body: Body;
  /** As the saver pays them, and what their fees leave. */
  gross: Line[];
  buys: Line[];
  fees: NonNullable<Order['fees']>;
  /** Unless given: the saver's debit account. */
  iban?: string;
  /**
   * Handed on to the recorded operation; a schedule does not use it.
   */
  onPay?: Order['onPay'];
}

/**
 * The return type never lets it stand where a value is expected, as after ?? or in a return,
 * without widening the caller's type.
 */
export const refuse = (message: string): never => {
  throw new Refusal(422, message);
};

/** The lines of an order, each in an open fund of one of the saver's open sub-plans, all of one company. */
export function linesOf(call: SaverCall, { instructions, montantVersement }: Body): Line[] {
  // Comes first, so that the later steps can count on at least one line and on an amount other
  // than zero.
  if (!instructions.length || !montantVersement)
    refuse('Un versement porte sur un montant et sur un fonds au moins.');
  const lines = instructions.map(({ idDispositif, idFonds: fund, valeur: amount }): Line => {
    // Looked up among the saver's positions, so a sub-plan that his company merely offers is
    // refused like an unknown one.
    const part = portfolioOf(call).positions.find(one => one.part.id === idDispositif)?.part;
    if (!part || !takesPayments(part)) return refuse('Ce plan n’est pas ouvert aux versements.');
    // The fund must be known, belong to this sub-plan for this saver, and be open to voluntary
    // payments today. The order matters: isFundId narrows the type that the two later tests need.
    if (
      !isFundId(fund) ||
      !fundsIn(call, part).includes(fund) ||
      !fundSheet(fund, call.today, '').vvautoriseC
    ) {
      throw closedFund(fund);
    }
    // The minimum holds for each line, not for the payment: two lines of 10 do not meet a minimum
    // of 15. A plan without one still asks for a cent.
    const least = part.plan.minimum ?? 0.01;
    if (amount < least) refuse(`Versez au moins ${inEuros(least)} sur chaque fonds de ce plan.`);
    // A managed sub-plan has no allocation to follow until the saver has chosen a profile, so the
    // payment waits for that choice.
    if (part.managed && !portfolioOf(call).choices.has(part.id))
      refuse('Choisissez d’abord votre profil de gestion pilotée.');
    return { part, fund, amount };
  });
  // checkPayer and the rules of matching work for one company, so lines from two are refused as a
  // whole.
  if (new Set(lines.map(({ part }) => part.plan.company)).size > 1)
    refuse('Un versement concerne une seule entreprise.');
  return lines;
}

/** What every payment must pass, whatever its plans: who pays, how often, by which means, and how much is left. */
export function checkPayer(call: SaverCall, body: Body, company: CompanyId): void {
  const { flagVVEInternet, flagVVPInternet, habilitationEntreprise: rights } = COMPANIES[company];
  const { oppositionIndividu, oppositionVVAutorise, adressePrincipaleDto, login } = call.saver.individu;
  const employer = call.saver.employers.find(one => one.company === company);
  // An address in the United States blocks the payment only at companies that have set this flag.
  const isUsPerson = adressePrincipaleDto?.pays === 'ETATS-UNIS' && rights.flagBlocageDoddFrank;
  // These reasons lie in the saver's situation, not in the order, hence 409 instead of 422. An
  // opposition can be lifted for voluntary payments, and monthsToAccess blocks as long as it is
  // above 0.
  if (
    (oppositionIndividu && !oppositionVVAutorise) ||
    isUsPerson ||
    employer?.monthsToAccess ||
    employer?.expatriate
  ) {
    throw new Refusal(409, 'Vous ne pouvez pas effectuer de versement actuellement.');
  }

  // A company can allow single payments online and not schedules, or the reverse.
  if (!(body.periodicite ? flagVVPInternet : flagVVEInternet))
    refuse('Cette entreprise ne propose pas ce versement en ligne.');
  const offered = { PRELEV: true, CHQIN: rights.flagInternetVVCHEQUE, CBQIN: rights.flagInternetVVCB };
  // A schedule has to be a debit, even where the company accepts cheques or cards for single
  // payments.
  if (!offered[body.modeReglement] || (body.periodicite && body.modeReglement !== 'PRELEV')) {
    refuse('Ce moyen de paiement n’est pas proposé pour ce versement.');
  }

  // Only the saver's own payments ("VV") use up the yearly amount, counted gross; other orders add
  // 0.
  const paid = total(ordersOf(call).map(order => (order.by === 'VV' ? amountsOf(order).gross : 0)));
  // A parameter that is missing, 0 or not a number turns into Infinity, that is, no ceiling.
  const ceiling = Number(parameterOf(call.run, 'PLAFOND_VVIND_WEBSAL_AUTORISE_SAISIE')) || Infinity;
  // The ceiling limits one payment, the other figure what is left of the year. With 5000 allowed,
  // 3500 paid and a ceiling of 2000, the result is 1500.
  const montant = Math.min(cents((personOf(login)?.mayPayIn ?? YEARLY) - paid), ceiling);
  // Paying exactly what is left is accepted. Beyond that, the refusal names the amount still
  // possible, but leaves it out when nothing remains.
  if (body.montantVersement <= montant) return;
  throw new Refusal(
    412,
    'Vous avez atteint votre plafond de versements.',
    montant > 0 ? { message: { montant } } : {},
  );
}

/** The insurer's own check of what goes into one of his contracts. */
export function checkInsured(call: SaverCall, body: Body, amount: number): void {
  // A blocked amount is refused whatever the means of payment; proofs are demanded only for a
  // debit. A cheque that the insurer merely flags therefore passes.
  const { lcbft, blocageVv } = insurersCheck(amount);
  if (blocageVv) refuse('Ce montant ne peut pas être versé en ligne.');
  if (lcbft && body.modeReglement === 'PRELEV') needsProofs(call, body.idLotUploadLcbft);
}

export function needsProofs(call: SaverCall, batch: string | undefined): void {
  if (!hasProofs(call, batch ?? null)) refuse('Ce versement demande des justificatifs.');
}

/** The saver has a debit account that is active, and no mandate for it. */
export function lacksMandate({ saver }: SaverCall): boolean {
  return saver.individu.ibanDto.some(
    ({ flux, statut, mandatDto }) => flux === 'PREL' && statut === 'Actif' && !mandatDto,
  );
}

/** A managed part is paid into as a whole: its amount goes to all its funds alike. */
export function overFunds(line: Line): Line[] {
  const { part, amount } = line;
  // Sub-plans in other modes keep their line. Here each fund weighs 1, so 90 over three funds
  // becomes 30 each, whatever fund the saver named.
  if (part.mode !== 'PILOTE') return [line];
  return spread(
    amount,
    part.funds.map(fund => ({ part, fund, amount: 1 })),
  );
}

/** `amount` over these lines, in proportion to theirs. */
export function spread(amount: number, lines: readonly Line[]): Line[] {
  const amounts = cut(
    amount,
    lines.map(line => line.amount),
  );
  // Shares come back in the order of the lines. Lines whose share is 0 are dropped, so the result
  // can be shorter than the input and must not be matched to it by index.
  return lines.map((line, index) => ({ ...line, amount: amounts[index]! })).filter(line => line.amount > 0);
}

export function feesOf(charge: { nomProduit: string; montantTTC: number } | undefined): PaymentOrder['fees'] {
  // A fee of 0 is treated like no fee, so no empty fee line is recorded.
  return charge?.montantTTC ? [fee(charge.nomProduit, charge.montantTTC)] : [];
}

export function record(call: SaverCall, payment: PaymentOrder): VersementEnregistre {
  // The period alone decides between the two, and both answer in the same shape.
  const { periodicite } = payment.body;
  return periodicite ? schedule(call, payment, periodicite) : operation(call, payment);
}

function operation(
  call: SaverCall,
  { body, gross, buys, fees, iban, onPay }: PaymentOrder,
): VersementEnregistre {
  // Worked out on the gross lines and before the operation is recorded, so fees do not lower the
  // matching and this payment does not count against itself. The result follows the order of
  // gross, which is why it is read by index below.
  const added = matchingOf(call, gross);
  // A cheque comes with a form that the saver has to send, opened as a request; "ART 83" contracts
  // do without it.
  const hasForm = body.modeReglement === 'CHQIN' && !isArt83(gross[0]!.part);
  const form = hasForm
    ? openRequest(call, { versementCheque: { montant: body.montantVersement } })
    : undefined;
  // What is bought is net of fees, while amount stays what the saver pays. Both buys and matching
  // pass through overFunds, so a managed sub-plan is spread the same way in each.
  return recordOperation(call, {
    type: 'SOUS',
    by: 'VV',
    amount: body.montantVersement,
    fees,
    buys: buys.flatMap(overFunds),
    matching: gross
      .map((line, index) => ({ ...line, amount: added[index]! }))
      .filter(line => line.amount > 0)
      .flatMap(overFunds),
    payments: [{ type: body.modeReglement, iban }],
    request: form?.id,
    onPay,
    // The request may have been closed in the meantime, so it is closed only if it is still on the
    // list.
    onCancel: () => {
      if (form && requests(call).includes(form)) closeRequest(call, form);
    },
  });
}

function schedule(
  call: SaverCall,
  { body, gross }: PaymentOrder,
  frequency: Periodicite,
): VersementEnregistre {
  // The gross lines are stored, because no money moves yet and no fee is taken at this point.
  const { idOperation, idEnt, dateProchainInvestissement } = addSchedule(
    call,
    frequency,
    gross,
    body.jourPrelevement,
  );
  addEvent(call, {
    category: 'OPERATION',
    code: 'EVT-IND-VVP-CREATION',
    scheduled: { id: idOperation, nature: 'VVP' },
  });
  const to = call.saver.reachedAt.email;
  const texte = `Votre versement programmé de ${inEuros(sumOf(gross))} est enregistré sous la référence ${idOperation}.`;
  // A saver without an e-mail address gets no message; the schedule and its journal event stand
  // all the same.
  if (to) send(call.run, call.saver, { canal: 'MAIL', to, texte });
  return { idOperation, idEnt, dateProchainInvestissement, statut: 'VALIDE' };
}

export const isArt83 = ({ plan }: SubPlan) => !!plan.art83;
