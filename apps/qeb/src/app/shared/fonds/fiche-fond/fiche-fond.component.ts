/*
 * Derives what a fund's sheet shows from its inputs, mostly through computed signals that follow a
 * change of fund. The document of a euro fund is the exception: ngOnInit prepares one search that
 * goes from plan code to contract to document. Two actions leave the sheet: a download that runs
 * through a submission, and the opening of the partner's page, which the parent hears of through
 * an output.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { outputFromObservable, takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import type { DocumentContractuel, PositionFonds } from '@zuv/models';
import {
  asyncScheduler,
  catchError,
  EMPTY,
  map,
  type Observable,
  observeOn,
  Subject,
  switchMap,
  take,
} from 'rxjs';
import { CONFIG_PROVIDER } from '../../../core/config/config.provider';
import type { FondContexte, OrigineFond } from '../../../core/dispositifs/active-fond.action';
import { PROFIL_PROVIDER } from '../../../core/individu/profil/profil.provider';
import { Session } from '../../../core/security/session';
import { getPerformanceCalculee, getPerformanceWithCode } from '../../../core/utils/fonds/performance';
import { playerScript } from '../../../core/utils/video';
import { AlerteVlComponent } from '../alerte-vl/alerte-vl.component';
import { BrightcoveVideoDirective } from '../../directives/brightcove-video.directive';
import { TagDirective } from '../../directives/tag.directive';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { submission } from '../../forms/submission';
import { MissingPartComponent } from '../../ui/nothing/missing-part.component';
import { ThemeMaterialPipe } from '../../pipes/theme.pipe';
import { NoSpaceAndSpecCharPipe } from '../../pipes/values.pipe';
import { SharedModule } from '../../shared.module';
import { disponibilite } from './disponibilite';
import { OrigineVersementComponent } from './origine-versement.component';

const FICHE_EURO = 'FICHEFONDSEURO';
/**
 * This order is also the order of display.
 */
const ORIGINES: (keyof OrigineFond)[] = ['empl', 'vvdf', 'vvndf', 'retr'];
/**
 * Performance codes that the sheet keeps; entries with other codes are dropped, and the notes are
 * chosen from what is left.
 */
const PERFORMANCES = ['BIP_PERF_1Y_N', 'PERF365_GLIS_5Y_N', 'PERF_GLIS_5Y_NA_N'];

/** Everything about one fund: what the saver holds of it and when he can have it, its risk, value and documents. */
@Component({
  selector: 'app-fiche-fond',
  imports: [
    AlerteVlComponent,
    AsyncPipe,
    BrightcoveVideoDirective,
    FailureNoteComponent,
    MissingPartComponent,
    NoSpaceAndSpecCharPipe,
    OrigineVersementComponent,
    SharedModule,
    TagDirective,
    ThemeMaterialPipe,
  ],
  templateUrl: './fiche-fond.component.html',
  styleUrl: './fiche-fond.component.scss',
  host: { '[class.is-page]': '!popup()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FicheFondComponent implements OnInit {
  private readonly session = inject(Session);
  private readonly profil = inject(PROFIL_PROVIDER);
  private readonly destroyRef = inject(DestroyRef);

  readonly fond = input.required<PositionFonds>();
  /** "blue", "gold" or "pink". */
  readonly theme = input('blue', { transform: (theme: string | undefined) => theme || 'blue' });
  readonly displayPmv = input<boolean>();
  /** Plan code or contract number: without it the document of a euro fund can't be found. */
  readonly codeDispositifMetier = input<string>();
  /** The journey that shows the sheet: a payment or a bonus. */
  readonly typeParcours = input<'VV' | 'prime'>();
  readonly showDetailParCompart = input(false);
  /** Inside a dialog. */
  readonly popup = input(true);
  /** Offers to set alerts, which loads the plans anew. */
  readonly showAlertes = input(true);
  readonly originDetail = input<OrigineFond>();
  readonly compartimentDetail = input<FondContexte['compartimentDetail']>();

  /**
   * The public output passes each id on in a later task, so a parent reacts after getFerunToken
   * has finished, its call to openFerun included.
   */
  private readonly ferunTokens = new Subject<string>();
  /** The partner's page was asked for, for this fund. */
  readonly ferunToken = outputFromObservable(this.ferunTokens.pipe(observeOn(asyncScheduler)));

  protected readonly download = submission();
  /**
   * SRRI arrives as text: '4' becomes 4. The one wording for an unknown class becomes 0, which
   * lies outside riskArray and so can't match any step of the scale.
   */
  protected readonly _fond = computed(() => {
    const fond = this.fond();
    const SRRIUnknown = fond.SRRI === '0 - Non Communiqué';
    return { ...fond, SRRIUnknown, srriCalculated: SRRIUnknown ? 0 : Number(fond.SRRI) };
  });
  /**
   * Taken once, when the sheet is created: what counts as available doesn't shift while it stays
   * open.
   */
  protected readonly currentDate = new Date();
  /**
   * Null for a fund without maturities, so the template has to allow for that.
   */
  protected readonly disponibilite = computed(() =>
    disponibilite(this.fond().positionSalarieFondsEchDto, this.currentDate),
  );

  /** Matched by the company: of the payments named, or in the journey that shows the sheet. */
  protected readonly abondements = computed(() => {
    // flat drops the empty arrays: with VV and RSP set but not INT, the result is ['VV', 'RSP'].
    const { flagAbondableVV, flagAbondableINT, flagAbondableRSP } = this.fond();
    return [flagAbondableVV ? 'VV' : [], flagAbondableINT ? 'INT' : [], flagAbondableRSP ? 'RSP' : []].flat();
  });
  /**
   * In the VV journey only VV counts; in the bonus journey, or without one, either of the other
   * two does. So ['VV', 'INT'] is matched in both, but ['VV'] alone is not matched for a bonus.
   */
  protected readonly isAbondable = computed(() =>
    this.abondements().some(kind => (kind === 'VV') === (this.typeParcours() === 'VV')),
  );

  /**
   * Origins without a part are left out, and so are all of them when originDetail is not given.
   */
  protected readonly origines = computed(() =>
    ORIGINES.flatMap(origine => {
      const part = this.originDetail()?.[origine];
      return part ? { ...part, textKey: `dispositif#ui.component.fiche_fond.origine_${origine}` } : [];
    }),
  );
  protected readonly performances = computed(() =>
    (this.fond().performanceDtoList ?? []).filter(({ codeDonnee }) => PERFORMANCES.includes(codeDonnee)),
  );
  /**
   * Keys of the footnotes, in the order shown. They look only at the performances kept above, so a
   * dropped entry can't call up a note.
   */
  protected readonly notes = computed(() => {
    const list = this.performances();
    return [
      list.length ? 'performances' : [],
      getPerformanceWithCode(list, 'PERF365_GLIS_5Y_N') ? 'perf5' : [],
      getPerformanceCalculee(list) ? 'externes' : [],
    ].flat();
  });

  /**
   * Undefined until the configuration arrives, which the template can treat like false.
   */
  protected readonly hasFerun = toSignal(
    inject(CONFIG_PROVIDER)
      .getConfig()
      .pipe(map(config => !!config?.ferunUrl)),
  );
  protected readonly hasPlayer = !!playerScript();
  protected readonly document = computed(() => {
    // The address comes with the fund's data, so only http and https are let through, in any case
    // of letters. A euro fund gives null even with an address, as its document is found through
    // the contract.
    const { nature, urlFicheFonds } = this.fond();
    return nature !== 'EURO' && /^https?:/i.test(urlFicheFonds ?? '') ? urlFicheFonds : null;
  });
  /** The contract's own document about its euro fund. */
  protected documentsFondEuro$?: Observable<DocumentContractuel | undefined>;

  protected readonly alertesOpened = signal(false);
  protected readonly riskArray = [1, 2, 3, 4, 5, 6, 7];
  protected readonly click = {
    name: 'document_fonds',
    chapter1: 'fiche_fonds',
    level2: 1,
    type: 'action',
  } as const;

  /**
   * The inputs are not yet set while fields are initialised, so the search is prepared here. It
   * happens once: a later change of fund or code starts no new search.
   */
  ngOnInit(): void {
    const code = this.codeDispositifMetier();
    // Without a code any contract that lacks a number would match.
    if (this.fond().nature === 'EURO' && code) this.documentsFondEuro$ = this.findDocumentEuro(code);
  }

  /**
   * The result emits undefined when the contract has no such document, but completes without
   * emitting when there is no matching contract or a request fails. Nothing is requested until
   * someone subscribes. The destroyRef is passed on because this runs outside an injection
   * context.
   */
  private findDocumentEuro(code: string): Observable<DocumentContractuel | undefined> {
    // Only the first list of contracts is used, so a later emission of the profile can't start the
    // search again.
    return this.profil.getContratsPer().pipe(
      take(1),
      map(contrats => contrats.find(({ numeroContrat }) => numeroContrat === code)),
      switchMap(contrat => {
        if (!contrat) return EMPTY;
        const { idContrat, idEntreprise } = contrat;
        // The request already names type and contract, yet the answer is checked for both: a
        // document of another type or contract must not be offered as this fund's sheet.
        return this.profil
          .getDocumentsJyxContractuels(idEntreprise, {
            type: FICHE_EURO,
            statut: 'ACTIF',
            idContrat,
            metier: 'ERE',
            categorie: '',
            idEntreprise,
          })
          .pipe(
            map(documents =>
              documents.find(({ type, contrats }) => type === FICHE_EURO && contrats.includes(idContrat)),
            ),
          );
      }),
      catchError(() => EMPTY), // the sheet does without its link
      takeUntilDestroyed(this.destroyRef),
    );
  }

  /**
   * The page is opened first and the parent told afterwards, with the id read once for both.
   */
  protected getFerunToken(): void {
    const { idFonds } = this.fond();
    this.session.openFerun({ idFonds });
    this.ferunTokens.next(idFonds);
  }

  /**
   * Each call makes a new request, so a download that failed can be tried again with the same
   * button.
   */
  protected downloadFondEuroPdf(idDocument: string, nomFichier: string): void {
    this.download.send(() => this.profil.getDocumentAttache(idDocument, nomFichier));
  }
}
