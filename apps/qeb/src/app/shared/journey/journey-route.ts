/*
 * Turns a plan into a parent route with one child per step. The parent's guard enters the journey
 * and loads its texts; the child's guard then asks `Journey` whether the step may open, and its
 * resolvers read what `Journey` holds.
 */
import { inject } from '@angular/core';
import type { ActivatedRouteSnapshot, Route } from '@angular/router';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { Journey, JOURNEY_PLAN } from './journey';
import type { JourneyPlan, Step } from './journey.model';

/** The routes of a journey, from its table of steps. See "How to add a journey" in docs/code.md. */
export function journeyRoute<Facade>(plan: JourneyPlan<Facade>): Route {
  const enter = async (route: ActivatedRouteSnapshot) => {
    // `inject` works in the synchronous part of a guard, so both calls stand before anything has
    // been awaited.
    inject(Journey).enter(route);
    await inject(GLOSSIM_PROVIDER)._i18n.loadNamespaces(['shared', ...plan.texts]);
    return true;
  };
  return {
    path: plan.path ?? '',
    providers: [Journey, { provide: JOURNEY_PLAN, useValue: plan }],
    canActivate: [enter],
    children: (plan.steps as readonly Step<unknown>[]).map(step => stepRoute(step, plan.title)),
  };
}

function stepRoute(step: Step<unknown>, title: string): Route {
  const { path, component, loadComponent, resolve, canActivate = [], confirmation } = step;
  return {
    path,
    pathMatch: 'full',
    ...(component ? { component } : { loadComponent }),
    data: { title, displayAct: !!confirmation },
    canActivate: [(route: ActivatedRouteSnapshot) => inject(Journey).open(step, route), ...canActivate],
    resolve: {
      ...resolve,
      // Resolvers run after the guards, so `open` has already made this the current step.
      tag: () => inject(Journey).tag,
      ...(confirmation && { record: () => inject(Journey).record }),
    },
  };
}
