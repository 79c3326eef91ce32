import { NgxsUnhandledActionsLogger } from '@ngxs/store';
import { InitState, UpdateState } from '@ngxs/store/plugins';
import { ExternalNavigation } from '../app/app.action';
import { PushPoll2faCancel } from '../push/poll.action';

/** What `Requests.send` lets the store know. */
export const told = new WeakSet<object>();

/** Told to whoever listens, as every success and refusal is. */
const EVENTS: unknown[] = [InitState, UpdateState, ExternalNavigation, PushPoll2faCancel];

/**
 * For development and specs. Where no slice handles an action, it ends as if it were done, and who waits for its answer
 * waits for ever: mostly the slice isn't loaded. So that fails aloud.
 */
export const unhandledActions = {
  provide: NgxsUnhandledActionsLogger,
  useValue: {
    warn(action: object) {
      const { name, type } = action.constructor as typeof action.constructor & { type?: string };
      if (
        told.has(action) ||
        EVENTS.includes(action.constructor) ||
        type?.startsWith('[Forms]') || // the plugin that keeps forms answers its own
        /(Succ?ess?|Error|Unanswered)$/.test(name)
      )
        return;
      // Thrown here, it would end the store. A rejection that nobody awaits reaches the console, and fails a spec.
      void Promise.reject(new Error(`No slice that is loaded handles ${name}: see SaverStores`));
    },
  },
};
