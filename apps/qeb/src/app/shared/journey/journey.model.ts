import type { ProviderToken } from '@angular/core';
import type { ActivatedRouteSnapshot, MaybeAsync, Route } from '@angular/router';
import type { TagPage } from '../../core/atinternet/tag.model';

/** One screen of a journey. `Facade` is what the journey's entries are read from. */
export interface Step<Facade> extends Pick<Route, 'component' | 'loadComponent' | 'resolve' | 'canActivate'> {
  /** Below the journey's address; it may have parameters. */
  path: string;
  /** Key of its name in the steps bar. Screens of one name are one step of the bar. */
  name?: string;
  /** Whether the saver's choices lead through it; always, without this. */
  when?: (facade: Facade) => boolean;
  /** Whether it has got its answer. No later step opens before. */
  done?: (facade: Facade) => boolean;
  /** A condition of its own: true, false for the journey's start, or the path to go to. It runs like a guard. */
  needs?: (facade: Facade, route: ActivatedRouteSnapshot) => MaybeAsync<boolean | string>;
  /** Opened from another step and left back to it: "next" and "previous" pass it by. */
  detour?: boolean;
  /** Shows the record of `Journey.finish` through its input `record`. Without one it opens only if `needs` says so. */
  confirmation?: boolean;
  /** Its page view, for analytics. */
  tag?: TagPage | ((facade: Facade) => TagPage);
}

export interface JourneyPlan<Facade> {
  /** Below the route that holds the journey; it may have parameters. */
  path?: string;
  /** Key of its name: the title of each step's page. */
  title: string;
  /** Key of the name above the steps, where the saver's form has a more exact one. */
  heading?: (facade: Facade) => string | undefined;
  /** Namespaces, loaded before the first step opens. */
  texts: readonly string[];
  facade: ProviderToken<Facade>;
  /** Forgets all that the saver has entered. */
  clear: (facade: Facade) => void;
  /** The first one is where it starts. */
  steps: readonly Step<Facade>[];
  /** Addresses elsewhere under which it goes on. */
  also?: RegExp;
  /** The confirmations among them. */
  ends?: RegExp;
  /** Keys of the names of the steps that led to it, when it goes on with another journey. */
  after?: readonly string[];
}
