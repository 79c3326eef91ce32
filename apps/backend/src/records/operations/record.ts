/*
 * Writes the full record of one operation from a saver and an entry. The amounts are worked out
 * first and passed to the instructions, the payments and the taxed part; the finished instructions
 * and payments then tell whether anything has begun. Common fields come first, and blocks for
 * withdrawals, bonuses, maturities and leave days are spread over them, so the order of the
 * spreads decides which value wins. Whether the entry is booked changes several amounts, dates and
 * payment statuses.
 */
import { AVOIRS_DISPONIBLES, type Operation, type OperationCollective, type Reglement } from '@zuv/models';
import { type Day, workingDayAfter } from '@zuv/utils/days';
import { COMPANIES } from '../../savers/companies';
import { fundName } from '../../savers/funds';
import { cents, rounded } from '../../savers/money';
import {
  isBonus,
  isLeaveDays,
  isManagementFee,
  isWithdrawal,
  type Line,
  netOfLevies,
  type Order,
  sumOf,
} from '../../savers/orders';
import { POCKETS } from '../../savers/plans';
import type { Saver } from '../../savers/saver';
import { type Amounts, amountsOf } from './amounts';
import { byBooking, type Entry, isInProgress } from './entry';
import { instructionsOf, unitsOf } from './lines';

/** The one place where an operation is written out, whether it was seeded, recorded or only simulated. */
export function operationRecord(saver: Saver, entry: Entry): Operation {
  const { id, day, order } = entry;
  const amounts = amountsOf(order);
  // The first line found, sales before purchases before matching, stands for the whole operation:
  // its plan gives the contract and, if the order names none, the company. It is undefined for an
  // order without lines.
  const first = [...(order.sells ?? []), ...(order.buys ?? []), ...amounts.matching][0]?.part;
  const company = COMPANIES[order.company ?? first?.plan.company ?? saver.employers[0]?.company ?? 'E100'];
  const instructions = instructionsOf(entry, amounts.matching);
  const reglements = paymentsOf(saver, entry, amounts);
  const taxed = taxedPart(order, amounts);
  // A real value date exists only on a line that is done, so one executed line or one issued
  // payment is enough to make the operation impossible to cancel.
  const hasBegun = instructions.some(one => one.dateVlReel) || reglements.some(one => one.statut === 'EMIS');
  // Later spreads win: a withdrawal replaces the common montantNet and the null typeAvoirs, and
  // the order's own extra fields replace both. Only operationCollective comes after those, with
  // its own overrides.
  return {
    idOpeInd: id,
    type: order.type,
    metier: first?.plan.contract ? 'ASSU' : 'ZUV',
    statut: order.statut,
    casDeGestion: order.by,
    codeLibelleComm: order.type + order.by,
    codeEnt: company.idEntreprise.slice(1),
    idEnt: company.idEntreprise,
    dateCreation: entry.moment,
    dateOperation: day,
    dateDeLaDemande: day,
    dateComptabilisation: entry.bookedOn ?? null,
    montantBrut: amounts.gross,
    montantBrutAbondement: amounts.grossMatching,
    montantNet: amounts.net,
    montantNetAbondement: sumOf(amounts.matching) || null,
    montantOperation: null,
    frais: amounts.fees,
    listPAS: taxed ? [{ assiettePas: taxed }] : [],
    reglements,
    instructions,
    canalValidation: isOrdered(order) ? 'Internet' : null,
    operationAnnulable: isInProgress(entry) && !order.deadline && !hasBegun,
    operationsLiees: [],
    avis: entry.bookedOn ? [{ idRu: `RU-${id}`, nom: `Avis d’opération ${id}.pdf` }] : [],
    idDS: order.request ?? null,
    referenceDS: order.request ?? null,
    flagFiltrageOiWebSal: true,
    specifiqueEcheanceLegale: null,
    typeAvoirs: null,
    codeMotifDeblocage: null,
    ...(first?.plan.contract && {
      numAffilie: first.plan.contract.member,
      contrat: {
        idContrat: first.plan.contract.id,
        typeContrat: first.plan.type,
        numeroContrat: first.plan.code,
        libelleSousCompartiment: POCKETS[first.pocket],
      },
    }),
    ...(isWithdrawal(order) && withdrawal(entry, amounts)),
    ...(isBonus(order) && bonus(order, amounts)),
    ...(order.type === 'ECHLEG' && maturity(entry, amounts)),
    ...(isLeaveDays(order) && leaveDays(order, amounts)),
    ...order.more,
    operationCollective: {
      idEntreprise: company.idEntreprise,
      nomEntreprise: company.nomEntreprise,
      ...collective(entry),
      ...order.collective,
    },
  };
}

/** The saver has asked for it, or chosen for it; the rest happens without him. */
function isOrdered(order: Order): boolean {
  // With a deadline, the status alone decides and the type is not looked at: the order counts as
  // the saver's once it has left 'EN_COURS'.
  if (order.deadline) return order.statut !== 'EN_COURS';
  return order.type === 'ARB' || order.by === 'VV' || (isWithdrawal(order) && !isManagementFee(order));
}

function collective({ order, came }: Entry): Omit<OperationCollective, 'nomEntreprise'> {
  const { type, by, deadline, sells = [], buys = [] } = order;
  // Either may be undefined when the order has no such line, hence the guards before each fund
  // name below.
  const [sold, bought] = [sells[0], buys[0]];
  const frames: Record<string, string> = {
    INT: 'NORMAL',
    RSP: 'NORMAL',
    ECHLEG: 'NORMAL',
    PPV: 'PPV',
    VVENT: 'CET',
  };
  return {
    cadre: frames[by] ?? null,
    dateLimiteRetourBO: deadline ?? null,
    ...(type === 'TRSF' && { sousType: by }),
    ...(type === 'OST' && {
      libelleFonds1: sold && fundName(sold.fund),
      libelleFonds2: bought && fundName(bought.fund),
    }),
    ...(type === 'ECHLEG' && {
      titreDispositif1: sold?.part.plan.label,
      libelleFonds1: sold && fundName(sold.fund),
      dateAttente: came.day,
    }),
  };
}

/** Some payments leave before the whole is booked. */
function paymentDay(entry: Entry): Day {
  // This reads the statuses set in the order itself, not the default that paymentsOf derives from
  // the booking. One issued payment moves the start of the four working days from entry.begins to
  // the entry's day.
  const isPaid = entry.order.payments?.some(({ statut }) => statut === 'EMIS');
  return byBooking(entry, workingDayAfter(isPaid ? entry.day : entry.begins, 4));
}

function withdrawal(entry: Entry, { net }: Amounts): Partial<Operation> {
  const { order } = entry;
  // A management fee leaves here, so it keeps the null typeAvoirs of the common fields and gets no
  // expected payment dates.
  if (isManagementFee(order)) return { montantNet: null };
  // One boolean for each sale, so that a withdrawal from both kinds of fund gets both expected
  // dates, and one without sales gets neither.
  const inCcb = (order.sells ?? []).map(({ fund }) => fundName(fund).includes('CCB'));
  const available = order.type === 'RACH_AE';
  // An unreached threshold holds back only the FCP date below, and no longer counts once the entry
  // is booked.
  const waits = !entry.bookedOn && order.sells?.some(({ threshold }) => threshold && !threshold.reached);
  return {
    typeAvoirs: available ? 'DISPO' : 'INDISPO',
    motifDeblocage: available ? AVOIRS_DISPONIBLES : 'Déblocage anticipé',
    montantNet: entry.bookedOn ? net : null,
    montantNetEstime: net,
    datePrevReglementFCP: inCcb.includes(false) && !waits ? paymentDay(entry) : null,
    datePrevReglementCCB: inCcb.includes(true) ? byBooking(entry, workingDayAfter(entry.begins, 15)) : null,
  };
}

/** What is paid out of a bonus, before the fee of its cheque. */
function taxedPart(order: Order, { gross, net, paidOut }: Amounts): number {
  // The gap between the net of levies and the final net is the fee, which is put back on what was
  // paid: if the levies leave 903, the net is 898 and 398 is paid out, the result is 398 + 903 -
  // 898 = 403. Anything but a bonus gives 0, which leaves listPAS empty.
  return isBonus(order) ? cents(paidOut + netOfLevies(gross) - net) : 0;
}

/** Its legal net amount knows the levies alone, whatever fee the saver's choice adds. */
function bonus({ deadline }: Order, { gross }: Amounts): Partial<Operation> {
  return {
    montantBrutOi: gross,
    prelevementSociaux: cents(gross - netOfLevies(gross)),
    montantNetLegal: netOfLevies(gross),
    datePrevComptaFCP: deadline ? workingDayAfter(deadline, 4) : null,
  };
}

/** Days that the company has not valued yet have no amount at all. */
function leaveDays({ statut, daysValue }: Order, { gross, net }: Amounts): Partial<Operation> {
  // The fallbacks use || and not ??, so that an amount of 0 also becomes null.
  return {
    montantBrut: gross || null,
    montantNet: net || null,
    cetMontantGlobalValorise: (statut === 'EN_COURS' ? daysValue : gross) || null,
  };
}

function maturity({ order, day, came }: Entry, { gross, net, paidOut }: Amounts): Partial<Operation> {
  const { sells = [], buys = [] } = order;
  const specifiqueEcheanceLegale = { dateSaisieOptionDefautEchLeg: came.day };
  // This has to come before the ratios below, which divide by the net amount. The date of the
  // default option is returned in either case.
  if (order.statut === 'EN_COURS' || !net) return { specifiqueEcheanceLegale };
  // Uses the same conversion as the instructions, so a sale known only by its amount counts for
  // the units shown on its own line.
  const sold = sells.reduce((units, sale) => units + unitsOf(sale, day), 0);
  // Shares out the units sold in proportion to net amounts: with 10 units sold for a net of 1000,
  // a relocked 600 stands for 6 units. If the gross is 1100, inGross gives 660 for the same part.
  const units = (amount: number) => rounded((sold * amount) / net, 4);
  const inGross = (amount: number) => rounded((gross * amount) / net, 2);
  const of = (is: (line: Line) => boolean) => sumOf(buys.filter(is));
  // Lines that merely stay are in neither sum. A line marked both relocked and staying counts as
  // relocked.
  const [relocked, switched] = [of(one => !!one.relocked), of(one => !one.relocked && !one.stays)];
  return {
    specifiqueEcheanceLegale,
    nombrePartsReinvesties: units(relocked),
    nombrePartsArbitres: units(switched),
    nombrePartsReglees: units(paidOut),
    montantBrutReinvesti: inGross(relocked),
    montantBrutArbitre: inGross(switched),
    montantBrutRegle: inGross(paidOut),
  };
}

const FLOWS: Record<string, string> = { PRELEV: 'PREL', VIROUT: 'VIR', VIRADMC: 'VIR' };

function paymentsOf({ individu }: Saver, entry: Entry, { payments }: Amounts): Reglement[] {
  // The default holds only for a payment without a status of its own, so one can be issued while
  // the entry is not booked yet.
  return payments.map(
    ({ type, amount, statut = entry.bookedOn ? 'EMIS' : 'EN_COURS', ...payment }, index) => {
      // An account named by the payment wins over the saver's active account for that flow.
      const iban =
        payment.iban ??
        individu.ibanDto.find(one => one.flux === FLOWS[type] && one.statut === 'Actif')?.iban;
      // Spaces go first, because the cut is by position: 'FR76 3000…' gives 'FR76' as iso, and the
      // rest as bban.
      const account = iban?.replaceAll(' ', '');
      // Only an issued payment has a number and an issue date: the second one of OI-12 becomes
      // RG-12-2. The payment's own extra fields come last and can replace any of these.
      return {
        type,
        statut,
        montant: amount,
        iso: account?.slice(0, 4) ?? null,
        bban: account?.slice(4) ?? null,
        dateCreation: entry.day,
        idReglement: statut === 'EMIS' ? `RG-${entry.id.replace('OI-', '')}-${index + 1}` : null,
        dateEmission: statut === 'EMIS' ? paymentDay(entry) : null,
        ...payment.more,
      };
    },
  );
}
