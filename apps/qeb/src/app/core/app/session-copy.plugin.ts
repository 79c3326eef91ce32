import {
  getActionTypeFromInstance,
  InitState,
  type NgxsNextPluginFn,
  type NgxsPluginFn,
  UpdateState,
} from '@ngxs/store';
import { tap } from 'rxjs';
import { browserStorage } from '../utils/browser-storage';
import { log } from '../utils/log';
import { GlobalReinit, SaverReplaced } from './app.action';

const KEY = '@@STATE';
const storage = browserStorage('sessionStorage');

type Slices = Record<string, unknown>;

/**
 * Copies the slices of this list, and no other, into one record of the session storage, so that they outlive
 * a reload of the page. An area that is loaded later finds its slice there: what is stored for it is kept
 * until then, or until the saver leaves or another one comes.
 */
export function sessionCopy(names: readonly string[]): NgxsPluginFn {
  const listed = (slices: Slices) =>
    Object.fromEntries(Object.entries(slices).filter(([name]) => names.includes(name)));

  // The store looks at the function's prototype, which an arrow function doesn't have.
  return function copy(state: Slices, action: unknown, next: NgxsNextPluginFn) {
    const type = getActionTypeFromInstance(action);
    if (type === InitState.type || type === UpdateState.type) {
      const added = type === InitState.type ? state : ((action as UpdateState).addedStates ?? {});
      const stored = Object.entries(listed(read())).filter(([name]) => name in added);
      return next({ ...state, ...Object.fromEntries(stored) }, action);
    }
    return next(state, action).pipe(
      tap((after: Slices) => {
        if (type === GlobalReinit.type || type === SaverReplaced.type) return write(listed(after));
        // Of a page that the browser brings back, the other slices may be older than what is stored.
        const changed = names.filter(name => after[name] !== state[name]).map(name => [name, after[name]]);
        if (changed.length) write({ ...read(), ...Object.fromEntries(changed) });
      }),
    );
  };
}

function read(): Slices {
  try {
    return JSON.parse(storage.getItem(KEY) ?? '{}') as Slices;
  } catch {
    return {};
  }
}

function write(slices: Slices): void {
  const isKept = storage.setItem(KEY, JSON.stringify(slices));
  if (!isKept) log.warn('A reload of the page will lose what was entered');
}
