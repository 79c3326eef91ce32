/*
 * Lets the saver set percentages for the managed share and the funds of the plan chosen one step
 * before. The recorded model gives the starting split; the edited entries and the profile together
 * form the wanted one, which is compared with it, summed up and sent. Sending goes through a
 * secured submission that supplies the credential for the request. A recorded change ends in a
 * dialog that leads back to the dashboard, while showing the outcome reloads the model.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  linkedSignal,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ConfirmOperationEnum } from '@zuv/models';
import { forkJoin } from 'rxjs';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { ErrorIndividuEnum } from '../../../core/error-handler/error-codes';
import { transformCodeProfilDeRisque } from '../../../core/utils/fonds/profil-de-risque';
import { Allocation } from '../../../shared/allocation/allocation';
import { AllocationFormComponent } from '../../../shared/allocation/allocation-form.component';
import type { AllocationLine } from '../../../shared/allocation/allocation.model';
import { LineTemplateDirective } from '../../../shared/allocation/line-template.directive';
import { ExtendedDialogModalConfig, TextAlign } from '../../../shared/dialog/dialog-modal.config';
import { dialogOpener } from '../../../shared/dialog/dialog-opener';
import { PlanHeadComponent } from '../../../shared/dispositifs/plan-head.component';
import { planLook } from '../../../shared/dispositifs/plan-look';
import { ProfilTextPipe } from '../../../shared/dispositifs/profil-text.pipe';
import { AmountTextPipe } from '../../../shared/forms/amount/amount-text.pipe';
import { StepComponent } from '../../../shared/journey/step.component';
import { FormatPipe } from '../../../shared/pipes/format.pipe';
import { securedSubmission } from '../../../shared/securisation/secured-submission';
import { SharedModule } from '../../../shared/shared.module';
import { LoadedDirective } from '../../../shared/ui/loaded/loaded.directive';
import { bodyOf, contractOf, isChanged, isManaged, splitOf } from '../cotisations';
import { PROFIL_MAJ_PROFIL_PLACEMENT_PROVIDER } from '../profil-maj-profil-placement.provider';

/** Splits a plan's future compulsory contributions between its managed share and its funds. */
@Component({
  selector: 'app-choix-cible',
  imports: [
    AllocationFormComponent,
    LineTemplateDirective,
    LoadedDirective,
    PlanHeadComponent,
    ProfilTextPipe,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './choix-cible.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoixCibleComponent {
  private readonly placement = inject(PROFIL_MAJ_PROFIL_PLACEMENT_PROVIDER);
  private readonly app = inject(APP_PROVIDER);
  private readonly format = inject(FormatPipe);
  private readonly amountText = inject(AmountTextPipe);
  private readonly profilText = inject(ProfilTextPipe);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  private readonly screen = inject(DestroyRef);
  private readonly dialog = dialogOpener();

  /**
   * Read once, as the component is created: a plan must be chosen by then, or the next field fails
   * on undefined. Fields below depend on it, so it has to stay above them.
   */
  protected readonly dispositif = this.placement.dispositif()!;
  protected readonly look = planLook(this.dispositif.codeRegroupement);
  protected readonly profils = transformCodeProfilDeRisque(this.dispositif.grillesPilotageDto).map(
    ({ profilDeRisque }) => profilDeRisque,
  );

  /**
   * forkJoin yields one value when both requests are complete, so the lines don't appear without
   * their dates. If either fails, the whole load does.
   */
  protected readonly load = rxResource({
    stream: () =>
      forkJoin({
        modele: this.placement.getModele(this.dispositif),
        dates: this.placement.getFondsVl(
          this.dispositif.positionsSalarieFondsDto.map(({ idFonds }) => idFonds),
        ),
      }),
  });
  /**
   * The split on record, the reference for isChanged and the source of the starting values. It is
   * computed anew when the model is reloaded, which also resets the profile below.
   */
  private readonly current = computed(() =>
    splitOf(this.dispositif, this.load.hasValue() ? this.load.value().modele : undefined),
  );
  /** Only for future contributions: nothing is saved before the saver confirms. */
  protected readonly profil = linkedSignal(() => this.current().profil);
  /**
   * Its callbacks read signals, so the lines and starting entries follow the load: no lines before
   * it, then those of the plan.
   */
  protected readonly split = new Allocation({
    unit: 'pourcentage',
    total: () => 100,
    lines: () => (this.load.hasValue() ? this.linesOf(this.load.value().dates) : []),
    initial: () => ({ entries: this.current().entries }),
  });
  /**
   * Has the same shape as current(), so that the two can be compared and either could be turned
   * into a body.
   */
  private readonly wanted = computed(() => ({ entries: this.split.entries(), profil: this.profil() }));

  protected readonly summary = computed(() => this.split.summary(undefined, this.dispositif.typeDispositif));
  /**
   * The first reason wins: a managed share without a profile, then whatever the allocation itself
   * objects to, then a split equal to the recorded one. False means that nothing blocks.
   */
  protected readonly blocked = computed(() => {
    const wanted = this.wanted();
    // The managed share is entered under the plan's own id. At 0 or empty it needs no profile.
    const lacksProfil = !wanted.profil && !!wanted.entries[this.dispositif.idDispositif];
    if (lacksProfil) return 'shared#allocation.profil_manquant';
    return (
      this.split.blocker() ??
      (!isChanged(this.dispositif, this.current(), wanted) && 'profil#placement.sans_changement')
    );
  });
  protected readonly sending = securedSubmission(ErrorIndividuEnum.ARBITRAGE_VALIDATION_ERROR);

  /**
   * Changes the profile on this screen and records the click; the new value is sent with the split
   * in next().
   */
  protected updateProfil(profil: string): void {
    this.profil.set(profil);
    const elem = this.host.nativeElement;
    this.app.tag.click({
      elem,
      name: 'valider',
      chapter1: 'modifier_mes_placements',
      chapter2: 'profil_risque',
      level2: '2',
      type: 'action',
    });
  }

  protected next(): void {
    // Taken once, so the request sends the very split that the saver was asked to confirm. In the
    // summary, a managed share gets a second line for its profile: 40 managed and 60 in one fund
    // make three lines.
    const wanted = this.wanted();
    const lines = this.split
      .shares()
      .flatMap(({ line, percent }) => [
        { label: line.label, value: this.amountText.transform(percent, 'pourcentage') },
        ...(line.fond || !wanted.profil
          ? []
          : [{ label: 'profil#placement.profil', value: this.profilText.transform(wanted.profil) }]),
      ]);
    this.sending.send({
      kind: ConfirmOperationEnum.MAJ_PROFIL_PLACEMENT,
      summary: { lines },
      // Runs with the credential in hand, so nothing is saved before the saver has given it.
      request: credential =>
        this.placement.saveMajProfilPlacement(
          contractOf(this.dispositif),
          bodyOf(this.dispositif, wanted),
          credential,
        ),
      done: () => this.tellRecorded(),
      // Reads the model again, so that the form starts from what is on record by then and not from
      // what was asked for.
      showOutcome: () => this.load.reload(),
    });
  }

  /** A plan that isn't managed keeps the managed share of its model, which counts in the total. */
  private linesOf(dates: Readonly<Record<string, string>>): AllocationLine[] {
    const { idDispositif, positionsSalarieFondsDto } = this.dispositif;
    // Without management the share can't be edited, but it still takes its part of the 100: a
    // fixed 30 leaves 70 for the funds.
    const locked = !isManaged(this.dispositif);
    // Has no fond, which is how next() tells this line from those of the funds.
    const managed = {
      idDispositif,
      group: 'shared#allocation.gestion_pilotee',
      label: 'profil#placement.part_pilotee',
      facts: [locked ? 'profil#placement.part_fixe' : 'shared#allocation.fonds_choisis'],
      locked,
    };
    const free = positionsSalarieFondsDto.map(fond => {
      // If no date comes out for a fund, it gets no fact at all rather than a sentence with a gap.
      const date = this.format.transform(dates[fond.idFonds], 'date');
      const facts = date ? [{ key: 'profil#placement.prochaine_vl', interpolation: { date } }] : [];
      return {
        idDispositif,
        fond,
        group: 'shared#allocation.gestion_libre',
        label: fond.libelleFonds,
        facts,
      };
    });
    // A locked share of nothing would be a line that can neither be filled nor matter, so it is
    // left out. Otherwise the managed line stands before the funds.
    return locked && !this.current().entries[idDispositif] ? free : [managed, ...free];
  }

  /**
   * The dialog's component is imported when needed, which keeps it out of this screen's own code.
   */
  private tellRecorded(): void {
    const opened = this.dialog.open(
      () =>
        import('../../../shared/journey/operation-ok-dialog-msg.component').then(
          m => m.OperationOkDialogMsgComponent,
        ),
      new ExtendedDialogModalConfig({
        title: 'profil#placement.enregistre',
        msg: { key: 'profil#placement.enregistre_texte', align: TextAlign.Center },
        closable: false,
        tertiaryBtn: { label: 'ui.button.back_dashboard', do: () => this.app.navigate(['/']) },
      }),
    );
    // The saver can't dismiss this dialog, so it is closed along with the screen; otherwise it
    // could stay over the page that follows, for instance after the browser's back button.
    this.screen.onDestroy(() => opened.close());
  }
}
