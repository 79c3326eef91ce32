import { type CreneauRendezVous, PATHS, type RendezVous, SousStatutRdv } from '@zuv/models';
import { type Day, workingDayAfter } from '@zuv/utils/days';
import { ofRun, ofSaver } from '../run/memory';
import { found, Refusal } from '../http/refusal';
import type { Routes, SaverCall } from '../http/routes';
import { alertsFor } from '../records/alerts';

interface Appointment extends RendezVous {
  id: string;
}

/** Call-backs by an adviser. */
export function appointments(routes: Routes): void {
  routes.get(PATHS.rdvDisponibilites, slots);
  routes.get(PATHS.rdv, call => [appointmentOf(call, call.query.text('id'))]);

  // The slot may have been taken since it was offered: that is an answer, not a failure.
  routes.put(PATHS.modifierRdv, call => {
    const appointment = changeable(call, call.params.id);
    const day = call.body.day('date');
    const half = call.body.number('numCreneau');
    // A telephone may send it twice: the place that has gone since is his own.
    if (appointment.jourRdv === day && appointment.numeroCreneau === half) return { success: true };
    const slot = slots(call).find(one => one.dateRdv === day && one.numCreneau === half);
    if (!slot || slot.nbRdvPris >= slot.nbRdvPossible) return { success: false };
    count(call, appointment, -1);
    Object.assign(appointment, { sousStatut: SousStatutRdv.EN_ATTENTE, jourRdv: day, numeroCreneau: half });
    count(call, appointment, 1);
    return { success: true };
  });
  routes.delete(PATHS.deleteRdv, call => {
    const appointment = changeable(call, call.params.id);
    count(call, appointment, -1);
    mine(call).splice(mine(call).indexOf(appointment), 1);
    const alerts = alertsFor(call);
    alerts.shown = alerts.shown.filter(
      ({ actionUrl }) => !actionUrl?.endsWith(`/call-back/${appointment.id}`),
    );
  });
}

/** Ten working days; one slot is already full, and the fifth day has no morning. */
function slots(call: SaverCall): CreneauRendezVous[] {
  return Array.from({ length: 20 }, (_, index) => {
    const dateRdv = workingDayAfter(call.today, 1 + Math.floor(index / 2));
    const numCreneau = index % 2;
    const taken = index === 1 ? 4 : index % 4;
    const moved = moves(call).get(`${dateRdv}/${numCreneau}`) ?? 0;
    return { dateRdv, numCreneau, nbRdvPossible: 4, nbRdvPris: taken + moved };
  }).filter((_, index) => index !== 8);
}

/** Places that savers have taken or left since the start. */
const moves = ofRun(() => new Map<string, number>());

function count(call: SaverCall, { jourRdv, numeroCreneau }: Appointment, by: number): void {
  const slot = `${jourRdv}/${numeroCreneau}`;
  moves(call).set(slot, (moves(call).get(slot) ?? 0) + by);
}

const offered = (id: string, more: Partial<Appointment> = {}): Appointment => ({
  id,
  sousStatut: SousStatutRdv.LIEN_ENVOYE,
  jourRdv: null,
  numeroCreneau: null,
  priorite: 1,
  ...more,
});
const booked = (id: string, jourRdv: Day, sousStatut: string = SousStatutRdv.EN_ATTENTE) =>
  offered(id, { sousStatut, jourRdv, numeroCreneau: 0 });

const SEEDS: Record<string, (today: Day) => Appointment[]> = {
  10000001: today => [booked('RDV-1', workingDayAfter(today, 2)), offered('RDV-2')],
  10000091: today => [
    booked('RDV-3', workingDayAfter(today), SousStatutRdv.UCCE),
    booked('RDV-4', today, 'CLOS'),
    offered('RDV-5', { priorite: 0 }),
  ],
  10000093: () => [offered('RDV-6')],
};

const mine = ofSaver(({ saver, run }) => SEEDS[saver.individu.login]?.(run.today) ?? []);

function appointmentOf(call: SaverCall, id: string): Appointment {
  return found(mine(call).find(one => one.id === id));
}

const CHANGEABLE: readonly string[] = [SousStatutRdv.LIEN_ENVOYE, SousStatutRdv.EN_ATTENTE];

/** Not once the call centre has taken it over, nor after the call. */
function changeable(call: SaverCall, id: string): Appointment {
  call.needs('individuOperation.valider');
  const appointment = appointmentOf(call, id);
  if (!CHANGEABLE.includes(appointment.sousStatut)) {
    throw new Refusal(409, 'Ce rendez-vous ne peut plus être modifié.');
  }
  return appointment;
}
