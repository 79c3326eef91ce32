import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type CreneauRendezVous, PATHS, type RendezVous } from '@zuv/models';
import { backEndUrl } from '@zuv/services';
import type { Observable } from 'rxjs';

export interface RendezVousChange {
  id: string;
  rendezVousData: {
    /** "dd/MM/yyyy" */
    date: string;
    /** 0 in the morning, 1 in the afternoon. */
    numCreneau: number;
    /** A first booking, or another day for one. */
    action: 'enregistrer' | 'modifier';
  };
}

/** Calls that the saver is promised. */
@Injectable({ providedIn: 'root' })
export class CallBackService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getRdvDisponibilites(): Observable<CreneauRendezVous[]> {
    return this.http.get<CreneauRendezVous[]>(this.url(PATHS.rdvDisponibilites));
  }

  getRdvInfo(id: string | number): Observable<RendezVous[]> {
    return this.http.get<RendezVous[]>(this.url(PATHS.rdv), { params: { id: String(id) } });
  }

  deleteRdv(id: string): Observable<unknown> {
    return this.http.delete(this.url(PATHS.deleteRdv, { id }), { params: { canalAnnulation: 'ANNULE' } });
  }

  modifierRdv({ id, rendezVousData }: RendezVousChange): Observable<{ success: boolean }> {
    return this.http.put<{ success: boolean }>(this.url(PATHS.modifierRdv, { id }), rendezVousData);
  }
}
