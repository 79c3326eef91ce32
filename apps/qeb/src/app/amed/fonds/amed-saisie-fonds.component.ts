/*
 * Lets the saver spread the amount of one step over the funds of its plan. The instructions on the
 * step's card become target lines, which an Allocation joins with the step's total and with the
 * entries stored earlier. On leaving, the managed parts go to majProfilPilotage, the shares are
 * written back to the provider, and the provider is asked for the next step. The chain is read
 * once, when the component is created.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  type ElementRef,
  inject,
  input,
  untracked,
  viewChild,
} from '@angular/core';
import type { PositionDispositif } from '@zuv/models';
import type { InfoDispositifInstructions, StepAmed } from '../../core/amed/amed.model';
import { Allocation } from '../../shared/allocation/allocation';
import { AllocationFormComponent } from '../../shared/allocation/allocation-form.component';
import { type AllocationDraft, lineKey } from '../../shared/allocation/allocation.model';
import { spreadAsHeld } from '../../shared/allocation/as-held';
import { type PlanLine, planLines } from '../../shared/allocation/plan-lines';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { PlanHeadComponent, rangText } from '../../shared/dispositifs/plan-head.component';
import { submission } from '../../shared/forms/submission';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { AMED_PROVIDER } from '../amed.provider';
import { pathOf } from './path';

/**
 * A form line that remembers the instruction its share is sent on.
 */
type TargetLine = PlanLine & { idInstruction: string };

/** The funds of one step of the chain. */
@Component({
  selector: 'app-amed-saisie-fonds',
  imports: [AllocationFormComponent, PlanHeadComponent, SharedModule, StepComponent],
  templateUrl: './amed-saisie-fonds.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmedSaisieFondsComponent {
  private readonly amed = inject(AMED_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly dialog = dialogOpener();
  private readonly linesOf = planLines();

  readonly step = input.required<StepAmed>();
  /** In the chain, from 0. */
  readonly place = input.required<number>();

  private readonly chain = this.amed.steps();
  /**
   * The step too is read inside untracked, so this computed has no dependency: the card is looked
   * up once, at first use, and then stays. Another step needs another instance, which
   * AmedEtapeComponent gives by rendering one per step.
   */
  protected readonly carte = computed(() => untracked(() => this.amed.getCarte(this.step())!));
  protected readonly rang = computed(() => rangText(this.place(), this.chain.length, 'amed#fonds.place'));
  /**
   * At place 0 the index is -1, which finds nothing, so back leads to the split by option. At
   * place 2 it leads to the page of chain[1].
   */
  protected readonly backTo = computed(() => pathOf(this.chain[this.place() - 1]) ?? 'saisie');
  protected readonly split = new Allocation<TargetLine>({
    total: () => this.amed.getMontantRepartitionDispositif(this.step()),
    lines: () => this.carte().infoDispositifInstructions.flatMap(info => this.targetLines(info)),
    initial: () => this.stored(),
    oddCent: 'first',
  });
  protected readonly holdsSomething = computed(() => this.split.lines().some(({ held }) => held > 0));
  /** The managed parts that get money. */
  protected readonly pilotes = computed(() =>
    this.split.shares().flatMap(({ line }) => (line.fond ? [] : line.part)),
  );
  protected readonly updatingProfil = submission();
  private readonly refusal = viewChild<ElementRef<HTMLElement>>('refusal');

  /**
   * The query gives undefined while the element isn't rendered; the effect runs again once it
   * appears, and the focus moves then.
   */
  constructor() {
    // It stands under the funds, often out of view.
    effect(() => this.refusal()?.nativeElement.focus());
  }

  protected automaticRepart(): void {
    void spreadAsHeld(this.split);
  }

  protected chooseProfil(part: PositionDispositif): void {
    this.dialog.open(
      () =>
        import('../../shared/allocation/profil-pilote-dialog.component').then(
          m => m.ProfilPiloteDialogComponent,
        ),
      part,
    );
  }

  protected calculNextPage(): void {
    const unit = this.split.unit() === 'euros' ? 'euros' : 'pourcentage';
    // Amount and percent are both kept, as stored() picks one of them by unit. A line without a
    // fund is a managed part and carries its risk profile instead of a fund.
    const fonds = this.split.shares().map(({ line, amount, percent }) => ({
      idInstruction: line.idInstruction,
      idDispositif: line.idDispositif,
      montant: amount,
      pourcentage: percent,
      ...(line.fond
        ? { idFonds: line.fond.idFonds, libelleFonds: line.fond.libelleFonds }
        : { profilDeRisque: line.part.profilePilotageDto?.profilDeRisque }),
    }));
    this.updatingProfil.send(
      () => this.amed.majProfilPilotage(this.pilotes()),
      () => {
        this.amed.setRepartitionParFond(this.step(), fonds, unit);
        // At the end of the chain there is no next step: pathOf passes that on as undefined, and
        // validation follows.
        this.journey.go(pathOf(this.amed.calculNextStep()) ?? 'validation');
      },
    );
  }

  /** A managed part is one line, sent on its first instruction. */
  private targetLines({ dispositif, instructions }: InfoDispositifInstructions): TargetLine[] {
    // What the provider knows of the plan comes first; the card's own entry stands in when it
    // knows nothing.
    const part = this.amed.getDispositif(dispositif.idDispositif) ?? dispositif;
    const modeGestionDispositif = dispositif.gestionPilote ? 'PILOTE' : 'LIBRE';
    const targets = dispositif.gestionPilote ? instructions.slice(0, 1) : instructions;
    // The positions may leave out what the saver doesn't hold yet.
    const fonds = [...dispositif.positionsSalarieFondsDto, ...(dispositif.fondsAutorises ?? [])];
    return targets.flatMap(({ idInstruction, idFonds, fondOrigine }) => {
      // The position attached to the instruction wins. The search by id covers the other funds,
      // with positions ahead of authorised funds, so a fund listed in both is taken from the
      // positions.
      const fond = fondOrigine ?? fonds.find(one => one.idFonds === idFonds);
      // The mode comes after the spread, so it replaces the one that the part brought along. An
      // unmatched fund leaves the list of positions empty.
      const lines = this.linesOf([
        { ...part, modeGestionDispositif, positionsSalarieFondsDto: fond ? [fond] : [] },
      ]);
      // linesOf was given one plan with at most one fund, so what comes back belongs to this
      // instruction and can take its id.
      return lines.map(line => ({ ...line, part, idInstruction, min: this.amed.montantMin() }));
    });
  }

  /**
   * Keys are built with lineKey so that they meet the lines of the split; an entry without idFonds
   * gets the key of a managed part. An entry of 150 € and 30 % comes back as 150 when the unit is
   * 'euros', otherwise as 30.
   */
  private stored(): AllocationDraft {
    const unit = this.amed.getSwitchFormValue(this.step());
    const entries = (this.amed.getFormValue(this.step()) ?? []).map(
      ({ idDispositif, idFonds, montant, pourcentage }) => [
        lineKey({ idDispositif, fond: idFonds ? { idFonds } : undefined }),
        unit === 'euros' ? montant : pourcentage,
      ],
    );
    return { unit, entries: Object.fromEntries(entries) };
  }
}
