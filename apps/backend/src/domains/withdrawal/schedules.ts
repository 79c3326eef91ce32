import {
  type PositionEligible,
  type PositionProgrammable,
  RACHAT_PATHS,
  type RachatProgramme,
} from '@zuv/models';
import { z } from 'zod';
import { found, Refusal } from '../../http/refusal';
import type { Routes, SaverCall } from '../../http/routes';
import { euros } from '../../http/schemas';
import { addEvent } from '../../records/journal';
import { authorised } from '../../records/operations';
import { parameterOf } from '../../records/parameters';
import { ofRun, ofSaver } from '../../run/memory';
import { COMPANIES } from '../../savers/companies';
import { cents, inEuros, total } from '../../savers/money';
import { personOf } from '../../savers/people';
import type { CompanyId } from '../../savers/plans';
import { eligiblePositions } from './eligible';
import { mayWithdraw } from './rights';

const MONTHS = { Mensuelle: 1, Trimestrielle: 3, Semestrielle: 6, Annuelle: 12 };

const SCHEDULE = z.object({
  idEnt: z.string(),
  codeRegroupement: z.string(),
  natureFiscale: z.string(),
  frequence: z.enum(['Mensuelle', 'Trimestrielle', 'Semestrielle', 'Annuelle']),
  moisExecution: z.iso.date(),
  montant: euros,
  montantTotal: euros.optional(),
  nombreOccurrencesDemande: z.int().positive().optional(),
});

const schedules = ofSaver(({ saver, run }) => personOf(saver.individu.login)?.schedules?.(run.today) ?? []);
const references = ofRun(() => ({ last: 5000 }));

/** Withdrawals in instalments. They are listed, and never carried out. */
export function scheduleRoutes(routes: Routes): void {
  routes.get(RACHAT_PATHS.positionsProgrammables, call =>
    schedulable(call).map(
      ({
        idEnt,
        libelleEntreprise,
        codeRegroupement,
        naturePoche,
        mtBrutDispoTot,
      }): PositionProgrammable => ({
        idEnt,
        nomEntreprise: libelleEntreprise,
        codeRegroupement,
        naturePoche,
        mtBrutDispo: mtBrutDispoTot,
      }),
    ),
  );

  routes.get(RACHAT_PATHS.programmes, schedules);

  routes.post(RACHAT_PATHS.programmes, call => {
    const schedule = {
      ...authorised(call, 'REMBOURSEMENT', () => readSchedule(call)),
      id: `RP-${++references(call).last}`,
    };
    schedules(call).push(schedule);
    addEvent(call, {
      category: 'OPERATION',
      code: 'EVT-IND-RACH-PROG-CREATION',
      scheduled: { id: schedule.id, nature: 'RACHAT_PROG' },
    });
    return schedule;
  });

  routes.delete(RACHAT_PATHS.programme, call => {
    call.needs('individuOperation.valider');
    const all = schedules(call);
    all.splice(all.indexOf(found(all.find(({ id }) => id === call.params.id))), 1);
  });
}

function schedulable(call: SaverCall): PositionEligible[] {
  const { flagRetraiteJustifiee, rachatProgrammeAgeLegal } = call.saver.individu;
  if (!flagRetraiteJustifiee && !rachatProgrammeAgeLegal) {
    throw new Refusal(409, 'Les retraits programmés s’ouvrent à la retraite.');
  }
  return eligiblePositions(call).filter(({ idEnt, mtBrutDispoTot }) => {
    const { flagRachatProg, hasPrestationRP } = COMPANIES[idEnt as CompanyId].habilitationEntreprise;
    return flagRachatProg && hasPrestationRP && mtBrutDispoTot > 0;
  });
}

function readSchedule(call: SaverCall): Omit<RachatProgramme, 'id'> {
  mayWithdraw(call);
  const offered = schedulable(call);
  const asked = call.body.read(SCHEDULE);
  const { idEnt, natureFiscale, frequence, moisExecution, montant, nombreOccurrencesDemande } = asked;
  const pocket = offered.filter(
    position =>
      position.idEnt === idEnt &&
      position.codeRegroupement === asked.codeRegroupement &&
      position.naturePoche === natureFiscale.replace('RETRAITE_', ''),
  );
  const least = Number(parameterOf(call.run, 'MONTANT_MIN_RACHAT_PROG')) * MONTHS[frequence];
  const inAll = asked.montantTotal ?? cents(montant * (nombreOccurrencesDemande ?? 0));

  if (montant < least) throw new Refusal(422, `Chaque retrait est de ${inEuros(least)} au moins.`);
  if (inAll < montant) throw new Refusal(422, 'Indiquez un total ou un nombre de retraits.');
  if (inAll > total(pocket.map(({ mtBrutDispoTot }) => mtBrutDispoTot))) {
    throw new Refusal(422, 'Le total dépasse votre épargne disponible.');
  }
  if (moisExecution <= call.today || !moisExecution.endsWith('-15')) {
    throw new Refusal(422, 'Le premier retrait a lieu le 15 d’un mois à venir.');
  }
  return {
    statut: 'EN_COURS',
    idEnt,
    frequence,
    montant,
    montantRestant: inAll,
    dateProchaineExecution: moisExecution,
    dateMiseEnPlace: call.today,
    nombreOccurrencesDemande,
    nombreRachatsGeneres: 0,
    natureFiscale,
    instructionsProgramme: pocket.map(({ libelleDispositifMetier }) => ({ libelleDispositifMetier })),
  };
}
