import { inject } from '@angular/core';
import { type ActivatedRoute, NavigationStart, type Params, Router } from '@angular/router';
import { Store } from '@ngxs/store';
import { HttpCancelService } from '@zuv/services';
import { filter, ReplaySubject } from 'rxjs';
import { AuthState } from '../security/auth.state';
import { OwnerState } from '../security/owner.state';
import { AppSetRedirectUrl } from './app.action';
import { AppState } from './app.state';
import { NavigationService } from './navigation.service';

/** What a route says about the frame around it. */
export interface NavigationData {
  /** Translation key of the page title. */
  title?: string;
  /** False hides the header; a missing value shows it. */
  displayNavbar?: boolean;
  displayAct?: boolean;
  [key: string]: unknown;
}

export interface NavigationExtra {
  relativeTo?: ActivatedRoute;
  state?: Record<string, unknown>;
  replaceUrl?: boolean;
  info?: unknown;
}

/** The part of the facade that moves the saver through the application. */
export abstract class AppNavigation {
  protected readonly store = inject(Store);
  protected readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  private readonly pendingRequests = inject(HttpCancelService);

  /** Data of the last route that was shown. */
  readonly navigationData$ = new ReplaySubject<NavigationData>(1);
  /** The pages that the back bar leads through, oldest first. */
  history: readonly string[] = [];

  constructor() {
    this.router.events
      .pipe(filter(event => event instanceof NavigationStart))
      .subscribe(event => this.leaveFinishedSteps(event));
  }

  get currentUrl(): string {
    return this.navigation.currentUrl;
  }

  get previousUrl(): string | undefined {
    return this.history.at(-1);
  }

  get redirectUrl(): string | null {
    return this.store.selectSnapshot(AppState.redirectUrl);
  }

  navigate(commands: unknown[], queryParams?: Params | null, extras?: NavigationExtra): void {
    void this.router.navigate(commands, { queryParams, ...extras });
  }

  /** Opens an outside page: http, https, mailto and tel only. */
  navigateExternal(address: string): void {
    this.navigation.navigateExternal(address);
  }

  /** Home, or to the sign-in, from the first page of a tab: behind it the browser has none of ours. */
  back(): void {
    if (this.previousUrl) {
      void this.router.navigateByUrl(this.previousUrl);
    } else if (this.router.lastSuccessfulNavigation()?.previousNavigation || this.navigation.cameBefore) {
      this.navigation.back();
    } else {
      this.navigate([this.store.selectSnapshot(AuthState.token) ? '/dashboard' : '/connexion']);
    }
  }

  pushState(path: string): void {
    if (path !== this.previousUrl) {
      this.history = [...this.history, path];
    }
  }

  popState(): void {
    this.history = this.history.slice(0, -1);
  }

  clearHistory(): void {
    this.history = [];
  }

  setRedirectUrl(path: string | null): void {
    this.store.dispatch(new AppSetRedirectUrl(path, this.store.selectSnapshot(OwnerState.login)));
  }

  setNavigationData(data: NavigationData): void {
    this.navigationData$.next(data);
  }

  cancelPendingRequests(): void {
    this.pendingRequests.cancelPendingRequests();
  }

  /** The browser's back button leads into no step of a sign-in that is over or was left: it starts again. */
  private leaveFinishedSteps({ url, restoredState }: NavigationStart): void {
    if (restoredState && url.startsWith('/connexion/') && !this.store.selectSnapshot(AuthState.token)) {
      void this.router.navigateByUrl('/connexion', { replaceUrl: true });
    }
  }
}
