import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type OrganisationParametre, PATHS } from '@zuv/models';
import { queryList } from '@zuv/utils';
import type { Observable } from 'rxjs';
import { backEndUrl } from './api-config';
import { expecting } from './http/unreadable-answer';

/** Switches and limits of an account keeper. */
@Injectable({ providedIn: 'root' })
export class OrganisationService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getOrganisations(tccpId: string, ...noms: string[]): Observable<OrganisationParametre[]> {
    const url = this.url(PATHS.organisationParametres, { idTc: tccpId });
    return this.http.get<OrganisationParametre[]>(`${url}?nom=${queryList(noms)}`, {
      context: expecting([{ nom: 'string' }]),
    });
  }
}
