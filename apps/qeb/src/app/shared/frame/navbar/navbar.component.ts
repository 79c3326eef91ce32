import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  signal,
  ViewEncapsulation,
} from '@angular/core';
import { RouterLink, RouterLinkActive } from '@angular/router';
import { filter, fromEvent, map, type Observable, shareReplay } from 'rxjs';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../../core/config/config.provider';
import { focusPage } from '../../../core/utils/focus-page';
import { ButtonActComponent } from '../button-act/button-act.component';
import { EditionLogoComponent } from '../edition-logo/edition-logo.component';
import { SharedModule } from '../../shared.module';

/** Past this offset the header stays in view. */
const FIXED_FROM = 90;

/** The head of every page: logo, menu and act button. On a phone the menu stands at the foot of the screen. */
@Component({
  selector: 'app-navbar',
  imports: [AsyncPipe, ButtonActComponent, EditionLogoComponent, RouterLink, RouterLinkActive, SharedModule],
  templateUrl: './navbar.component.html',
  styleUrl: './navbar.component.scss',
  // The page makes room for the menu at its foot.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NavbarComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly config = inject(CONFIG_PROVIDER);

  readonly isMono83$ = input.required<Observable<boolean>>();
  readonly consultRoboAdvisor$ = input.required<Observable<boolean>>();
  readonly applyRoboAdvisor$ = input.required<Observable<boolean>>();
  readonly canDisplayActButton$ = input.required<Observable<boolean>>();
  readonly activationRente$ = input.required<Observable<boolean>>();
  readonly activationSimulateur$ = input.required<Observable<boolean>>();
  readonly activationDemandeTransfert$ = input.required<Observable<boolean>>();
  readonly estIndividuPer = input<boolean | null>();

  protected readonly tcc = this.config.configTCC;
  protected readonly config$ = this.config.getConfig().pipe(
    filter(config => !!config),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
  protected readonly logoInput$ = this.config$.pipe(
    map(({ idTc, tcc, labelTc }) => ({ idTc, tcc, labelTc })),
  );
  protected readonly hasUnreadNews$ = this.app.getHeadersnews();

  protected readonly menu = [
    { address: '/dashboard', icon: 'menu_home', label: 'navbar#ui.cmp.navbar.home' },
    { address: '/journal', icon: 'menu_clock', label: 'navbar#ui.cmp.navbar.journal' },
    { address: '/messagerie', icon: 'menu_envelope', label: 'navbar#ui.cmp.navbar.messages' },
    { address: '/profil', icon: 'menu_profile', label: 'navbar#ui.cmp.navbar.profile' },
  ];

  protected readonly toPage = focusPage;
  protected readonly navfix = signal(false);
  protected readonly direction = signal<'up' | 'down' | null>(null);
  private lastScrollTop = 0;
  private hasScrolledUp = false;

  constructor() {
    fromEvent(window, 'scroll')
      .pipe(takeUntilDestroyed(inject(DestroyRef)))
      .subscribe(() => this.follow(document.scrollingElement?.scrollTop ?? 0));
  }

  /** Marks the direction only after a first way up, so that the header doesn't leave a page that is just read. */
  private follow(offset: number): void {
    this.navfix.set(offset > FIXED_FROM);
    if (offset <= FIXED_FROM) return;
    if (offset <= this.lastScrollTop) {
      this.hasScrolledUp = true;
      this.direction.set('up');
    } else if (this.hasScrolledUp) {
      this.direction.set('down');
    }
    this.lastScrollTop = offset;
  }
}
