import { PATHS } from '@zuv/models';
import { type Routes, sessionOf } from '../routes';
import { SESSION_COOKIE } from '../session';

export function session(routes: Routes): void {
  routes.open('GET', PATHS.session, call => {
    const session = sessionOf(call);
    return session ? { isAuthenticated: true, login: session.login } : { isAuthenticated: false };
  });
  routes.open('POST', PATHS.logout, ({ run, request, reply }) => {
    run.sessions.end(request.cookies[SESSION_COOKIE]);
    reply.clearCookie(SESSION_COOKIE, { path: '/' });
  });
}
