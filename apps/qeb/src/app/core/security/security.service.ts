import { HttpClient, type HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Authentication, PATHS, type SessionCheck } from '@zuv/models';
import { backEndUrl, keepOnNavigation } from '@zuv/services';
import { map, type Observable } from 'rxjs';

export interface SsoLogin {
  authToken: string;
  /** The saver that an adviser signs in for. */
  loginClone?: string;
}

export interface ConnexionReussie {
  /** Identifies this device. */
  uuid: string;
  typeConnexion: string;
  site: string;
  details: { Partenaire: string };
}

/** `isPwdSecure` is false when the saver has to choose another password. */
type WithPasswordState<T> = T & { isPwdSecure: boolean };

/** What is known of a signed-in saver's session. */
export type AuthSession = WithPasswordState<Authentication>;

@Injectable({ providedIn: 'root' })
export class SecurityService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  getSsoLoginFromAuthToken({ authToken, loginClone }: SsoLogin): Observable<AuthSession> {
    return this.http
      .get<Authentication>(this.url(PATHS.sso, { authToken }), {
        params: loginClone ? { loginClone } : {},
        observe: 'response',
        context: keepOnNavigation(),
      })
      .pipe(map(withPasswordState));
  }

  isSessionValid(): Observable<WithPasswordState<SessionCheck>> {
    return this.http
      .get<SessionCheck>(this.url(PATHS.session), { observe: 'response', context: keepOnNavigation() })
      .pipe(map(withPasswordState));
  }

  logout(): Observable<unknown> {
    return this.http.post(this.url(PATHS.logout), null);
  }

  postConnexionReussie(event: ConnexionReussie): Observable<unknown> {
    return this.http.post(this.url(PATHS.connexionReussie), { ...event, deviceUserId: event.uuid });
  }
}

function withPasswordState<T>({ body, headers }: HttpResponse<T>): WithPasswordState<T> {
  return { ...body!, isPwdSecure: headers.get('X-secure-pwd') !== 'MUST_SECURE' };
}
