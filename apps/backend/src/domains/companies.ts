/*
 * Describes the saver's companies, their plans and their payment options. Routes that name a
 * company pass through `companyOf`, which answers 404 for one that is not among his employers.
 * Plans come from the fixed `OFFERS`, and `offer` joins each with what the saver holds in it.
 */
import { type Entreprise, type LogoEntreprise, type OptionsPaiement, PATHS } from '@zuv/models';
import { yearOf } from '@zuv/utils/days';
import { companyLogo } from '../files/pictures';
import { Refusal } from '../http/refusal';
import type { Routes, SaverCall } from '../http/routes';
import { keptOf } from '../records/operations';
import { CHEQUE_FEE, COMPANIES } from '../savers/companies';
import { contributions } from '../savers/figures';
import { type CompanyId, OFFERS, type SubPlan, takesDays } from '../savers/plans';
import { portfolioOf, recordOf } from '../savers/portfolio';
import type { Saver } from '../savers/saver';

/** Companies of the saver, and what they offer. */
export function companies(routes: Routes): void {
  routes.get(PATHS.entreprises, call => ({
    entreprises: call.saver.employers.map(({ company }) => record(company, call)),
  }));
  routes.get(PATHS.entreprise, call => record(companyOf(call), call));
  routes.get(PATHS.entrepriseLogo, (call): LogoEntreprise => {
    const picture = companyLogo(companyOf(call));
    return picture
      ? { mimeType: picture.type, content: Buffer.from(picture.body).toString('base64') }
      : { mimeType: '', content: '' };
  });

  routes.get(PATHS.entrepriseDispositifs, call => ({
    dispositifs: OFFERS[companyOf(call)]
      .filter(part => call.query.optional('typeBO') !== 'CET' || takesDays(part))
      .map(part => offer(call, part)),
  }));
  routes.get(PATHS.optionsPaiement, (call): OptionsPaiement => {
    // Called for its refusal alone: a company that is not his ends the call here.
    companyOf(call);
    const form = call.query.optional('idOpeInd');
    // Without an operation the company doesn't pay, and `keptOf` is not asked.
    return { entreprisePayeuse: !!form && !!keptOf(call, form).order.paidByCompany, tarifCheque: CHEQUE_FEE };
  });

  routes.get(PATHS.contributions, call =>
    contributions(call, call.query.number('annee') ?? yearOf(call.today)),
  );
}

/** The company that the address names, when the saver works or has worked there. */
export function companyOf({ saver, params }: { saver: Saver; params: { idEnt: string } }): CompanyId {
  const employer = saver.employers.find(({ company }) => company === params.idEnt);
  if (!employer) throw new Refusal(404);
  return employer.company;
}

function record(id: CompanyId, { today }: SaverCall): Entreprise {
  const company = COMPANIES[id];
  // A company without a matched plan is returned without `parametreAbondement`. For the others the
  // matching period is the calendar year of the run's today, so it moves along with that day.
  if (!matches(id)) return company;
  const year = yearOf(today);
  return {
    ...company,
    parametreAbondement: {
      modeAbondement: 'STANDARD',
      dateDebutPeriodeAbd: `${year}-01-01`,
      dateFinPeriodeAbd: `${year}-12-31`,
    },
  };
}

function matches(id: CompanyId): boolean {
  // One matched plan is enough for the whole company.
  return OFFERS[id].some(({ plan }) => plan.matched);
}

/** A sub-plan open to the employees, with what this one already holds in it. */
export function offer(call: SaverCall, part: SubPlan) {
  const held = portfolioOf(call).positions.find(position => position.part.id === part.id);
  // A plan he doesn't hold is recorded as a position without holdings, so both cases have the same
  // fields.
  const plan = recordOf(call, held ?? { part, age: null, holdings: [] });
  // Repeats parts of the record under the names that an offer uses, and lifts the risk profile out
  // of its nested object. A plan without a profile gets null in those three fields.
  return {
    ...plan,
    titreDuDispositif: plan.libelleDispositif,
    modeDeGestion: part.mode === 'PILOTE' ? 'Piloté' : 'Libre',
    profilDeRisque: plan.profilePilotageDto?.profilDeRisque ?? null,
    codeProfilDeRisque: plan.profilePilotageDto?.codeProfilDeRisque ?? null,
    dateHorizonPlacement: plan.profilePilotageDto?.dateHorizonPlacement ?? null,
    fondsAutorises: plan.positionsSalarieFondsDto,
    grillePilotageAutorisees: plan.grillesPilotageDto,
  };
}
