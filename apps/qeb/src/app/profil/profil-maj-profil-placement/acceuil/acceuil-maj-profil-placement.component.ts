/*
 * Lists the plans that the saver may change, optionally narrowed to one company, and goes on to
 * the split of the chosen one. The choice itself lives in the provider, not here, because the next
 * step reads it from there. The company filter is local and may undo that choice.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { removeDuplicates } from '@zuv/utils';
import { planLook } from '../../../shared/dispositifs/plan-look';
import { HelpWidgetComponent } from '../../../shared/help/help-widget/help-widget.component';
import { Journey } from '../../../shared/journey/journey';
import { StepComponent } from '../../../shared/journey/step.component';
import { SharedModule } from '../../../shared/shared.module';
import { LoadedDirective } from '../../../shared/ui/loaded/loaded.directive';
import { PROFIL_MAJ_PROFIL_PLACEMENT_PROVIDER } from '../profil-maj-profil-placement.provider';

/** Chooses the plan whose future compulsory contributions are split anew. */
@Component({
  selector: 'app-acceuil-maj-profil-placement',
  imports: [HelpWidgetComponent, LoadedDirective, SharedModule, StepComponent],
  templateUrl: './acceuil-maj-profil-placement.component.html',
  styles: 'b { font: var(--mat-sys-title-small); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AcceuilMajProfilPlacementComponent {
  protected readonly placement = inject(PROFIL_MAJ_PROFIL_PLACEMENT_PROVIDER);
  private readonly journey = inject(Journey);

  protected readonly planLook = planLook;
  protected readonly plans = rxResource({ stream: () => this.placement.getDispositifPERU() });
  /**
   * Empty while loading or after a failure, so the lists derived from it need no test of their
   * own.
   */
  private readonly eligible = computed(() => (this.plans.hasValue() ? this.plans.value() : []));

  /** Empty for all companies. */
  private readonly choixEntreprise = signal('');
  /** A plan for each company. */
  protected readonly entreprises = computed(() => removeDuplicates(this.eligible(), 'idEntreprise'));
  /**
   * With no company chosen each plan passes, since the empty choice is in the list beside the
   * plan's own company.
   */
  protected readonly shown = computed(() =>
    this.eligible().filter(plan => ['', plan.idEntreprise].includes(this.choixEntreprise())),
  );
  /**
   * False once a plan is chosen, otherwise the key of the text that says what is lacking.
   */
  protected readonly blocked = computed(() => !this.placement.dispositif() && 'profil#placement.choisissez');

  /**
   * Drops a chosen plan of another company; otherwise the saver could go on with one that is no
   * longer displayed. Going back to all companies keeps the choice.
   */
  protected filter(idEntreprise: string): void {
    this.choixEntreprise.set(idEntreprise);
    if (idEntreprise && this.placement.dispositif()?.idEntreprise !== idEntreprise)
      this.placement.choose(undefined);
  }

  /**
   * Needs a chosen plan, whose absence blocked reports. The code is encoded so that a slash in it
   * can't split the route.
   */
  protected next(): void {
    this.journey.go(`choix-cible/${encodeURIComponent(this.placement.dispositif()!.codeDispositifMetier)}`);
  }
}
