import { ChangeDetectionStrategy, Component, computed, inject, viewChildren } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { ContratPer, VersementAbonde } from '@zuv/models';
import { sumAmounts, toFixedNumber } from '@zuv/utils';
import { catchError, forkJoin, map, of, switchMap } from 'rxjs';
import { PANACHAGE_PROVIDER } from '../../core/panachage/panachage.provider';
import type { GroupeDispositifs } from '../../core/utils/plan-groups';
import { ordreDispositifs } from '../../core/utils/plan-order';
import { checkVV, explodeByCollege } from '../../core/versement-rachat/dispositifs-ouverts';
import type { DispositifChoisi } from '../../core/versement-rachat/versement.model';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { companyObstacles } from '../obstacles';
import { ObstaclesComponent } from '../obstacles.component';
import { summaryOf } from '../summary';
import { splitPath } from '../versement-support/split-chain';
import { MontantDispositifComponent } from './montant-dispositif.component';

type Block = MontantDispositifComponent;

/** How much goes into each plan. */
@Component({
  selector: 'app-versement-dispositif',
  imports: [
    AmountTextPipe,
    FailureNoteComponent,
    LoadedDirective,
    MontantDispositifComponent,
    ObstaclesComponent,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './versement-dispositif.component.html',
  styles: `
    .match .btn {
      margin-top: var(--qeb-3);
    }
    @media (min-width: 1120px) {
      .match > div {
        display: grid;
        grid-template-columns: minmax(0, 1fr) auto;
        column-gap: var(--qeb-5);
      }
      .match .btn {
        grid-area: 1 / 2 / span 2;
        align-self: center;
        margin-top: 0;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementDispositifComponent {
  private readonly versement = inject(VERSEMENT_PROVIDER);
  private readonly panachage = inject(PANACHAGE_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly dialog = dialogOpener();
  private readonly obstaclesOf = companyObstacles();
  private readonly blocks = viewChildren(MontantDispositifComponent);
  private readonly goal = this.versement.choixOperation!;
  private isAsking = false;

  protected readonly offer = rxResource({
    stream: () =>
      this.versement.load().pipe(
        switchMap(() => forkJoin([this.loadContratsPer(), this.loadProposal()])),
        map(([contratsPer, proposal]) => this.offerOf(contratsPer, proposal)),
      ),
  });
  protected readonly isOpen = computed(() => this.offer.hasValue() && !this.offer.value().obstacles.length);
  protected readonly ceilingVV = computed(
    () => (this.offer.hasValue() && this.offer.value().ceilingVV) || null,
  );

  private readonly used = computed(() => this.blocks().filter(block => block.montant()));
  protected readonly summary = computed(() =>
    summaryOf(this.used().map(block => ({ ...block.plan(), montantSaisi: block.montant() }))),
  );
  /** The contracts of article 83 have their insurer's limits. */
  private readonly amountVVMax = computed(() =>
    sumAmounts(this.used().map(block => (block.plan().dispositifArt83 ? 0 : block.montant()))),
  );
  protected readonly reason = computed(() => {
    if (!this.used().length) return 'versement#montants.saisissez';
    if (this.used().some(block => this.rivalsOf(block).length))
      return 'versement#ui.page.versement.supports.alert';
    if (this.amountVVMax() > (this.ceilingVV() ?? Infinity)) return 'versement#montants.total_trop_eleve';
    return this.used()
      .map(block => block.reason())
      .find(Boolean);
  });
  protected readonly sending = submission();

  /** Reads the fields as they are now, then waits for the fees and the check of exactly these amounts. */
  protected next(): void {
    const entered = () =>
      JSON.stringify(this.used().map(block => [block.plan().codeDispositifMetier, block.question()]));
    const asked = entered();
    this.sending.send(
      () =>
        forkJoin(
          this.used().map(block =>
            block.choose().pipe(
              switchMap(plan => this.versement.nextArt83(plan)),
              switchMap(plan => this.panachage.withCompartiment(plan)),
            ),
          ),
        ),
      plans => {
        if (entered() === asked && !plans.some(({ checkLCBFT }) => checkLCBFT?.blocageVv)) this.goOn(plans);
      },
    );
  }

  protected autoDistribution(proposal: readonly VersementAbonde[]): void {
    for (const block of this.blocks()) if (block.plan().dispositifArt83) block.fill(null);
    for (const { codeDispositifMetier, mtVersement } of proposal) {
      const [first, ...otherColleges] = this.blocksOf(codeDispositifMetier);
      first?.fill(toFixedNumber(mtVersement));
      otherColleges.forEach(block => block.fill(null));
    }
  }

  /** A plan in two colleges is paid once: the block typed in decides which. */
  protected typed(block: Block): void {
    for (const other of this.blocksOf(block.plan().codeDispositifMetier))
      if (other !== block) other.fill(null);
    if (block.montant()) this.onDisplaySaisie(block);
  }

  /** An "ART 83" contract is paid into alone. */
  protected onDisplaySaisie(block: Block): void {
    const rivals = this.rivalsOf(block);
    if (!rivals.length || this.isAsking) return;
    // Until the dialog has closed: the focus that it gives back must not open it again.
    this.isAsking = true;
    this.dialog
      .modal({
        title: 'versement#ui.page.versement.supports.alert',
        msg: 'versement#ui.page.versement.supports.alert_body',
        primaryBtn: {
          label: 'versement#ui.page.versement.choix.erase',
          do: () => rivals.forEach(rival => rival.fill(null)),
        },
        secondaryBtn: { label: 'ui.button.cancel' },
      })
      .closed.subscribe({
        complete: () => {
          if (this.rivalsOf(block).length) block.fill(null);
          this.isAsking = false;
        },
      });
  }

  private rivalsOf(block: Block): Block[] {
    return this.used().filter(
      other => other !== block && (block.plan().dispositifArt83 || other.plan().dispositifArt83),
    );
  }

  private blocksOf(code: string): Block[] {
    return this.blocks().filter(block => block.plan().codeDispositifMetier === code);
  }

  private goOn(plans: DispositifChoisi[]): void {
    const first = plans[0]!;
    this.versement.addDisposChoice(plans);
    const { adresseCompartiment, motifLcbft } = this.versement;
    if (adresseCompartiment) return this.journey.go(motifLcbft ? 'pieces-assureur' : adresseCompartiment);
    this.journey.go(
      this.versement.motifOrigineFonds
        ? `pieces-justifs/${encodeURIComponent(first.codeDispositifMetier)}`
        : splitPath(first),
    );
  }

  /** They say which contract takes no payment. */
  private loadContratsPer() {
    return this.plansOfEntreprise().some(({ idContratPER }) => idContratPER)
      ? this.versement.getContratsPer()
      : of([]);
  }

  /**
   * The proposal is for one payment: it would be wrong for each instalment of a schedule. Amounts need none, but who
   * pays in for the matching has come for it.
   */
  private loadProposal() {
    const { idEntrepriseChoisie, frequenceVersement } = this.versement;
    const { flagSimulateurAbd } =
      this.versement.getEntrepriseById(idEntrepriseChoisie)?.habilitationEntreprise ?? {};
    if (!flagSimulateurAbd || frequenceVersement !== 'unique') return of([]);
    const proposal = this.versement.getVersement(this.goal, idEntrepriseChoisie);
    return this.goal === 'abondement' ? proposal : proposal.pipe(catchError(() => of([])));
  }

  private plansOfEntreprise() {
    const { idEntrepriseChoisie, frequenceVersement } = this.versement;
    return this.versement
      .getDispositifs(this.goal, frequenceVersement)
      .filter(plan => plan.idEntreprise === idEntrepriseChoisie);
  }

  private offerOf(contratsPer: readonly ContratPer[], proposal: readonly VersementAbonde[]) {
    const { idEntrepriseChoisie, frequenceVersement } = this.versement;
    const all = this.plansOfEntreprise().filter(filterDisposSans82(contratsPer));
    const isOpen = ({ listDispos }: GroupeDispositifs, pocket?: string) =>
      listDispos.some(
        position => checkVV(position, frequenceVersement) && (!pocket || position.naturePoche === pocket),
      );
    const shown = all.filter(
      plan => isOpen(plan) && !(plan.typeDispositif === 'ART 83' && plan.sousTypeLegal === 'PERCOL'),
    );
    const plans = ordreDispositifs(explodeByCollege(shown), this.goal);
    const hasPocket = (pocket: string) => all.some(plan => plan.flagDeployePacte && isOpen(plan, pocket));
    const obstacles = this.obstaclesOf(idEntrepriseChoisie, all);
    const offered = proposal.filter(line =>
      plans.some(plan => plan.codeDispositifMetier === line.codeDispositifMetier),
    );
    return {
      plans,
      obstacles: obstacles.length || plans.length ? obstacles : ['versement#obstacle.aucun_plan'],
      pockets: { isVVDF: hasPocket('VVDF'), isVVNDF: hasPocket('VVNDF') },
      proposal: offered,
      abdOpt: sumAmounts(offered.map(({ mtAbondement }) => mtAbondement)),
      // It means nothing to who has a contract of article 83 alone.
      ceilingVV: plans.some(plan => !plan.dispositifArt83) && this.versement.getPlafondVVAutorise(),
    };
  }
}

/** A contract of article 82 takes no voluntary payment. */
function filterDisposSans82(contratsPer: readonly ContratPer[]): (plan: GroupeDispositifs) => boolean {
  return ({ idContratPER }) =>
    !contratsPer.some(({ idContrat, art82 }) => art82 && idContrat === idContratPER);
}
