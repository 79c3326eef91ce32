import { type CompartimentPer, type GrillePilotage, PATHS } from '@zuv/models';
import { found, Refusal } from '../http/refusal';
import type { Routes, SaverCall } from '../http/routes';
import { fundSheet } from '../savers/funds';
import { glidePath, isProfile, profileLabel } from '../savers/glide-paths';
import type { Position } from '../savers/holdings';
import { cut } from '../savers/money';
import { MANAGEMENTS, POCKETS } from '../savers/plans';
import { contractParts, portfolioOf, positionOf } from '../savers/portfolio';

/** How the managed parts of plans and retirement contracts move from risk to safety. */
export function managedParts(routes: Routes): void {
  routes.get(PATHS.graphPilote, call => {
    const { params, query, today } = call;
    const saved = found(portfolioOf(call).choices.get(positionOf(call, params.idDispositif).part.id));
    const profile = query.optional('profil') || saved.profile;
    if (!isProfile(profile)) throw new Refusal(404);
    const horizon = saved.horizon && (query.day('dateHorizon') ?? saved.horizon);
    return glidePath({ profile, horizon }, today);
  });

  routes.get(PATHS.perCompartiments, call => ({
    compartiments: contractParts(call, call.params.idContrat, call.params.numAffilie).map(position =>
      compartment(call, position),
    ),
  }));

  routes.get(PATHS.perGrillePilotee, call => {
    const { numContrat, numAffilie, codeCompartiment, profilDeRisque: profile } = call.params;
    const position = found(
      contractParts(call, numContrat, numAffilie).find(({ part }) => part.pocket === codeCompartiment),
    );
    if (!isProfile(profile)) throw new Refusal(404);
    const horizon = portfolioOf(call).choices.get(position.part.id)?.horizon ?? null;
    return {
      ...compartment(call, position),
      libelleCompartiment: POCKETS[position.part.pocket],
      libelleProfilInvestissement: profileLabel(profile),
      arbitrageHorizon: glidePath({ profile, horizon }, call.today),
    };
  });

  routes.put(PATHS.optionsPilotage, call => {
    call.needs('individuOperation.valider');
    const { params, body, today } = call;
    const { choices } = portfolioOf(call);
    const { id } = positionOf(call, params.idDispositif).part;
    const saved = found(choices.get(id));
    const profile = body.text('profil');
    if (!isProfile(profile)) throw new Refusal(422, 'Ce profil n’est pas proposé sur ce plan.');
    // Without a horizon the profile alone decides, whatever the request says.
    const horizon = saved.horizon && body.day('horizon');
    if (saved.horizon && !horizon) throw new Refusal(400);
    if (horizon && horizon < today) throw new Refusal(422, 'L’horizon choisi est déjà passé.');
    choices.set(id, { profile, horizon });
  });
}

function compartment(call: SaverCall, position: Position): CompartimentPer {
  const { id, pocket, mode } = position.part;
  const choice = portfolioOf(call).choices.get(id);
  return {
    codeCompartiment: pocket,
    libelleInvestisssement: MANAGEMENTS[mode],
    libelleProfilInvestissement: choice ? profileLabel(choice.profile) : '',
    arbitrageHorizon: choice ? glidePath(choice, call.today) : heldToday(call, position),
  };
}

/** A part that nobody steers has no path: one period, with the shares of its funds. */
function heldToday({ today }: SaverCall, { holdings }: Position): GrillePilotage {
  const shares = cut(
    100,
    holdings.map(({ amount }) => amount),
  );
  return {
    profilRisque: '',
    dateHorizon: null,
    flag: 1,
    dates: [{ unite: 1 }],
    series: holdings.map(({ fund }, index) => {
      const { libelle, SRRI } = fundSheet(fund, today, '');
      return { name: libelle, ssri: Number(SRRI?.[0]), taux: [shares[index] ?? 0] };
    }),
  };
}
