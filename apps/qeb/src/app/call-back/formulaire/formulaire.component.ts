import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { catchError, combineLatest, map, NEVER, type Observable, of, switchMap, throwError } from 'rxjs';
import { environment } from '../../../environments/environment';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CALL_BACK_PROVIDER } from '../../core/call-back/call-back.provider';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { REQUEST_FAILED } from '../../core/error-handler/global-error-handler';
import { TemplateService } from '../../core/utils/template.service';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { submission } from '../../shared/forms/submission';
import { ConsentComponent } from '../../shared/journey/consent.component';
import { QuestionsFrequentesComponent } from '../../shared/questions-frequentes/questions-frequentes.component';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { CalendarComponent } from './calendar.component';
import { CreneauComponent } from './creneau.component';
import {
  type Creneau,
  type CurrentRdv,
  faqTypeOf,
  isServed,
  toBooking,
  toCurrentRdv,
  toDayRows,
} from './creneaux';
import type { RdvValidation } from './validation-dialog.component';

/** The section of the terms that is about call recordings. */
const RECORDINGS = 'enregistrements';

/** The saver says when an adviser may call him, moves that call or cancels it. */
@Component({
  selector: 'app-call-back-formulaire',
  imports: [
    CalendarComponent,
    ConsentComponent,
    CreneauComponent,
    FailureNoteComponent,
    LoadedDirective,
    NothingComponent,
    QuestionsFrequentesComponent,
    RouterLink,
    SharedModule,
    SubnavComponent,
  ],
  templateUrl: './formulaire.component.html',
  styleUrl: './formulaire.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormulaireComponent {
  private readonly templates = inject(TemplateService);
  private readonly calls = inject(CALL_BACK_PROVIDER);
  private readonly app = inject(APP_PROVIDER);
  private readonly config = inject(CONFIG_PROVIDER);
  private readonly dialog = dialogOpener();
  private readonly sending = submission();
  private readonly loadingCgu = submission();
  private cgu?: string;

  /** From the address. */
  readonly idRdv = input.required<string>();

  private readonly consent = viewChild(ConsentComponent);
  private readonly form = viewChild<ElementRef<HTMLElement>>('form');

  protected readonly currentRdv = rxResource({
    params: this.idRdv,
    stream: ({ params }) => this.load(params),
  });
  protected readonly creneauDispo = rxResource({ stream: () => this.calls.getDispo() });
  protected readonly faqType = toSignal(this.getFaqRachat());
  protected readonly individuMobile = toSignal(
    this.calls.getIndividu().pipe(map(({ individuProfilDto }) => individuProfilDto?.telPortable)),
  );

  protected readonly booked = computed(
    () => (this.currentRdv.hasValue() && this.currentRdv.value()?.booked) || null,
  );
  protected readonly creneaux = computed(() =>
    toDayRows(this.creneauDispo.hasValue() ? this.creneauDispo.value() : [], this.booked()),
  );
  protected readonly hasFreeCreneau = computed(() =>
    this.creneaux().some(({ cells }) => cells.some(({ state }) => state === 'free')),
  );
  protected readonly navInformation = computed(() => ({
    text: {
      key: this.booked()
        ? 'callBack#ui.page.callBack.calendar.titre_header_modifier'
        : 'callBack#ui.page.callBack.calendar.titre_header',
    },
  }));

  protected readonly selectedCreneau = signal<Creneau | null>(null);
  /** Both begin anew with each choice. */
  protected readonly acceptRdv = linkedSignal({ source: this.selectedCreneau, computation: () => false });
  protected readonly lacksCreneau = linkedSignal({ source: this.selectedCreneau, computation: () => false });

  /** Null for an appointment that is unknown, or not open to the saver. */
  private load(id: string): Observable<CurrentRdv | null> {
    return this.calls.getInfoRdv(id).pipe(
      catchError((failure: { status?: number }) =>
        failure.status === 404 ? of([]) : throwError(() => failure),
      ),
      switchMap(([rdv]) => {
        if (!rdv || isServed(rdv)) return of(rdv?.priorite ? toCurrentRdv(rdv) : null);
        this.app.navigate(['/dashboard'], null, { replaceUrl: true });
        return NEVER;
      }),
    );
  }

  private getFaqRachat(): Observable<string> {
    return combineLatest([this.calls.hasZuvIndispo(), this.calls.hasRcIndispo()]).pipe(
      // Only now are the plans there, which `isMono83` reads.
      map(([hasZuv, hasRc]) => faqTypeOf(this.calls.isMono83(), hasZuv, hasRc)),
      catchError(() => of(faqTypeOf(false, false, false))),
    );
  }

  protected clickCGU(): void {
    const { qebBaseUrl = '' } = this.config;
    const datas = {
      qebBaseUrl,
      authenticated: '',
      pathIcon: environment.path.icon,
      gestionCookie: 'd-none',
      isOnlyJyx: 'd-none',
      isZuvOrJyx: '',
      pathDocumentsPer: `${qebBaseUrl}#guide-tarifaire-jyx`,
    };
    this.loadingCgu.send(
      () => (this.cgu ? of(this.cgu) : this.app.loadExternalContent('cgu')),
      cgu => this.openCGU(this.templates.compileHtml((this.cgu = cgu), datas)),
      () => this.app.showSnackBar(REQUEST_FAILED),
    );
  }

  /** The focus takes the reader to the section on recordings, once the dialog has drawn it. */
  private openCGU(htmlContent: string): void {
    this.dialog.modal(
      { title: 'callBack#ui.page.callBack.cgu.title', htmlContent },
      {
        panelClass: 'mat-fullscreen-modal',
        focus: htmlContent.includes(`"${RECORDINGS}"`) ? `.${RECORDINGS}` : undefined,
      },
    );
  }

  protected chooseAct(action: 'VALIDATE' | 'DELETE'): void {
    const selected = action === 'VALIDATE' ? this.selectedCreneau() : null;
    if (action === 'VALIDATE' && !this.isComplete()) return;
    const current = this.booked();
    const what = !selected ? 'supprimer' : current ? 'remplacer' : 'enregistrer';
    const data: RdvValidation = {
      keyForModal: `callBack#ui.page.callBack.modal.${what}`,
      current,
      selected,
      sending: this.sending,
      validateAction: () => this.validateAction(selected, `callBack#ui.page.callBack.done.${what}`),
    };
    this.sending.clear();
    this.dialog.open(
      () => import('./validation-dialog.component').then(m => m.RdvValidationDialogComponent),
      data,
    );
  }

  /** If not, it says what is missing and leads there. */
  private isComplete(): boolean {
    if (this.consent()?.validate()) return true;
    this.lacksCreneau.set(!this.selectedCreneau());
    const missing = this.lacksCreneau() ? '[type=radio]:enabled' : '[type=checkbox]';
    this.form()?.nativeElement.querySelector<HTMLElement>(missing)?.focus();
    return false;
  }

  /** Books the slot; without one, cancels the call. */
  private validateAction(selected: Creneau | null, done: string): void {
    const id = this.idRdv();
    this.sending.send(
      () =>
        selected
          ? this.calls.modifierRdv({ id, rendezVousData: toBooking(selected, !!this.booked()) })
          : this.calls.deleteRdv(id).pipe(map(() => ({ success: true }))),
      ({ success }) => {
        this.dialog.closeAll();
        if (!success) return this.tellConflict();
        this.app.navigate(['/dashboard']);
        this.app.showSnackBar({ message: done, opts: { duration: 6000 } });
      },
    );
  }

  private tellConflict(): void {
    this.dialog.modal({
      msg: 'callBack#ui.page.callBack.calendar.conflict',
      primaryBtn: { label: 'callBack#ui.page.callBack.calendar.refresh', do: () => this.reloadPage() },
    });
  }

  private reloadPage(): void {
    this.selectedCreneau.set(null);
    this.currentRdv.reload();
    this.creneauDispo.reload();
  }
}
