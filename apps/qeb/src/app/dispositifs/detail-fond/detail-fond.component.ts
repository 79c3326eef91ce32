import { ChangeDetectionStrategy, Component, computed, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { hidesContractGains } from '../../core/dispositifs/consultation';
import { findFond, originesFond } from '../../core/dispositifs/fonds-du-plan';
import { DISPOSITIFS_PROVIDER } from '../../core/dispositifs/dispositifs.provider';
import { planTheme } from '../../core/utils/plan-theme';
import { FicheFondComponent } from '../../shared/fonds/fiche-fond/fiche-fond.component';
import { SharedModule } from '../../shared/shared.module';
import { backLinkOf } from '../../shared/dispositifs/plan-pages/back-link';
import { PlanPageHeadComponent } from '../../shared/dispositifs/plan-pages/plan-page-head.component';
import { PLAN_PAGES } from '../../shared/dispositifs/plan-pages/plan-pages';
import { hasContractPages } from '../has-contract-pages';

/**
 * One fund, with all that the plan holds of it. It is read from the plan, not from the table that led here:
 * so the page stays the same when it is loaded again, and follows an alert that was set.
 */
@Component({
  selector: 'app-detail-fond',
  imports: [FicheFondComponent, PlanPageHeadComponent, SharedModule],
  template: `
    @if (fond(); as fond) {
      <app-plan-head [title]="fond.libelleFonds" [backLink]="backLink">
        <p class="amt-xl" appPrice [price]="fond.mtBrut || 0"></p>
        <p class="small quiet">{{ carte()?.libelleCarte }}</p>
      </app-plan-head>
      <div class="page">
        <app-fiche-fond
          [popup]="false"
          [fond]="fond"
          [theme]="contexte().theme"
          [displayPmv]="contexte().displayPMV"
          [codeDispositifMetier]="codeDispositifMetier"
          [showDetailParCompart]="!!contexte().showDetailParCompart"
          [originDetail]="contexte().originDetail"
          [compartimentDetail]="contexte().compartimentDetail"
        />
      </div>
    }
  `,
  styles: `
    .page:last-child {
      padding-bottom: 40px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailFondComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly dispositifs = inject(DISPOSITIFS_PROVIDER);
  private readonly pages = inject(PLAN_PAGES);
  private readonly route = inject(ActivatedRoute).snapshot;

  protected readonly codeDispositifMetier = this.route.parent?.params['id'] as string;
  private readonly idFonds = this.route.params['idFonds'] as string;
  protected readonly backLink = backLinkOf('/dispositif', this.codeDispositifMetier);

  protected readonly carte = toSignal(this.dispositifs.getCarteDispositif(this.codeDispositifMetier));
  private readonly parts = computed(() => this.carte()?.listeDispositifsDto ?? []);
  private readonly displayPMV = toSignal(this.dispositifs.getPMV());
  private readonly isContract = hasContractPages(this.codeDispositifMetier);
  /** Plans and contracts share this page. The contracts' stricter rule holds until the plan is known to be none. */
  private readonly hidesGains = computed(() =>
    this.parts().some(part =>
      this.isContract() === false ? this.pages.hidesGains(part) : hidesContractGains(part),
    ),
  );
  /** What the table that led here knows; nothing after a reload. */
  private readonly active = toSignal(this.dispositifs.getActiveFond(this.idFonds));

  protected readonly fond = computed(() => findFond(this.parts(), this.idFonds) ?? this.active()?.fond);
  protected readonly contexte = computed(() => {
    const active = this.active();
    return {
      ...active,
      theme: active?.theme ?? planTheme(this.carte()?.codeRegroupement)?.theme,
      displayPMV: active?.displayPMV ?? (this.displayPMV() && !this.hidesGains()),
      originDetail: active?.originDetail ?? originesFond(this.parts(), this.idFonds),
    };
  });

  constructor() {
    effect(() => {
      if (this.carte() && !this.fond()) {
        this.app.navigate(['/dispositif', this.codeDispositifMetier], null, { replaceUrl: true });
      }
    });
  }
}
