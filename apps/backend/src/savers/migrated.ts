/*
 * Builds past operations of a retirement contract, either a payment into one fund or a switch
 * between two. Each builder returns a short row for a list together with the full detail, and both
 * carry the same type and reference. The row and contract parts common to the two kinds come from
 * row and contractOf, which read them from the sub-plan's plan.
 */
import type { OperationMigree, OperationPer, VersementMigre } from '@zuv/models';
import { type Day, workingDayAfter } from '@zuv/utils/days';
import { COMPANIES } from './companies';
import { type FundId, fundName, fundSheet } from './funds';
import { cents, rounded } from './money';
import { POCKETS, type SubPlan } from './plans';

/** An operation of a retirement contract from before it was taken over: its row, and its detail. */
export interface Migrated {
  operation: OperationMigree;
  detail: OperationPer;
}

const ENTRY_FEE = 2;

export function migratedPayment(
  part: SubPlan,
  reference: string,
  day: Day,
  fund: FundId,
  amount: number,
  more: Partial<VersementMigre> = {},
): Migrated {
  // The fee comes off the amount paid: 500 leaves 490.
  const net = cents(amount * (1 - ENTRY_FEE / 100));
  const names = { typeReferenceOperation: 'VRS', referenceOperation: reference };
  // The fields in more come last and replace the defaults, but net and the fund's share below are
  // still worked out from the amount argument.
  const versement: VersementMigre = {
    ...names,
    libelleTypeVersement: 'Versement volontaire',
    codeTypeVersement: 'VVL',
    gestionFinanciere: { libelleCompartiment: POCKETS[part.pocket] },
    dateDemandeVersement: day,
    codeCanalOperation: 'WEB',
    codeStatutDemande: 'CPTA',
    codeModePaiement: 'PREL',
    montantVersementBrut: amount,
    montantVersementNet: net,
    tauxFraisVersement: ENTRY_FEE,
    ...more,
  };
  // Status and payment mode are read back from versement, so a change made through more shows in
  // the row too. The fallback is needed because more may set the status to undefined.
  return {
    operation: {
      ...row(part, day, amount),
      ...names,
      nature: 'VERSEMENT',
      statut: versement.codeStatutDemande ?? 'CPTA',
      codeDetailOperation: versement.codeModePaiement === 'CHQ' ? 'ALL' : null,
    },
    detail: {
      versement,
      infoContrat: contractOf(part),
      supports: [
        {
          nomSupport: fundName(fund),
          montantSupport: amount,
          montantNetSupport: net,
          pourcentageSupport: 100,
        },
      ],
    },
  };
}

export function migratedSwitch(
  part: SubPlan,
  reference: string,
  day: Day,
  [from, to]: [FundId, FundId],
  amount: number,
): Migrated {
  const names = { typeReferenceOperation: 'ARB', referenceOperation: reference };
  // Both sides carry the same amount, with no fee, but their units differ with each fund's value
  // on that day: 1000 at a value of 32 gives 31.25 units.
  const side = (fund: FundId) => [
    {
      nomSupport: fundName(fund),
      montantSupport: amount,
      nbPartsSupport: rounded(amount / fundSheet(fund, day, '').vl, 4),
      pourcentageSupport: 100,
    },
  ];
  // The row keeps the day of the request; the detail gives the processing date, three working days
  // later.
  return {
    operation: {
      ...row(part, day, amount),
      ...names,
      nature: 'ARBITRAGE',
      statut: 'CPTA',
      codeDetailOperation: null,
    },
    detail: {
      arbitrage: {
        ...names,
        gestionFinanciere: {
          libelleTypeArbitrage: 'Changement de placements',
          codeTypeArbitrage: 'STOCK',
          libelleCompartiment: POCKETS[part.pocket],
        },
        dateTraitementArbitrage: workingDayAfter(day, 3),
        codeCanalOperation: 'WEB',
        codeStatutDemande: 'CPTA',
      },
      infoContrat: contractOf(part),
      supportsSource: side(from),
      supportsCible: side(to),
    },
  };
}

/**
 * A plan without a contract gets empty identifiers here instead of an error.
 */
function row({ plan }: SubPlan, dateDeLaDemande: Day, montantOperation: number) {
  return {
    idContrat: plan.contract?.id ?? '',
    numAffilie: plan.contract?.member ?? '',
    dateDeLaDemande,
    montantOperation,
  };
}

/**
 * The contract number shown in the detail is the plan's code, not the contract id that the row
 * carries.
 */
function contractOf({ plan }: SubPlan): OperationPer['infoContrat'] {
  return {
    raisonSociale: COMPANIES[plan.company].nomEntreprise,
    libelleProduit: plan.label,
    numeroContrat: plan.code,
  };
}
