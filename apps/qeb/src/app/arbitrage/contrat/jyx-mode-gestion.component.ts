/*
 * Records how a compartment will be managed, from a mode and, for two of the modes, one further
 * choice. The two signals codeInves and choice drive the rest: the options offered, the chart of
 * the selected profile, the complete choice and the reason for blocking are derived from them and
 * from the loaded modes. Each change is written to the journey's entries at once, so next() has
 * nothing left to store.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { toGraphePilote } from '../../core/dispositifs/graphe-pilote/graphe-pilote';
import { GraphePiloteComponent } from '../../shared/dispositifs/grille-pilote/graphe-pilote.component';
import { PlanHeadComponent } from '../../shared/dispositifs/plan-head.component';
import { CartesChoixComponent } from '../../shared/forms/carte-choix/cartes-choix.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ArbitragePerProvider } from './arbitrage-per.provider';
import { getGestionChoisie } from './ordre-per';

/**
 * Keyed by codeInvestissement. The value type admits undefined, so a code outside these three has
 * to be allowed for on lookup.
 */
const MODES: Readonly<Record<string, { picto: string; text: string } | undefined>> = {
  LS: { picto: 'clipboard-list-check.svg', text: 'arbitrage#contrat.mode_libre' },
  DR: { picto: 'cogs.svg', text: 'arbitrage#contrat.mode_pilote' },
  GE: { picto: 'euro-sign.svg', text: 'arbitrage#contrat.mode_euros' },
};

/** The saver chooses how a compartment is to be managed, and the type of switch or the profile that goes with it. */
@Component({
  selector: 'app-jyx-mode-gestion',
  imports: [
    CartesChoixComponent,
    GraphePiloteComponent,
    LoadedDirective,
    PlanHeadComponent,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './jyx-mode-gestion.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JyxModeGestionComponent {
  private readonly arbitrage = inject(ArbitragePerProvider);
  private readonly journey = inject(Journey);
  private readonly saved = this.arbitrage.entries.gestionFinanciereChoisie;

  protected readonly MODES = MODES;
  protected readonly choix = this.arbitrage.choix!;
  protected readonly modes = rxResource({ stream: () => this.arbitrage.getGestionFinanciere() });
  /**
   * Has to stand before choice, whose starting value reads this signal while the fields are
   * initialised in order.
   */
  protected readonly codeInves = signal(this.saved?.codeInvestissement ?? '');
  /** The type of switch, or the profile. */
  protected readonly choice = signal(
    (this.codeInves() === 'DR' ? this.saved?.codeProfilInvestissement : this.saved?.codeTypeArbitrage) ?? '',
  );

  private readonly mode = computed(() =>
    this.modes.hasValue()
      ? this.modes.value().find(one => one.codeInvestissement === this.codeInves())
      : undefined,
  );
  /**
   * Being defined means that the mode needs a further choice. "LS" and "DR" give an object even if
   * its options are undefined, while "GE" gives undefined, and blocked relies on that difference
   * to pick its message.
   */
  protected readonly list = computed(() => {
    const { listeTypeArbitragePossible: types, listeProfilInvestissement: profils } = this.mode() ?? {};
    if (this.codeInves() === 'LS') {
      const options = types?.typeArbitragePossibles.map(one => [
        one.codeTypeArbitrage,
        one.libelleTypeArbitrage,
      ]);
      return { label: 'arbitrage#contrat.type', options };
    }
    const options = profils?.profilInvestissements.map(one => [
      one.codeProfilInvestissement,
      one.libelleProfilInvestissement,
    ]);
    return this.codeInves() === 'DR' ? { label: 'arbitrage#contrat.profil', options } : undefined;
  });
  protected readonly graphData = rxResource({
    // Undefined params keep the resource idle, so no grid is requested under another mode or
    // before a profile is picked. Under "DR" with profile "P1" the params are "P1"; under "LS" the
    // false becomes undefined.
    params: () => (this.codeInves() === 'DR' && this.choice()) || undefined,
    stream: ({ params }) => this.arbitrage.getGrillePilotePer('DR', params).pipe(map(toGraphePilote)),
  });

  private readonly gestion = computed(() => getGestionChoisie(this.mode(), this.choice()));
  protected readonly blocked = computed(() => {
    if (this.gestion()) return null;
    return this.list() ? 'arbitrage#contrat.completer' : 'arbitrage#contrat.choisir_mode';
  });

  /**
   * Picking the current mode again returns early and keeps the further choice. Otherwise the code
   * is set first, because choose('') stores what is computed from both signals: "GE" is complete
   * at once, whereas "LS" and "DR" store undefined and so clear the previous choice.
   */
  protected choixOp(codeInvestissement: string): void {
    if (codeInvestissement === this.codeInves()) return;
    this.codeInves.set(codeInvestissement);
    this.choose('');
  }

  /** Stored at once: the steps that follow depend on it. */
  protected choose(choice: string): void {
    // The signal must be set before gestion() is read, which then recomputes with the new choice.
    // The other order would store the previous one.
    this.choice.set(choice);
    this.arbitrage.set({ gestionFinanciereChoisie: this.gestion() });
  }

  protected next(): void {
    this.journey.next();
  }
}
