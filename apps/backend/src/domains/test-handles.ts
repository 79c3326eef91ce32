import { keypadDigits } from '../access/keypads';
import { answerApproval, pendingApproval } from '../access/push';
import { found } from '../http/refusal';
import type { Routes } from '../http/routes';
import { readSwitches } from '../run/switches';
import { sendNotices } from './payments/card-provider';

/** The "/local/" routes, with which tests and developers reset data and set switches. */
export function testHandles(routes: Routes): void {
  routes.post('/local/reset', ({ run, body }) => run.reset(body.optional('login') ?? undefined));

  routes.put('/local/switches', ({ run, request }) => {
    const { session, ...switches } = readSwitches(request.body);
    run.turn(switches);
    if (run.switches.cardNotices === 'sent') sendNotices({ run });
    if (session) run.sessions.endAll();
    return run.switches;
  });

  routes.get('/local/keypads/:id', ({ run, params }) => ({ digits: found(keypadDigits(run, params.id)) }));
  routes.get('/local/messages', ({ run, query }) => found(run.saver(query.text('login'))).messages);

  routes.get('/local/push', ({ run, query }) => ({
    jti: found(pendingApproval(run, found(run.saver(query.text('login'))))),
  }));
  routes.post('/local/push/:jti', ({ run, params, body }) =>
    answerApproval(run, params.jti, body.flag('valid')),
  );
}
