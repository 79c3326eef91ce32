import { type CreneauRendezVous, PATHS, type RendezVous } from '@zuv/models';
import { ofRun, ofSaver } from '../run/memory';
import { found } from '../http/refusal';
import type { Routes, SaverCall } from '../http/routes';
import { workingDayAfter } from '../savers/calendar';

interface Appointment extends RendezVous {
  id: string;
}

/** Call-backs by an adviser. */
export function appointments(routes: Routes): void {
  routes.get(PATHS.rdvDisponibilites, slots);
  routes.get(PATHS.rdv, call => [appointmentOf(call, call.query.text('id'))]);

  // The slot may have been taken since it was offered: that is an answer, not a failure.
  routes.put(PATHS.modifierRdv, call => {
    const appointment = appointmentOf(call, call.params.id);
    const day = call.body.day('date');
    const half = call.body.number('numCreneau');
    const slot = slots(call).find(one => one.dateRdv === day && one.numCreneau === half);
    if (!slot || slot.nbRdvPris >= slot.nbRdvPossible) return { success: false };
    count(call, appointment, -1);
    Object.assign(appointment, { sousStatut: 'EN_ATTENTE', jourRdv: day, numeroCreneau: half });
    count(call, appointment, 1);
    return { success: true };
  });
  routes.delete(PATHS.deleteRdv, call => {
    const appointment = appointmentOf(call, call.params.id);
    count(call, appointment, -1);
    mine(call).splice(mine(call).indexOf(appointment), 1);
  });
}

/** Ten working days, one slot of them already full. */
function slots(call: SaverCall): CreneauRendezVous[] {
  return Array.from({ length: 20 }, (_, index) => {
    const dateRdv = workingDayAfter(call.today, 1 + Math.floor(index / 2));
    const numCreneau = index % 2;
    const taken = index === 1 ? 4 : index % 4;
    const moved = moves(call).get(`${dateRdv}/${numCreneau}`) ?? 0;
    return { dateRdv, numCreneau, nbRdvPossible: 4, nbRdvPris: taken + moved };
  });
}

/** Places that savers have taken or left since the start. */
const moves = ofRun(() => new Map<string, number>());

function count(call: SaverCall, { jourRdv, numeroCreneau }: Appointment, by: number): void {
  const slot = `${jourRdv}/${numeroCreneau}`;
  moves(call).set(slot, (moves(call).get(slot) ?? 0) + by);
}

const mine = ofSaver(({ saver, run }): Appointment[] =>
  saver.individu.login === '10000001'
    ? [
        {
          id: 'RDV-1',
          sousStatut: 'EN_ATTENTE',
          jourRdv: workingDayAfter(run.today, 2),
          numeroCreneau: 0,
          priorite: 1,
        },
        { id: 'RDV-2', sousStatut: 'LIEN_ENVOYE', jourRdv: null, numeroCreneau: null, priorite: 1 },
      ]
    : [],
);

function appointmentOf(call: SaverCall, id: string): Appointment {
  return found(mine(call).find(one => one.id === id));
}
