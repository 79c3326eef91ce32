/*
 * Loads the contracts, follows the one that is chosen, and loads what the introduction says about
 * it. The choice is state shared through the annuity provider: once the list is there, `contrat`
 * reads it, and another choice makes `intro` load again. The label of the step depends on that
 * last answer, and its `next` event moves the journey on.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { combineLatest, map } from 'rxjs';
import { TradComponent } from '../../shared/glossim/trad.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { DEMANDERENTE_PROVIDER } from '../demande-rente.provider';
import { IntroAccueilComponent } from './intro-accueil.component';
import { MultiPerComponent } from './multi-per.component';

/** The choice of the contract, and what to know before asking for its annuity. */
@Component({
  selector: 'app-demande-rente-accueil',
  imports: [IntroAccueilComponent, LoadedDirective, MultiPerComponent, StepComponent, TradComponent],
  template: `
    <app-step question="demande-rente#accueil.question" [label]="label()" (next)="journey.next()">
      <ng-container
        *appLoaded="contrats; let contrats; empty: 'demande-rente#demande_rente.main_page.aucun_dispositif'"
      >
        <p><trad key="demande-rente#accueil.rente" /></p>
        <app-demande-rente-multi-per class="card" [contratsPer]="contrats" />
        <app-demande-rente-intro
          *appLoaded="intro; let intro; height: 280"
          [contrat]="intro.contrat"
          [urlSimulateurRente]="intro.entreprise?.urlSimulateurRente"
          [isAlreadyDone]="intro.isAlreadyDone"
        />
      </ng-container>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccueilComponent {
  private readonly rente = inject(DEMANDERENTE_PROVIDER);
  protected readonly journey = inject(Journey);

  protected readonly contrats = rxResource({
    // Contracts marked `art82` are taken out before the list reaches the page, so a saver who has
    // no others gets an empty list.
    stream: () => this.rente.getContratsPer().pipe(map(contrats => contrats.filter(({ art82 }) => !art82))),
  });
  /**
   * Undefined until the list has come, and also when it fails; that keeps `intro` idle, so nothing
   * is asked about a contract before the saver can see it.
   */
  private readonly contrat = computed(() => (this.contrats.hasValue() ? this.rente.contrat() : undefined));
  protected readonly intro = rxResource({
    params: this.contrat,
    // `combineLatest` waits until both requests have answered, and the failure of either fails the
    // whole introduction. The contract is put beside the answers so that the template shows the
    // one they were asked for.
    stream: ({ params: contrat }) =>
      combineLatest({
        entreprise: this.rente.getEntreprise(),
        isAlreadyDone: this.rente.getFlagDemandeServiceRente(contrat.idContrat),
      }).pipe(map(intro => ({ ...intro, contrat }))),
  });

  /**
   * Null while the introduction loads, after a failure, and when `isAlreadyDone` is set. As a new
   * choice empties `intro`, the label goes away until the answers for that contract are there.
   */
  protected readonly label = computed(() =>
    this.intro.hasValue() && !this.intro.value().isAlreadyDone
      ? 'demande-rente#demande_rente.ui.button_demande_liquidation'
      : null,
  );
}
