import { PATHS } from '@zuv/models';
import { found, Refusal } from '../http/refusal';
import type { Routes } from '../http/routes';
import { compartmentRecord, compartmentsOf, horizonOf } from '../records/compartments';
import { glidePath, isProfile, profileLabel } from '../savers/glide-paths';
import { choiceOf, portfolioOf, positionOf } from '../savers/portfolio';

/** How the managed parts of plans and retirement contracts move from risk to safety. */
export function managedParts(routes: Routes): void {
  routes.get(PATHS.graphPilote, call => {
    const { params, query, today } = call;
    const saved = choiceOf(call, positionOf(call, params.idDispositif).part);
    const profile = query.optional('profil') || saved.profile;
    if (!isProfile(profile)) throw new Refusal(404);
    const horizon = saved.horizon && (query.day('dateHorizon') ?? saved.horizon);
    return glidePath({ profile, horizon }, today);
  });

  routes.get(PATHS.perCompartiments, call => ({
    compartiments: compartmentsOf(call, call.params.idContrat, call.params.numAffilie).map(one =>
      compartmentRecord(call, one),
    ),
  }));

  routes.get(PATHS.perGrillePilotee, call => {
    const { numContrat, numAffilie, codeCompartiment, profilDeRisque: profile } = call.params;
    const compartment = found(
      compartmentsOf(call, numContrat, numAffilie).find(({ lead }) => lead.part.pocket === codeCompartiment),
    );
    if (!isProfile(profile)) throw new Refusal(404);
    const horizon = horizonOf(call, compartment);
    return {
      ...compartmentRecord(call, compartment),
      libelleProfilInvestissement: profileLabel(profile),
      arbitrageHorizon: glidePath({ profile, horizon }, call.today),
    };
  });

  routes.put(PATHS.optionsPilotage, call => {
    call.needs('individuOperation.valider');
    const { params, body, today } = call;
    const { part } = positionOf(call, params.idDispositif);
    const saved = choiceOf(call, part);
    const profile = body.text('profil');
    if (!isProfile(profile)) throw new Refusal(422, 'Ce profil n’est pas proposé sur ce plan.');
    // Without a horizon the profile alone decides, whatever the request says.
    const horizon = saved.horizon && body.day('horizon', 'MM/yyyy');
    if (saved.horizon && !horizon) throw new Refusal(400);
    if (horizon && horizon < today) throw new Refusal(422, 'L’horizon choisi est déjà passé.');
    portfolioOf(call).choices.set(part.id, { profile, horizon });
  });
}
