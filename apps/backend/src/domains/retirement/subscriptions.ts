/*
 * Keeps the two paying levels of a saver and moves them between never taken, waiting, in force and
 * cancelled. Level 2 comes into force on subscribing, after a mandate check and a second factor if
 * the saver pays. Level 3 needs level 2 and stays waiting until a card payment settles or the
 * partner's upgrade calls authorise. A self-paid level must be subscribed to before it can be
 * billed, and level 3 must be billed before the card form opens. All these steps read and change
 * the same record per level.
 */
import {
  Abonnement,
  type AbonnementDto,
  type Commission,
  PATHS,
  SIMULATEUR_PATHS,
  STATUT_ABONNE,
  STATUT_DESABONNE,
} from '@zuv/models';
import { earlier, later } from '@zuv/utils/days';
import { z } from 'zod';
import { confirmed } from '../../access/second-factor';
import { found, Refusal } from '../../http/refusal';
import type { Routes, SaverCall } from '../../http/routes';
import { type OfSaver, ofRun, ofSaver } from '../../run/memory';
import { personOf } from '../../savers/people';
import { openCheckout, providerForm } from '../payments/card-provider';

const { NIVEAU_2, NIVEAU_3 } = Abonnement;
const PRICES: Record<Abonnement, number> = { [NIVEAU_2]: 29, [NIVEAU_3]: 149 };
const CARD_PAGE = '/simuler-retraite/optimisation-er';

const CHANGE = z.object({
  abonnementParams: z.object({
    produitAbonnement: z.enum(Abonnement),
    valeur: z.literal(true),
    statut: z.enum([STATUT_ABONNE, STATUT_DESABONNE]),
  }),
});
/**
 * typeFacturation is optional here because only level 3 is paid by card. The billing route checks
 * that it fits the product.
 */
const BILLING = z.object({
  nomProduitAbonnement: z.enum(Abonnement),
  typeFacturation: z.literal('CB').optional(),
});

interface Level {
  record: AbonnementDto;
  /** The saver has taken it out at his own cost. */
  isOwed?: boolean;
  /**
   * Absent until the first billing request, then kept so that later requests and the card form
   * refer to the same ids.
   */
  bill?: Commission;
}

const levels = ofSaver((of): Record<Abonnement, Level> => ({
  [NIVEAU_2]: { record: firstRecord(of, NIVEAU_2) },
  [NIVEAU_3]: { record: firstRecord(of, NIVEAU_3) },
}));
/**
 * The counter is raised before use, so the first bill gets 9001, as COM-9001 and TR-9001.
 */
const bills = ofRun(() => ({ last: 9000 }));

/**
 * Builds the starting record from the person's data. A product in both lists counts as active,
 * since that list is tested first. A person without data gets a record of nulls, though the price
 * is still filled in.
 */
function firstRecord({ saver, run }: OfSaver, nomProduit: Abonnement): AbonnementDto {
  const { subscriptions, endedSubscriptions } = personOf(saver.individu.login) ?? {};
  const record = (libelleStatut: string | null, statut: boolean | null, dateFinPeriode: string | null) => ({
    nomProduit,
    libelleStatut,
    statut,
    dateFinPeriode,
    prestation: { montantAbonnement: PRICES[nomProduit] },
  });
  if (subscriptions?.includes(nomProduit))
    return record(STATUT_ABONNE, true, later(run.today, { months: 5 }));
  // An ended subscription closed yesterday, which keeps its end in the past whatever day the run
  // has.
  return endedSubscriptions?.includes(nomProduit)
    ? record(STATUT_DESABONNE, false, earlier(run.today, { days: 1 }))
    : record(null, null, null);
}

/**
 * Only statut decides, not libelleStatut, so a cancelled level still counts here. Null and false
 * both mean no.
 */
export const isAuthorised = (of: OfSaver, product: Abonnement) => levels(of)[product].record.statut === true;

/** "ENTREPRISE" or "SALARIE". */
export const payerOf = ({ saver }: OfSaver, product: Abonnement) =>
  saver.individu[product === NIVEAU_2 ? 'priseEnChargeNiv2' : 'priseEnChargeNiv3'];

/**
 * The period is counted from today, and any earlier end date is overwritten. The record is changed
 * in place, so the list of subscriptions shows the result at once.
 */
export function authorise(of: OfSaver, product: Abonnement): void {
  const dateFinPeriode = later(of.run.today, { years: 1 });
  Object.assign(levels(of)[product].record, { libelleStatut: STATUT_ABONNE, statut: true, dateFinPeriode });
}

/** The paying levels of the retirement assessment, a year at a time. */
export function subscriptions(routes: Routes): void {
  routes.get(PATHS.abonnements, call => Object.values(levels(call)).map(({ record }) => record));

  routes.put(PATHS.abonnement, call => {
    call.needs('individuOperation.valider');
    const { produitAbonnement, statut } = call.body.read(CHANGE).abonnementParams;
    if (statut === STATUT_ABONNE) return subscribe(call, produitAbonnement);
    // Only a level in force can be cancelled. A level 3 that waits for its payment answers 404
    // too.
    if (!isAuthorised(call, produitAbonnement)) throw new Refusal(404);
    // It stays authorised until the end of its period.
    levels(call)[produitAbonnement].record.libelleStatut = STATUT_DESABONNE;
  });

  routes.post(SIMULATEUR_PATHS.facturation, (call): Commission => {
    call.needs('individuOperation.valider');
    const { nomProduitAbonnement: product, typeFacturation } = call.body.read(BILLING);
    const level = levels(call)[product];
    // Set only when the payer is the saver himself, so a level at the company's cost has nothing
    // to bill.
    if (!level.isOwed) throw new Refusal(409, 'Aucun abonnement n’est à facturer.');
    // Card billing and level 3 must go together: level 2 with "CB" is refused, and so is level 3
    // without it.
    if ((typeFacturation === 'CB') !== (product === NIVEAU_3)) throw new Refusal(422);
    if (!level.bill) {
      const number = ++bills(call).last;
      level.bill = { idCommission: `COM-${number}`, idTransaction: `TR-${number}` };
    }
    return level.bill;
  });

  routes.post(SIMULATEUR_PATHS.paiementCb, cardForm);
}

/**
 * All refusals come before the first change, so a failed request leaves the level as it was. Level
 * 3 only gets statut false here, whoever pays, because its authorisation comes from elsewhere.
 */
function subscribe(call: SaverCall, product: Abonnement): void {
  const level = levels(call)[product];
  const isSelfPaid = payerOf(call, product) === 'SALARIE';
  if (!call.saver.individu.flagAccesNiv2) throw new Refusal(409, 'Ce niveau ne vous est pas proposé.');
  if (isAuthorised(call, product)) throw new Refusal(409, 'Vous avez déjà cet abonnement.');
  if (product === NIVEAU_3) {
    if (!isAuthorised(call, NIVEAU_2)) throw new Refusal(409, 'Abonnez-vous d’abord à l’analyse détaillée.');
    Object.assign(level.record, { libelleStatut: STATUT_ABONNE, statut: false });
  } else {
    if (isSelfPaid) {
      // The mandate is looked at before the code, so a saver without a usable account gets the 409
      // and not a complaint about the second factor.
      refuseWithoutMandate(call);
      confirmed(call, 'MAJ_COORD_BANCAIRE', call.body.record('securityParams'));
    }
    authorise(call, product);
  }
  level.isOwed = isSelfPaid;
}

/**
 * Looks at the first account used for debits. Having none is refused, and so is an active one
 * without a mandate. An account in another status passes, with or without a mandate.
 */
function refuseWithoutMandate({ saver }: SaverCall): void {
  const account = saver.individu.ibanDto.find(({ flux }) => flux === 'PREL');
  if (!account || (account.statut === 'Actif' && !account.mandatDto)) {
    throw new Refusal(409, 'Indiquez un compte à prélever et signez son mandat.');
  }
}

/** Only the provider's word that it is paid authorises level 3. */
function cardForm(call: SaverCall): string {
  call.needs('individuOperation.valider');
  const { bill } = levels(call)[NIVEAU_3];
  const { idCommission, idTransaction } = call.body.all;
  // Both ids must belong to the saver's own bill, otherwise null is passed on and the answer is
  // 404. The transaction id then becomes the reference of the checkout.
  const { idTransaction: reference } = found(
    bill?.idCommission === idCommission && bill?.idTransaction === idTransaction ? bill : null,
  );
  if (isAuthorised(call, NIVEAU_3)) throw new Refusal(409, 'Cet abonnement est déjà payé.');
  // The amount sent is only compared. The checkout below takes its amount from PRICES, 149 for
  // level 3.
  if (call.body.amount('montant') !== PRICES[NIVEAU_3])
    throw new Refusal(422, 'Ce montant n’est pas le prix.');
  const ticket = openCheckout(call, {
    reference,
    amount: PRICES[NIVEAU_3],
    retour: { paye: CARD_PAGE, nonPaye: CARD_PAGE },
    unpaidStatus: 'error',
    // Runs when the payment is concluded, after this request has been answered, so the level is
    // tested again here. With two forms open, the first paid one returns true and the second
    // false.
    settle: isPaid => {
      // A second form of the same bill takes no money.
      if (!isPaid || isAuthorised(call, NIVEAU_3)) return false;
      authorise(call, NIVEAU_3);
      return true;
    },
  });
  return providerForm(ticket, 'form_pay');
}
