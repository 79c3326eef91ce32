import { ChangeDetectionStrategy, Component, computed, DOCUMENT, inject } from '@angular/core';
import { rxResource, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { Categorie, CodeAlerte } from '@zuv/models';
import { sumAmounts } from '@zuv/utils';
import { filter, map, merge, take, timer } from 'rxjs';
import { CONFIG_PROVIDER } from '../core/config/config.provider';
import { NothingComponent } from '../shared/ui/nothing/nothing.component';
import { SharedModule } from '../shared/shared.module';
import { SpinnerComponent } from '../shared/ui/spinner/spinner.component';
import { BanniereComponent } from './alertes/banniere.component';
import { CommunicationsComponent } from './alertes/communications.component';
import { PopinComponent } from './alertes/popin.component';
import { PrimesComponent } from './alertes/primes.component';
import { BienvenueComponent } from './bienvenue/bienvenue.component';
import { CartesComponent } from './cartes/cartes.component';
import { CartesVisionAgregeeComponent } from './cartes/cartes-visionagregee.component';
import { ContributionsComponent } from './contributions/contributions.component';
import { DASHBOARD_PROVIDER } from './dashboard.provider';
import { DroitsRenteComponent } from './droits-rente/droits-rente.component';
import { KeptHeightDirective } from './kept-height.directive';
import { PiedComponent } from './pied/pied.component';
import { TotalEpargneComponent } from './total-epargne/total-epargne.component';
import { WesaveComponent } from './wesave/wesave.component';

/** How long the lower blocks wait for the total before they load, in milliseconds. */
const HEAD_START = 1000;

/** The home page. Each block stands for itself: one that is late or fails holds up no other. */
@Component({
  selector: 'app-dashboard',
  imports: [
    BanniereComponent,
    BienvenueComponent,
    CartesComponent,
    CartesVisionAgregeeComponent,
    CommunicationsComponent,
    ContributionsComponent,
    DroitsRenteComponent,
    KeptHeightDirective,
    NothingComponent,
    PiedComponent,
    PopinComponent,
    PrimesComponent,
    RouterLink,
    SharedModule,
    SpinnerComponent,
    TotalEpargneComponent,
    WesaveComponent,
  ],
  templateUrl: './dashboard.component.html',
  styleUrl: './dashboard.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardComponent {
  private readonly dashboard = inject(DASHBOARD_PROVIDER);

  protected readonly Categorie = Categorie;
  /** End of the keys that an edition could word anew. */
  protected readonly titleKey = 'epargne';
  protected readonly wesaveUrl = inject(CONFIG_PROVIDER).wesaveUrl;
  protected readonly hasLinkedSite = this.dashboard.hasLinkedSite;

  protected readonly individu = rxResource({ stream: () => this.dashboard.getIndividu() });
  protected readonly cartes = rxResource({ stream: () => this.dashboard.getCartesDispositifs() });

  /** True once the total is shown or its delay is over: the other blocks may load. */
  protected readonly isNext = toSignal(
    merge(toObservable(this.cartes.isLoading).pipe(filter(isLoading => !isLoading)), timer(HEAD_START)).pipe(
      take(1),
      map(() => true),
    ),
    { initialValue: false },
  );

  protected readonly alertes = rxResource({
    params: () => this.isNext() || undefined,
    stream: () =>
      this.dashboard.loadAlertes(
        [
          Categorie.ACCUEIL_PRIME,
          Categorie.ACCUEIL_ALERTE,
          Categorie.ACCUEIL_POPIN,
          Categorie.ACCUEIL_SLIDER_TOP,
          Categorie.ACCUEIL_SLIDER_BOTTOM,
        ],
        [CodeAlerte.SMB_NON_LU],
      ),
  });

  private readonly compteRelie = computed(() => {
    const saver = this.individu.hasValue() ? this.individu.value() : undefined;
    return saver?.estVisionAgregeeActiveeEnt === true ? saver.loginVisionAgregee : undefined;
  });
  protected readonly montantVisionAgregee = rxResource({
    params: () => (this.isNext() && this.compteRelie()) || undefined,
    stream: () => this.dashboard.getLinkedAccountAmount(),
  });

  /** Held on the linked account. */
  protected readonly ailleurs = computed(() =>
    this.montantVisionAgregee.hasValue() ? (this.montantVisionAgregee.value() ?? 0) : 0,
  );
  /** The linked account's card fills the row that a single plan leaves free. */
  protected readonly isBesideOnlyPlan = computed(
    () =>
      this.cartes.hasValue() && this.cartes.value().length === 1 && !!this.cartes.value()[0]?.displayMontant,
  );
  protected readonly totalEpargne = computed(() =>
    this.cartes.hasValue()
      ? sumAmounts([...this.cartes.value().map(({ mtBrut }) => mtBrut), this.ailleurs()])
      : undefined,
  );

  constructor() {
    // the pages of a plan put its colour there
    const { dataset } = inject(DOCUMENT).body;
    if (dataset['theme']) delete dataset['theme'];
  }

  protected retry(): void {
    this.individu.reload();
    this.cartes.reload();
  }

  protected reloadUser(loginVisionAgregee: string): void {
    this.dashboard.reloadUser(loginVisionAgregee);
  }

  protected doSsoJyxWithToken(): void {
    this.dashboard.ssoLinkedAccount();
  }
}
