import type { Routes } from '../routes';
import { readSwitches } from '../switches';

/** What only the local back end answers: tests and developers turn the world with it. */
export function testHandles(routes: Routes): void {
  routes.post('/local/reset', ({ run, body }) => run.reset(body.optional('login') ?? undefined));

  routes.put('/local/switches', ({ run, request }) => {
    const { session, ...switches } = readSwitches(request.body);
    run.turn(switches);
    if (session) run.sessions.endAll();
    return run.switches;
  });
}
