import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { type Authentication, PATHS } from '@zuv/models';
import { backEndUrl, keepOnNavigation } from '@zuv/services';
import { map, type Observable } from 'rxjs';
import type { AuthSession } from '../security/security.model';
import { withPasswordState } from '../security/security.service';
import type { PushAnswer, PushToken } from './push.action';

/** What the back end does for push messages. */
@Injectable({ providedIn: 'root' })
export class PushService {
  private readonly http = inject(HttpClient);
  private readonly url = backEndUrl();

  register({ uuid, ...token }: PushToken): Observable<unknown> {
    return this.http.put(this.url(PATHS.pushRegistration, { uuid }), token);
  }

  unregister(uuid: string): Observable<unknown> {
    return this.http.delete(this.url(PATHS.pushRegistration, { uuid }));
  }

  /** Answers a sign-in somewhere else. Only this request carries a token of its own. */
  complete2FA({ jti, valid, token }: PushAnswer): Observable<unknown> {
    return this.http.post(
      this.url(PATHS.pushComplete),
      { jti, valid },
      { headers: token ? { 'X-vuxo-authorization': token } : {} },
    );
  }

  /** The session of a sign-in that was approved; null while nobody has answered. */
  getApproval(jti: string, uuid: string): Observable<AuthSession | null> {
    return this.http
      .get<Authentication | null>(this.url(PATHS.pushWait, { jti }), {
        params: { uuid },
        observe: 'response',
        context: keepOnNavigation(),
      })
      .pipe(map(answer => (answer.body ? (withPasswordState(answer) as AuthSession) : null)));
  }
}
