/*
 * Shows one plan on a chosen day. The day decides which card is loaded, and nearly everything else
 * is derived from the last card that arrived: parts, funds, gains, colours and the ids for the
 * history. Several of these values take the card for granted, so they may be read only once
 * `carteDetail` has a value. Two dialogs complete the page: one changes the day, the other
 * explains the plan.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterLink } from '@angular/router';
import { frenchDay } from '@zuv/utils';
import { combineLatest, map, take } from 'rxjs';
import { APP_PROVIDER } from '../../../../core/app/app.provider';
import type { CarteDispositif } from '../../../../core/dispositifs/cartes';
import {
  faqType,
  heldParts,
  mtPmvGlobale,
  type PageInformation,
  pageInformation,
} from '../../../../core/dispositifs/consultation';
import { DISPOSITIFS_PROVIDER } from '../../../../core/dispositifs/dispositifs.provider';
import { REQUEST_FAILED } from '../../../../core/error-handler/global-error-handler';
import { splitFonds } from '../../../../core/utils/fonds/split-fonds';
import { isEpargneRetraite } from '../../../../core/utils/plan-family';
import { planTheme } from '../../../../core/utils/plan-theme';
import { TemplateService } from '../../../../core/utils/template.service';
import { inTurns } from '../../../../core/utils/turn';
import { WEXIL_ELIGIBLE } from '../../../../core/wexil/wexil.model';
import { ExtendedDialogModalConfig } from '../../../dialog/dialog-modal.config';
import { dialogOpener } from '../../../dialog/dialog-opener';
import { InTurnDirective } from '../../../directives/in-turn.directive';
import { NothingComponent } from '../../../ui/nothing/nothing.component';
import { PlanHistoryComponent } from '../../plan-history/plan-history.component';
import { ThemeMaterialPipe } from '../../../pipes/theme.pipe';
import { SharedModule } from '../../../shared.module';
import { SpinnerComponent } from '../../../ui/spinner/spinner.component';
import { SupportListComponent } from '../../../fonds/support-list/support-list.component';
import { SupportSharesComponent } from '../../../fonds/support-list/support-shares.component';
import { PlanPageHeadComponent } from '../plan-page-head.component';
import { PLAN_PAGES } from '../plan-pages';

/**
 * A mode without an entry here leaves its part without icon and text, since spreading undefined
 * adds nothing.
 */
const MODES: Partial<Record<string, { icon: string; text: string }>> = {
  LIBRE: { icon: 'cogs', text: 'dispositif#ui.page.dispositif.modeGestion.libre' },
  PILOTE: { icon: 'compass', text: 'dispositif#ui.page.dispositif.modeGestion.pilote' },
  INTEGRAL: { icon: 'compass', text: 'dispositif#ui.page.dispositif.modeGestion.integral' },
};

/** One plan: what it is worth today or was on an earlier day, and what it is made of. */
@Component({
  selector: 'app-detail-dispositif',
  imports: [
    InTurnDirective,
    NothingComponent,
    PlanPageHeadComponent,
    PlanHistoryComponent,
    RouterLink,
    SharedModule,
    SpinnerComponent,
    SupportListComponent,
    SupportSharesComponent,
    ThemeMaterialPipe,
  ],
  templateUrl: './detail-dispositif.component.html',
  styleUrl: './detail-dispositif.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailDispositifComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly dispositifs = inject(DISPOSITIFS_PROVIDER);
  private readonly pages = inject(PLAN_PAGES);
  private readonly templates = inject(TemplateService);
  private readonly dialog = dialogOpener();

  /**
   * From the snapshot, so it is read once and stays the same as long as the component lives.
   */
  protected readonly codeDispositifMetier = inject(ActivatedRoute).snapshot.params['id'] as string;

  /**
   * Taken once when the page is built. The comparisons with `day` hold even if the page stays open
   * past midnight.
   */
  protected readonly today = frenchDay();
  protected readonly day = signal(this.today);
  protected readonly dateInPresent = computed(() => this.day() === this.today);

  protected readonly carteOfDay = rxResource({
    params: () => this.day(),
    // Today's card and that of an earlier day come from different calls. Both days are
    // "yyyy-MM-dd" strings, so comparing them as text is enough.
    stream: ({ params: day }) =>
      day === this.today
        ? this.dispositifs.getCarteDispositif(this.codeDispositifMetier)
        : this.dispositifs.getCarteAt(this.codeDispositifMetier, day),
  });
  /** The card of the last day that has arrived: the page stays while another one loads. */
  protected readonly carteDetail = linkedSignal<CarteDispositif | undefined, CarteDispositif | undefined>({
    // Undefined while a day loads or after it failed, which lets the next line fall back on the
    // card before.
    source: () => (this.carteOfDay.hasValue() ? this.carteOfDay.value() : undefined),
    // During a load `day` is thus already the new one while the card is still that of the day
    // before it.
    computation: (carte, previous) => carte ?? previous?.value,
  });

  private readonly displayPMV = toSignal(this.dispositifs.getPMV());
  /**
   * One part that hides its gains is enough to hide them for the whole plan, because the total
   * would include that part.
   */
  private readonly hidesGains = computed(() =>
    this.carteDetail()?.listeDispositifsDto.some(part => this.pages.hidesGains(part)),
  );
  /**
   * Gains stay hidden until the answer of `getPMV` has arrived, as the signal is undefined before.
   */
  protected readonly displayPmv = computed(() => !!this.displayPMV() && !this.hidesGains());
  protected readonly mtPmvGlobale = computed(() => {
    const carte = this.carteDetail();
    // Undefined means "not shown", which is different from a gain of 0.
    return carte && this.displayPmv() ? mtPmvGlobale(carte) : undefined;
  });

  /**
   * One entry for each held part, with its mode, amount, name and link.
   */
  protected readonly parts = computed(() => {
    const parts = heldParts(this.carteDetail()!);
    return parts.map(part => {
      const mode = part.modeGestionDispositif;
      // Two parts in mode LIBRE each find the other, so both count as one of several. With one
      // LIBRE and one PILOTE neither does. The test is by identity, so a part never finds itself.
      const isOneOfSeveral = parts.some(other => other !== part && other.modeGestionDispositif === mode);
      const { path, queryParams } = this.pages.linkTo(part, isOneOfSeveral);
      // Parts of the same mode would look alike, so they show their names; a part alone in its
      // mode does so only where `labelsParts` asks for it.
      return {
        ...MODES[mode]!,
        mtBrut: part.mtBrut,
        libelle: this.pages.labelsParts || isOneOfSeveral ? part.libelleDispositif : null,
        link: [this.pages.root, this.codeDispositifMetier, ...path],
        queryParams,
      };
    });
  });
  /**
   * Never for an earlier day. Today a retirement plan with 0 available hides the amount, while one
   * with 250 shows it; any other plan shows even a 0.
   */
  protected readonly showsAvailable = computed(() => {
    const { typeDispositif, mtBrutDispo } = this.carteDetail()!;
    return this.dateInPresent() && !(isEpargneRetraite(typeDispositif) && mtBrutDispo === 0);
  });
  /** The service that chooses the funds, where it is offered. */
  protected readonly wexil = computed(() => {
    // No status means that the service isn't offered. The eligible status leads to the start of
    // the service, any other one to its follow-up page.
    const statut = this.carteDetail()!.statutWexil;
    if (!statut) return null;
    return statut === WEXIL_ELIGIBLE
      ? { address: '/wexil', text: 'dispositif#ui.page.dispositif.wexil' }
      : { address: '/wexil/consultation', text: 'dispositif#ui.page.dispositif.wexil_suivi' };
  });

  /**
   * The funds of all parts go into one list before it is split, so the split is made for the plan
   * as a whole and not part by part.
   */
  protected readonly fonds = computed(() =>
    splitFonds(this.carteDetail()!.listeDispositifsDto.flatMap(part => part.positionsSalarieFondsDto)),
  );
  /** Those held, then those open to payments. */
  protected readonly allFonds = computed(() => [
    ...this.fonds().fondsActifs,
    ...this.fonds().fondsAutorisees,
  ]);

  /** What the company would still add to payments into this plan. */
  protected readonly abondementRestant = toSignal(
    combineLatest([
      inTurns(() => this.dispositifs.getAbondementRestant()),
      inTurns(() => this.dispositifs.getDispositifsAbondables()),
    ]).pipe(
      map(([rest, plans]) =>
        plans.some(({ codeDispositifMetier }) => codeDispositifMetier === this.codeDispositifMetier)
          ? rest
          : 0,
      ),
    ),
  );

  /**
   * Ids 12 and 34 give "12,34". As a string it stays equal when another day's card has the same
   * parts, so what depends on it doesn't run again; a new array would count as a change each time.
   */
  protected readonly idsDispositifs = computed(() =>
    this.carteDetail()!
      .listeDispositifsDto.map(({ idDispositif }) => idDispositif)
      .join(),
  );
  /**
   * Undefined until the first card is there, and so are the colour and the class taken from it.
   */
  private readonly look = computed(() => planTheme(this.carteDetail()?.codeRegroupement));
  protected readonly graphColor = computed(() => this.look()?.graphColor);
  protected readonly theme = computed(() => this.look()?.theme);
  protected readonly faqType = computed(() => faqType(this.carteDetail()!));
  protected readonly information = computed(() => pageInformation(this.carteDetail()!));

  constructor() {
    // Once for each visit of the page; choosing another day doesn't repeat it.
    this.app.setTc_vars({ name: 'consultation_dispositif', chapter1: '', level2: 1 });
  }

  protected chooseDay(): void {
    // The import runs when the dialog is opened, so the calendar's code isn't loaded with the
    // page. Closing without a choice gives undefined, which leaves the day as it is, and picking
    // the same day again loads nothing.
    this.dialog
      .open<string>(
        () => import('./date-consultation-dialog.component').then(m => m.DateConsultationDialogComponent),
        new ExtendedDialogModalConfig({
          title: 'dispositif#ui.page.dispositif.date.titre',
          payload: this.day(),
        }),
      )
      .closed.subscribe(day => day && this.day.set(day));
  }

  /** Explains this kind of plan. */
  protected openInformation({ name, data }: PageInformation): void {
    // With take(1) one call opens one dialog at most, even if the source were to emit again.
    this.app
      .loadExternalContent(name)
      .pipe(take(1))
      .subscribe({
        next: html =>
          this.dialog.modal({
            title: 'dispositif#ui.page.dispositif.information',
            htmlContent: this.templates.compileHtml(html, data),
          }),
        // The dialog isn't opened before the text is there, so a failure shows a message and
        // leaves the page as it was.
        error: () => this.app.showSnackBar(REQUEST_FAILED),
      });
  }
}
