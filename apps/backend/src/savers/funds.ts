/*
 * Keeps the catalogue of funds and turns an entry into the sheet that the application shows. The
 * table `FUNDS` is the source of the rest: its keys give the type `FundId`, the check of
 * identifiers that come from outside, and the order of display. `fundSheet` works out dates from
 * the day it is given, so a sheet holds for that day.
 */
import type { Performance, PositionFonds } from '@zuv/models';
import { type Day, earlier, endOfLastMonth, later } from '@zuv/utils/days';
import { Refusal } from '../http/refusal';
import { instrumentsOf } from './instruments';

interface Fund {
  name: string;
  /** 1 to 7; null when it is not communicated. */
  risk: number | null;
  unitValue: number;
  /** In percent; null when the fund is too young for it. */
  oneYear: number | null;
  /**
   * Both figures tell of the same five years: for F01, 9.12 a year compounds to 1.0912^5 = 1.5471,
   * hence 54.71 in all.
   */
  fiveYears: [yearly: number, inAll: number] | null;
  more: More;
}

/**
 * What sets a fund apart from the ordinary; `fundSheet` supplies the defaults for fields left out.
 */
interface More {
  nature?: 'FCPE' | 'EURO';
  /** Worked out by the account keeper instead of given by the manager. */
  calculated?: boolean;
  /** Nothing goes in or out. */
  locked?: boolean;
  /** Frozen for a merger, in days from today. */
  frozen?: { from: number; to: number };
  valued?: 'Quotidien' | 'Hebdomadaire';
}

/**
 * The arguments go by position, so a fund with `more` but no five-year figures passes null in
 * their place, as F09 does.
 */
function fund(
  name: string,
  risk: Fund['risk'],
  unitValue: number,
  oneYear: number | null = null,
  fiveYears: Fund['fiveYears'] = null,
  more: More = {},
): Fund {
  return { name, risk, unitValue, oneYear, fiveYears, more };
}

/**
 * The order of the entries is the order of display: F01 comes first and CCB1 seventeenth. An entry
 * put in the middle moves those after it.
 */
const FUNDS = {
  F01: fund('Orvane Actions Monde', 5, 142.37, 11.84, [9.12, 54.71]),
  F02: fund('Brisac Équilibre Solidaire', 4, 58.91, 6.05, [4.38, 23.9]),
  F03: fund('Sélune Obligations Euro', 2, 31.21, -1.26, [0.74, 3.76]),
  F04: fund('Kelmar Monétaire', 1, 104.88, 2.31, [1.42, 7.31]),
  F05: fund('Quévance Actions Europe', 5, 87.46, 8.42, [7.05, 40.58]),
  F06: fund('Norlune Climat', 4, 24.83, 7.36, [5.21, 28.91], { calculated: true }),
  F07: fund('Hestrel Diversifié', 3, 45.12, 4.12, [2.96, 15.7]),
  F08: fund('Doravie Immobilier', 3, 62.64, 0, [2.25, 11.77], { locked: true, valued: 'Hebdomadaire' }),
  F09: fund('Ostrevane Fonds en euros', 1, 1, 2.6, null, { nature: 'EURO' }),
  F10: fund('Cardoval Actionnariat', 7, 36.18, -9.31),
  F11: fund('Kelmar Court Terme', 1, 51.07, 2.05),
  F12: fund('Quévance Petites Valeurs', 6, 73.52, 14.2, [6.6, 37.65]),
  F13: fund('Sélune Obligations Monde', 3, 28.94, 1.1, null, { frozen: { from: -5, to: 0 } }),
  F14: fund('Brisac Croissance Durable', 5, 96.3, 9.77),
  F15: fund('Tréance Convictions', null, 19.75),
  F50: fund('Norlune Patrimoine', 3, 50, 3.4, null, { valued: 'Hebdomadaire' }),
  CCB1: fund('Cardoval CCB', 1, 10, 2),
};

export type FundId = keyof typeof FUNDS;
export const FUND_IDS = Object.keys(FUNDS) as FundId[];

export function isFundId(id: string): id is FundId {
  // Own keys alone count, so a text such as "toString" isn't taken for a fund.
  return Object.hasOwn(FUNDS, id);
}

export function fundName(id: FundId): string {
  return FUNDS[id].name;
}

/** For an order that names a fund which takes no money, or none any more. */
export function closedFund(id: string): Refusal {
  // The identifier may be unknown; the message then says "Ce fonds" instead of a name.
  const name = isFundId(id) ? fundName(id) : 'Ce fonds';
  // Returned, not thrown: throwing it is up to the caller.
  return new Refusal(422, `${name} n’est plus proposé. Choisissez un autre fonds.`);
}

/** A fund as everybody sees it, without what somebody holds of it. */
export type FundSheet = Omit<
  PositionFonds,
  | 'mtBrut'
  | 'nbParts'
  | 'mtPMV'
  | 'positionSalarieFondsEchDto'
  | 'montantGaranti'
  | 'flagAlerteFondsVLActive'
  | 'flagAlerteFondsReportActive'
>;

/**
 * By risk, from 1 to 7, read at `risk - 1`: a risk of 2 gives "2 ans".
 */
const HORIZONS = ['3 mois', '2 ans', '3 ans', '5 ans', '5 ans', '8 ans', '8 ans'];
/**
 * Each key goes out as `codeDonnee`, with the function that reads its value from a fund.
 */
const PERFORMANCES = {
  BIP_PERF_1Y_N: (one: Fund) => one.oneYear,
  PERF365_GLIS_5Y_N: (one: Fund) => one.fiveYears?.[0] ?? null,
  PERF_GLIS_5Y_NA_N: (one: Fund) => one.fiveYears?.[1] ?? null,
};

/** @param site address of the back end, for the link to the fund's document */
export function fundSheet(id: FundId, day: Day, site: string): FundSheet {
  const one = FUNDS[id];
  const { nature = 'FCPE', calculated, locked = false, frozen, valued = 'Quotidien' } = one.more;
  const performances = Object.entries(PERFORMANCES).flatMap(([codeDonnee, of]): Performance[] => {
    const valeur = of(one);
    const source = calculated ? 'CALCULE' : 'FOURNI';
    // Null drops the line, while 0 is a real result and stays: F08 keeps its year at 0.
    return valeur === null ? [] : [{ codeDonnee, valeur, dtFin: endOfLastMonth(day), source }];
  });
  // The three dates of a freeze appear for a frozen fund alone, since spreading undefined adds
  // nothing. F13, from -5 to 0, is frozen on 2026-03-14 from 9 to 14 March.
  return {
    idFonds: id,
    libelleFonds: one.name,
    libelle: one.name,
    nature,
    precisionParts: 4,
    vl: one.unitValue,
    dtVl: earlier(day, { days: 2 }),
    SRRI: one.risk === null ? '0 - Non Communiqué' : String(one.risk),
    horizonPlacement: one.risk === null ? null : (HORIZONS[one.risk - 1] ?? null),
    ordreAffichage: FUND_IDS.indexOf(id) + 1,
    statutFonds: 'Actif',
    vvautoriseC: !locked,
    fondsVerrouille: locked,
    performanceUnAn: one.oneYear,
    performanceCinqAns: one.fiveYears?.[0] ?? null,
    performanceCinqAnsCumul: one.fiveYears?.[1] ?? null,
    performanceDtoList: performances,
    urlFicheFonds: `${site}/public/resource/fonds/${id}.pdf`,
    periodiciteVlFonds: valued,
    instrumentsDeclenchement: instrumentsOf(id),
    idVideo: null,
    vlGarantie: nature === 'EURO' ? one.unitValue : null,
    flagAbondableVV: false,
    flagAbondableINT: false,
    flagAbondableRSP: false,
    ...(frozen && {
      modeTraitementII: 'GEL_OST',
      dateDebutTrtII: later(day, { days: frozen.from }),
      dateFinTrtII: later(day, { days: frozen.to }),
    }),
  };
}
