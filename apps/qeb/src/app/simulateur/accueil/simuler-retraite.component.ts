import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { Abonnement, ConsentementBRI } from '@zuv/models';
import { SIMULATEUR_PROVIDER } from '../../core/simulateur-retraite/simulateur.provider';
import { HelpTabsComponent } from '../../shared/help/help-tabs/help-tabs.component';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { parcours } from '../parcours';
import { StartButtonComponent } from '../start-button.component';

/** The levels of the assessment that are open to the saver. */
@Component({
  selector: 'app-simuler-retraite',
  imports: [
    HelpTabsComponent,
    LoadedDirective,
    RouterLink,
    SharedModule,
    StartButtonComponent,
    SubnavComponent,
  ],
  templateUrl: './simuler-retraite.component.html',
  styles: `
    .levels {
      grid-template-columns: repeat(auto-fit, minmax(min(19rem, 100%), 1fr));
    }
    .card {
      display: flex;
      flex-direction: column;
      gap: var(--qeb-3);
    }
    .card > header {
      margin-bottom: var(--qeb-1);
    }
    .card > app-start-button,
    .card > .btn {
      margin-top: auto;
    }
    h2 {
      font: var(--mat-sys-title-medium);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SimulerRetraiteComponent {
  private readonly simulateur = inject(SIMULATEUR_PROVIDER);

  protected readonly navInformation = {
    text: { key: 'simulateur#ui.page.simulateur_retraite.main_page.header' },
    backLink: '/dashboard',
  };
  protected readonly faqType = 'bri';
  protected readonly priseEnChargeNiv2 = this.simulateur.individu?.priseEnChargeNiv2;
  protected readonly way = parcours();
  protected readonly entries = rxResource({ stream: () => this.simulateur.load() });

  /** Who has had level 2 finds his simulations there. */
  protected readonly accesNiv2Niv3 = computed(
    () =>
      !!this.simulateur.individu?.flagAccesNiv2 &&
      (this.way.maySubscribe() || !!this.simulateur.abonnementAnalyse),
  );
  protected readonly isFirstTime = computed(() => !this.simulateur.hasConsent(ConsentementBRI.NIVEAU_1));
  protected readonly niveau2 = computed(() => this.levelOf(Abonnement.NIVEAU_2));
  /** Offered with level 2 to who pays it himself; at the company's cost it starts on the partner's site. */
  protected readonly niveau3 = computed(() => {
    const level = this.levelOf(Abonnement.NIVEAU_3);
    const isForSale =
      this.niveau2().isAuthorised && this.simulateur.individu?.priseEnChargeNiv3 === 'SALARIE';
    return level.isAuthorised || isForSale ? level : undefined;
  });

  private levelOf(product: Abonnement) {
    return {
      isAuthorised: this.simulateur.isAuthorised(product),
      price: this.simulateur.getMontantAbonnement(product),
    };
  }
}
