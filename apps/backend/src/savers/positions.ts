import type { AlerteFonds, EcheanceFonds, PositionDispositif, PositionFonds } from '@zuv/models';
import { type Day, earlier, yearOf } from '@zuv/utils/days';
import type { Edition } from '../run/editions';
import { monthsSince, RETIREMENT } from './calendar';
import { COMPANIES } from './companies';
import { type FundId, fundSheet } from './funds';
import { type ManagedChoice, PROFILES } from './glide-paths';
import { type Holding, maturitiesOf, type Position, type Release } from './holdings';
import { cents, cut, rounded, total } from './money';
import { COLLEGES, MANAGEMENTS, POCKETS, type SubPlan, takesPayments } from './plans';
import { type Employer, worksAt } from './saver';

/** Social levies on a gain, in percent: what a withdrawal would leave is the rest. */
const LEVIES = 17.2;

export interface View {
  /** The day asked for, and the real one. */
  day: Day;
  today: Day;
  edition: Edition;
  /** Address of the back end, for links to documents. */
  site: string;
  /** What the saver has chosen for a managed part. */
  choice: ManagedChoice | null;
  /** His alerts on funds. */
  alerts: readonly AlerteFonds[];
  employers: readonly Employer[];
}

/** The day a part began; today for one without any history. */
export function firstDay({ age }: Position, today: Day): Day {
  return earlier(today, { months: age ?? 0 });
}

/** What a part was worth on a day, in proportion to today: a rise with waves, from nothing before it began. */
export function proportion(position: Position, day: Day, today: Day): number {
  if (day < firstDay(position, today) || day > today) return 0;
  const months = monthsSince(day, today);
  return (1 - months / 75) * (1 + 0.03 * Math.sin(0.9 * months));
}

export function amountOn(position: Position, day: Day, today: Day): number {
  const amounts = holdingsOn(position, day, today).map(({ amount }) => amount);
  return cents(total(amounts) * proportion(position, day, today));
}

function holdingsOn({ holdings, before }: Position, day: Day, today: Day): readonly Holding[] {
  return day < today ? (before ?? holdings) : holdings;
}

export function subPlanNames({ plan, pocket, college, mode }: SubPlan) {
  // The usual pocket of a savings plan goes without saying.
  const isUsual = pocket === 'ES' || pocket === 'HES';
  const names = [
    [plan.code, plan.label],
    !isUsual && [pocket, POCKETS[pocket]],
    college && [college, COLLEGES[college]],
    [mode.slice(0, 3), MANAGEMENTS[mode]],
  ].filter(name => !!name);
  return {
    codeDispositif: names.map(([code]) => code).join('-'),
    libelleDispositif: names.map(([, words], index) => (index ? words?.toLowerCase() : words)).join(', '),
  };
}

/** One sub-plan as the application reads it, with what was held on the day asked for. */
export function positionRecord(position: Position, view: View): PositionDispositif {
  const { part, allocated } = position;
  const { plan, pocket, mode, managed } = part;
  const { day, today, edition } = view;
  const holdings = holdingsOn(position, day, today);
  const amount = amountOn(position, day, today);
  const amounts = cut(
    amount,
    holdings.map(one => one.amount),
  );
  const share = proportion(position, day, today);
  const funds = holdings.map((one, index) => heldFund(one, amounts[index] ?? 0, share, part, view));
  const gain = total(funds.map(({ mtPMV }) => mtPMV ?? 0));
  const available = funds.flatMap(fund =>
    fund.positionSalarieFondsEchDto.filter(({ dtEcheance }) => dtEcheance <= day),
  );
  const others = part.funds.filter(id => !holdings.some(one => one.fund === id));
  return {
    idDispositif: part.id,
    ...subPlanNames(part),
    codeDispositifMetier: plan.code,
    libelleDispositifMetier: plan.label,
    codeRegroupement: plan.family,
    ordreAffichageDispositif: plan.order,
    typeDispositif: plan.type,
    typeContrat: plan.contractType ?? null,
    sousTypeLegal: plan.legalType,
    specificiteSousType: null,
    typeGestionnaire: plan.insured ? 'ASSURANCE' : 'TCCP',
    idTccpDispositif: plan.keeper ?? edition.idTc,
    dispositifAssurance: plan.insurance ? 'O' : null,
    dispositifArt83: plan.art83 ?? false,
    idContratPER: plan.contract?.id ?? null,
    numeroContratPER: plan.contract ? plan.code : null,
    numeroAffilieRetraite: plan.contract?.member ?? null,
    codePocheEpargneRetraite: plan.contract ? pocket : null,
    libelleSpecifiquePocheEpargneRetraite: '',
    college: part.college ?? null,
    codeLibelleCollege: part.college ?? null,
    naturePoche: pocket,
    libelleNaturePoche: POCKETS[pocket],
    modeGestionDispositif: mode,
    typePilotage: managed ? (managed.years ? 'Gestion à horizon' : 'Gestion profilée') : null,
    grillesPilotageDto: managed ? PROFILES.map(profilDeRisque => ({ profilDeRisque })) : [],
    profilePilotageDto: view.choice && {
      profilDeRisque: view.choice.profile,
      codeProfilDeRisque: view.choice.profile,
      dateHorizonPlacement: view.choice.horizon,
      sourceDonneesPilotage: 'Salarié',
    },
    idEntreprise: plan.company,
    nomEntreprise: COMPANIES[plan.company].nomEntreprise,
    mtBrut: amount,
    mtBrutDispo: total(available.map(({ mtBrut }) => mtBrut)),
    mtNet: cents(amount - (Math.max(gain, 0) * LEVIES) / 100),
    mtBrutWexIl: allocated ? cents(allocated * share) : null,
    ...position.blocked,
    dtPremiereCompta: position.age === null ? null : firstDay(position, today),
    flagDispositifCotisOblig: !!part.contributions,
    statutAffilie: 'VIG',
    flagDeployePacte: plan.pact ?? false,
    pacte: plan.pact ?? false,
    flagDispositifVVautoriseC: pocket !== 'CO',
    flagDispositifSousAutorise: pocket !== 'CO',
    flagDispositifActif: true,
    flagVVP: takesPayments(part),
    flagVVE: takesPayments(part),
    flagForcageOrdreFond: 'N',
    dureeBlocage: plan.lockYears ?? null,
    seuilSouscriptionParFonds: plan.minimum ?? null,
    dtAccessEntVV: null,
    positionsSalarieFondsDto: [...funds, ...others.map(id => fund(id, part, view))],
  };
}

/** A fund of a sub-plan of which nothing is held. */
function fund(id: FundId, { plan, bonus }: SubPlan, { day, site, alerts, employers }: View): PositionFonds {
  const alert = (type: AlerteFonds['type']) => alerts.some(one => one.idFonds === id && one.type === type);
  const isMatched = !!plan.matched && worksAt(employers, plan.company);
  return {
    ...fundSheet(id, day, site),
    flagAbondableVV: isMatched,
    flagAbondableINT: isMatched,
    flagINT: !!bonus,
    flagRSP: !!bonus,
    pourcentageINT: bonus?.byDefault === id ? 100 : 0,
    pourcentageRSP: bonus?.byDefault === id ? 100 : 0,
    mtBrut: 0,
    nbParts: 0,
    mtPMV: 0,
    montantGaranti: null,
    positionSalarieFondsEchDto: [],
    flagAlerteFondsVLActive: alert('VL'),
    flagAlerteFondsReportActive: alert('REPORT'),
  };
}

function heldFund(holding: Holding, amount: number, share: number, part: SubPlan, view: View): PositionFonds {
  const { fund: id, gain } = holding;
  const empty = fund(id, part, view);
  const units = (euros: number) => rounded(euros / empty.vl, 4);
  const dates = maturitiesOf(holding);
  const pieces = cut(
    amount,
    dates.map(release => release.amount),
  );
  return {
    ...empty,
    mtBrut: amount,
    nbParts: units(amount),
    mtPMV: cents(gain * share),
    montantGaranti: empty.nature === 'EURO' ? amount : null,
    positionSalarieFondsEchDto: dates.map(({ on }, index): EcheanceFonds => {
      const mtBrut = pieces[index] ?? 0;
      return { dtEcheance: releaseDay(on, view.today), mtBrut, nbParts: units(mtBrut) };
    }),
  };
}

export function releaseDay(on: Release['on'], today: Day): Day {
  if (on === null) return RETIREMENT;
  return on === 'today' ? today : `${yearOf(today) + on}-06-01`;
}
