import {
  createEnvironmentInjector,
  createNgModule,
  EnvironmentInjector,
  runInInjectionContext,
  type Type,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, ROUTES, type Routes } from '@angular/router';
import { localBackEnd } from '../../testing/local-back-end';
import { saverStore } from '../../testing/saver-store';
import { GlobalReinit } from './app/app.action';

/** What belongs to the device or to everybody, and stays. Each other value of each slice goes with the saver. */
const STAYS = [
  /^(ConfigState|GlossimState|VersionState|router)\b/,
  /^AppState\.(baseUrl|appToUpdate|redirectUrl|redirectLogin|biometricsAvailable|biometricTypeInUse|hasStoredSession)$/,
  /^TagState\.tc_vars\.customVars\.site\.[67]$/,
];

describe('the store after a sign-out', () => {
  const backEnd = localBackEnd();

  // It loads the code of every area, one after the other.
  it('holds nothing of the saver, in any slice of any area', { timeout: 600_000 }, async () => {
    const { store } = await saverStore(backEnd);
    await openAll(TestBed.inject(Router).config, TestBed.inject(EnvironmentInjector));

    store.reset(mark(store.snapshot()));
    store.dispatch(new GlobalReinit());
    const left = marked(store.snapshot()).filter(path => !STAYS.some(stays => stays.test(path)));
    expect(left).toEqual([]);
  });
});

/** Loads every area, as the router does it: its slices join the store. */
async function openAll(routes: Routes, parent: EnvironmentInjector): Promise<void> {
  for (const { providers, children = [], loadChildren } of routes) {
    const injector = providers ? createEnvironmentInjector(providers, parent) : parent;
    await openAll(children, injector);
    if (!loadChildren) continue;
    const loaded = (await runInInjectionContext(injector, loadChildren)) as
      Type<unknown> | Routes | { default: Type<unknown> | Routes };
    const area = 'default' in loaded ? loaded.default : loaded;
    if (Array.isArray(area)) {
      await openAll(area, injector);
    } else {
      const { injector: own } = createNgModule(area, injector);
      await openAll(own.get(ROUTES, []).flat(), own.get(EnvironmentInjector));
    }
  }
}

const MARK = 'of the saver who left';

/** Gives each value, and each empty record, something that no slice begins with. */
function mark(value: unknown): unknown {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return MARK;
  const entries = Object.entries(value).map(([name, inner]) => [name, mark(inner)]);
  return entries.length ? Object.fromEntries(entries) : { [MARK]: MARK };
}

function marked(value: unknown, path = ''): string[] {
  if (value === MARK) return [path];
  return Object.entries(value && typeof value === 'object' ? value : {}).flatMap(([name, inner]) =>
    marked(inner, path ? `${path}.${name}` : name),
  );
}
