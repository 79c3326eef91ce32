import {
  ApplicationRef,
  DestroyRef,
  inject,
  Injectable,
  InjectionToken,
  Injector,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  type ActivatedRouteSnapshot,
  createUrlTreeFromSnapshot,
  NavigationEnd,
  type Params,
  Router,
  type UrlTree,
} from '@angular/router';
import { Actions, ofActionDispatched } from '@ngxs/store';
import { catchError, filter, firstValueFrom, isObservable, type Observable, of, take } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { fetchAhead } from '../../core/app/fetch-ahead';
import type { TagPage } from '../../core/atinternet/tag.model';
import { OpenOrders } from '../../core/http/open-orders';
import { OperationRecorded } from '../../core/operation/operation-recorded.action';
import { READ_NOTICES } from '../fonds/fund-notices/read-notices';
import type { JourneyPlan, Step } from './journey.model';

export const JOURNEY_PLAN = new InjectionToken<JourneyPlan<unknown>>('JOURNEY_PLAN');

type AnyStep = Step<unknown>;

const pathOf = (url: string) => url.replace(/[?#].*/, '');
/** A step with parameters has no address that the frame could know. */
const hasAddress = ({ path }: AnyStep) => !path.includes(':');

/**
 * A journey's life: which step may open, what comes before and after it, and its one end.
 * Each route of `journeyRoute` has its own; the screens inject it.
 */
@Injectable()
export class Journey {
  private readonly app = inject(APP_PROVIDER);
  private readonly application = inject(ApplicationRef);
  private readonly orders = inject(OpenOrders);
  private readonly plan = inject(JOURNEY_PLAN);
  private readonly readNotices = inject(READ_NOTICES);
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);

  /** Its address, parameters filled in, for as long as the saver is on the way. */
  private address?: string;
  private hasShownStep = false;
  /** She has come past the first step, and nothing was recorded since: leaving loses what she entered. */
  private hasEntries = false;
  private outcome?: unknown;
  private readonly isRestarted = signal(false);
  private readonly isFinishing = signal(false);

  /** The saver came to a later step without its entries, as after a reload of the page. */
  readonly restarted = this.isRestarted.asReadonly();
  /** The request is accepted and the confirmation on its way. */
  readonly finishing = this.isFinishing.asReadonly();
  /** The step that opened last. */
  step: AnyStep = this.plan.steps[0]!;

  constructor() {
    this.router.events
      .pipe(
        filter(event => event instanceof NavigationEnd),
        takeUntilDestroyed(inject(DestroyRef)),
      )
      .subscribe(({ urlAfterRedirects }) => this.arrive(pathOf(urlAfterRedirects)));
    inject(Actions)
      .pipe(ofActionDispatched(OperationRecorded), takeUntilDestroyed())
      .subscribe(() => (this.hasEntries = false));
  }

  // For the screens

  get title(): string {
    return this.plan.heading?.(this.facade) ?? this.plan.title;
  }

  /** The page view of the step, for analytics. */
  get tag(): TagPage | undefined {
    const { tag } = this.step;
    return typeof tag === 'function' ? tag(this.facade) : tag;
  }

  /** Another page is on its way. */
  get isLeaving(): boolean {
    return !!this.router.currentNavigation();
  }

  /** To the next step that the saver's choices lead through. One with parameters takes `go`. */
  next(): void {
    const later = this.road().find(step => this.placeOf(step) > this.placeOf(this.step));
    if (later) this.go(later.path);
  }

  /** To the step before; from the first one, home. */
  previous(): void {
    this.go(this.addressableBefore(this.step)?.path ?? '/dashboard');
  }

  /** To a path of the journey, or to an address that begins with "/". */
  go(path: string, queryParams?: Params): void {
    void this.router.navigateByUrl(this.urlOf(path, queryParams));
  }

  /** After a refusal: reads anew what the saver has chosen from, and leads back to that choice. */
  chooseAgain(load: Observable<unknown>, path: string): void {
    const { step } = this;
    load
      .pipe(
        take(1),
        catchError(() => of(null)),
      )
      .subscribe(() => {
        if (this.address && this.step === step) this.go(path);
      });
  }

  /** Success: shows the confirmation with this record, in place of the last step, and forgets the entries. */
  finish(record: unknown, path = this.plan.steps.find(step => step.confirmation)!.path): void {
    this.outcome = record;
    this.isFinishing.set(true);
    void this.confirm(path).finally(() => {
      this.plan.clear(this.facade);
      this.isFinishing.set(false);
    });
  }

  /** Keys of the names in the steps bar. */
  names(): string[] {
    return [...new Set([...(this.plan.after ?? []), ...this.road().flatMap(({ name }) => name ?? [])])];
  }

  // For the routes

  get record(): unknown {
    return this.outcome;
  }

  /** Another address is another journey: a second form must not inherit the entries of the first. */
  enter(route: ActivatedRouteSnapshot): void {
    const address = pathOf(this.router.serializeUrl(createUrlTreeFromSnapshot(route, ['.'])));
    if (this.address !== address) {
      this.end();
      this.app.refreshIndividu();
    }
    this.address = address;
  }

  /** Call it as a guard: `needs` may inject. */
  async open(step: AnyStep, route: ActivatedRouteSnapshot): Promise<boolean | UrlTree> {
    // Whoever goes back before her order is answered would confirm it again: she stays, and the confirmation comes.
    const isBack = this.hasShownStep && this.placeOf(step) <= this.placeOf(this.step);
    if (isBack && this.orders.areAwaitedHere) return false;
    const verdict = this.check(step, route);
    const instead = await (isObservable(verdict)
      ? firstValueFrom(verdict, { defaultValue: false })
      : verdict);
    if (instead === true) {
      this.step = step;
      return true;
    }
    // The browser's own buttons also lead to steps whose order was recorded: nothing is lost there.
    const isLost = !this.router.navigated || this.router.url.startsWith('/connexion') || this.hasEntries;
    if (isLost && !this.hasShownStep && !step.confirmation) {
      if (instead !== '/dashboard') this.isRestarted.set(true);
      else this.app.showSnackBar({ message: 'shared#journey.lost' });
    }
    return this.urlOf(instead === false ? this.plan.steps[0]!.path : instead);
  }

  /** Without the confirmation's script he must not believe that nothing was sent: the home page tells him. */
  private async confirm(path: string): Promise<void> {
    let url: UrlTree | string = this.urlOf(path);
    try {
      await this.plan.steps.find(step => step.path === path)?.loadComponent?.();
    } catch {
      this.app.showSnackBar({ message: 'ui.page.error.demande_acceptee' });
      url = '/dashboard';
    }
    await this.router.navigateByUrl(url, { replaceUrl: true });
  }

  private check(step: AnyStep, route: ActivatedRouteSnapshot) {
    if (step.confirmation) return this.outcome !== undefined || (step.needs?.(this.facade, route) ?? false);
    const unanswered = this.road().find(
      before => this.placeOf(before) < this.placeOf(step) && before.done?.(this.facade) === false,
    );
    if (unanswered) return (hasAddress(unanswered) ? unanswered : this.addressableBefore(unanswered)!).path;
    if (step.when?.(this.facade) === false) return this.addressableBefore(step)?.path ?? false;
    return step.needs?.(this.facade, route) ?? true;
  }

  private arrive(path: string): void {
    if (!this.address) return;
    if (!`${path}/`.startsWith(`${this.address}/`) && !this.plan.also?.test(path)) return this.end();
    if (this.hasShownStep) this.isRestarted.set(false);
    if (!this.step.confirmation) this.outcome = undefined;
    this.hasShownStep = true;
    const { steps, ends } = this.plan;
    this.hasEntries =
      this.step !== steps[0] &&
      !this.step.confirmation &&
      !ends?.test(path) &&
      steps.some(({ confirmation }) => confirmation);
    const [, area = ''] = path.split('/');
    void this.application.whenStable().then(() => fetchAhead(area));
  }

  private end(): void {
    if (this.address) this.plan.clear(this.facade);
    this.readNotices.clear();
    this.address = this.outcome = undefined;
    this.hasShownStep = false;
    this.isRestarted.set(false);
  }

  private get facade(): unknown {
    return this.injector.get(this.plan.facade);
  }

  private road(): AnyStep[] {
    return this.plan.steps.filter(
      step => !step.detour && !step.confirmation && step.when?.(this.facade) !== false,
    );
  }

  private placeOf(step: AnyStep): number {
    return this.plan.steps.indexOf(step);
  }

  private addressableBefore(step: AnyStep): AnyStep | undefined {
    return this.road()
      .filter(before => this.placeOf(before) < this.placeOf(step) && hasAddress(before))
      .at(-1);
  }

  private urlOf(path: string, queryParams: Params = {}): UrlTree {
    const url = this.router.parseUrl(
      path.startsWith('/')
        ? path
        : [this.address, path].filter(Boolean).join(path.startsWith('?') ? '' : '/'),
    );
    url.queryParams = { ...url.queryParams, ...queryParams };
    return url;
  }
}
