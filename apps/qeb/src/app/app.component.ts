import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  Injector,
  type OnInit,
  signal,
  ViewEncapsulation,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, ResolveEnd, Router, RouterOutlet } from '@angular/router';
import { DevicePlatform } from '@zuv/models';
import { filter, firstValueFrom } from 'rxjs';
import { environment } from '../environments/environment';
import { APP_PROVIDER } from './core/app/app.provider';
import { LateFiles } from './core/app/late-files';
import { isPhone, PLATFORM, PREFERENCES, TRACKING_PERMISSION, type TrackingAnswer } from './core/device';
import { log } from './core/utils/log';
import { KeepAliveComponent } from './keep-alive/keep-alive.component';
import { I18nDebuggerComponent } from './shared/glossim/i18n-debugger.component';
import type { DeepLinks } from './start/deep-links';
import { Edition } from './start/edition';
import { EditionLook } from './start/edition-look';
import { KeptFocus } from './start/kept-focus';
import { NavigationHistory } from './start/navigation-history';
import { OtherWindows } from './start/other-windows';
import { OutsidePages } from './start/outside-pages';
import { OutsideScripts } from './start/outside-scripts';
import { PageHeaderComponent } from './start/page-header.component';
import { PageTitle } from './start/page-title';
import { PageViews } from './start/page-views';
import { SessionEvents } from './start/session-events';
import { StartUp } from './start/start-up';
import { TranslatedPage } from './start/translated-page';

/** The frame around every screen, and the order in which the application starts. */
@Component({
  selector: 'app-root',
  imports: [I18nDebuggerComponent, KeepAliveComponent, PageHeaderComponent, RouterOutlet],
  templateUrl: './app.component.html',
  styleUrl: './app.component.css',
  // one rule reaches the footers of all screens
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppComponent implements OnInit {
  /** Injected first: its constructor sends the start-up requests. */
  private readonly startUp = inject(StartUp);
  private readonly platform = inject(PLATFORM);
  private readonly preferences = inject(PREFERENCES);
  private readonly tracking = inject(TRACKING_PERMISSION);
  private readonly router = inject(Router);
  private readonly destroyed = inject(DestroyRef);
  private readonly app = inject(APP_PROVIDER);
  private readonly edition = inject(Edition);
  private readonly look = inject(EditionLook);
  private readonly scripts = inject(OutsideScripts);
  private readonly injector = inject(Injector);
  private readonly title = inject(PageTitle);
  private readonly followers = [
    inject(NavigationHistory),
    inject(PageViews),
    inject(SessionEvents),
    inject(OtherWindows),
    inject(OutsidePages),
    inject(KeptFocus),
    inject(TranslatedPage),
  ];

  protected readonly lateFiles = inject(LateFiles);

  private links?: Promise<DeepLinks>;

  /** The first screen can show. */
  readonly glossimIsOk = signal(false);
  protected readonly pageTitle = this.title.current;
  protected readonly loading = toSignal(this.app.isLoading());
  protected readonly authToken = toSignal(this.app.getAuthToken());
  /** Whether to load the translation debugger, which savers never need. */
  protected readonly glossimDebug = computed(
    () => !environment.production || (!!this.authToken() && this.app.agentCloneur),
  );

  constructor() {
    void this.migratePreferences();
    this.initializeLocalApp();
  }

  initializeLocalApp(): void {
    if (isPhone(this.platform)) this.links = this.followPhone();
    this.decorate([this.look.loadTheme()]);
    void this.start();
  }

  ngOnInit(): void {
    this.followers.forEach(follower => follower.follow());
  }

  /** Cancels pending GET requests on navigation, except towards the home page, whose requests start early. */
  setupCancelInterceptor(): void {
    this.router.events
      .pipe(
        filter(event => event instanceof ResolveEnd && !event.url.includes('/dashboard')),
        takeUntilDestroyed(this.destroyed),
      )
      .subscribe(() => this.app.cancelPendingRequests());
  }

  requestPermission(): Promise<TrackingAnswer> {
    return this.tracking.ask();
  }

  async checkAppLaunchUrl(): Promise<string | undefined> {
    return (await this.links)?.checkAppLaunchUrl();
  }

  /** The start-up requests are already sent; this awaits them in dependency order. */
  private async start(): Promise<void> {
    await this.startUp.configuration;
    await this.startUp.texts;
    this.edition.follow();
    await this.startUp.session;
    // also without a configuration: the sign-in page shows the notice
    this.glossimIsOk.set(true);
    const firstScreen = firstValueFrom(
      this.router.events.pipe(filter(event => event instanceof NavigationEnd)),
    );
    this.router.initialNavigation();
    await firstScreen;
    this.title.follow(); // drawn with the screen
    this.edition.followIcons();
    this.decorate([
      // only now, so that outside scripts never see a token in the address
      this.scripts.initKameleoon(),
      this.scripts.initTagCommander(),
      this.followApprovals(),
      import('./start/double-press').then(m => this.injector.get(m.DoublePress).follow()),
    ]);
    this.setupCancelInterceptor();
    (await this.links)?.openFrom(await this.checkAppLaunchUrl());
    if (this.platform === DevicePlatform.IOS) {
      await this.requestPermission();
    }
  }

  private async followPhone(): Promise<DeepLinks> {
    const { BackButton, DeepLinks, KeptFiles, KeyboardSettings } = await import('./start/on-phone');
    this.injector.get(BackButton).follow();
    this.injector.get(KeptFiles).follow();
    this.injector.get(KeyboardSettings).follow();
    const links = this.injector.get(DeepLinks);
    links.listen();
    return links;
  }

  /** Loads with the home page: in a browser, nobody is asked to approve anything before. */
  private async followApprovals(): Promise<void> {
    const concerned = this.app.getAuthToken().pipe(filter(token => !!token || isPhone(this.platform)));
    await firstValueFrom(concerned);
    const { PushApproval } = await import('./start/push-approval');
    this.injector.get(PushApproval).follow();
  }

  /** Theme and analytics are optional: nothing awaits them, and a failure is only logged. */
  private decorate(extras: Promise<unknown>[]): void {
    for (const extra of extras) {
      extra.catch((error: unknown) => log.warn(`Left out at the start: ${error}`));
    }
  }

  private async migratePreferences(): Promise<void> {
    const { existing, migrated } = await this.preferences.migrate();
    existing.forEach(key => log.info(`All ready migrated key: ${key}`));
    migrated.forEach(key => log.info(`Done migrated key: ${key}`));
    if (!existing.length && !migrated.length) {
      log.info('No data to migrate: OK');
    }
  }
}
