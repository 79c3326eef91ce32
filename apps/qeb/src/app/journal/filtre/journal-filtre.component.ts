/*
 * Keeps what is chosen in the filter bar and tells the parent of each choice, without loading the
 * journal's rows. The inputs seed `choice`, from which the categories and types on offer are
 * derived. A handler updates its signal first and then emits: `filterevmt` for a category or
 * documents, `filterop` for a type, `filter` for a kind of plan.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { CATEGORIES_DOCUMENT, type ValeurListe } from '@zuv/models';
import { frenchDay } from '@zuv/utils';
import { catchError, of } from 'rxjs';
import type { HasOperationEnCours } from '../../core/operation/operation.model';
import { SharedModule } from '../../shared/shared.module';
import { type EventFilter, MES_CHOIX, type PlanKind, TYPE_DOC } from '../journal.model';
import { JOURNAL_PROVIDER } from '../journal.provider';
import { ExportOperations } from './export';

const ALL = 'ACTIVREC';
const ALL_TYPES = '0';
const DOCUMENTS = 'MISE_A_JOUR_DOC';
const EVENEMENTS = [ALL, 'OPERATION', 'MISE_A_JOUR', DOCUMENTS, 'NOTIFICATION'];

/** Where the saver chooses what the journal shows. It starts on the preselection, which the page has loaded itself. */
@Component({
  selector: 'app-journal-filtre',
  imports: [RouterLink, SharedModule],
  templateUrl: './journal-filtre.component.html',
  styleUrl: './journal-filtre.component.scss',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JournalFiltreComponent {
  private readonly journal = inject(JOURNAL_PROVIDER);

  /** A type of operations, or "MES_CHOIX". */
  readonly filterChoice = input<string | null>(null);
  readonly typeDispositif = input<PlanKind>('zuv');
  readonly hasOperationEnCours = input<HasOperationEnCours>();
  readonly listTypeOpZUV = input<readonly ValeurListe[]>([]);
  readonly listTypeOpPER = input<readonly ValeurListe[]>([]);

  readonly filterevmt = output<EventFilter>();
  /** The type, "+" and the kind of plan. */
  readonly filterop = output<string>();
  readonly filter = output<PlanKind>();

  /**
   * The handlers write to it, yet it is computed afresh when either input changes, which drops
   * what was chosen by hand. "ARB" gives the category OPERATION with the type "ARB", MES_CHOIX
   * gives itself with "0", and null gives "ACTIVREC" with "0".
   */
  protected readonly choice = linkedSignal(() => {
    const [asked, plan] = [this.filterChoice(), this.typeDispositif()];
    const type = asked === MES_CHOIX ? null : asked;
    return { category: type ? 'OPERATION' : (asked ?? ALL), plan, type: type ?? ALL_TYPES };
  });
  protected readonly documents = signal({ typeDoc: TYPE_DOC.ALL, annee: '' });

  /**
   * The last test keeps MES_CHOIX on offer while it is the selected category, even after
   * `hasPrimeEnCours` has turned false.
   */
  protected readonly categories = computed(() => {
    const hasChoices =
      this.hasOperationEnCours()?.hasPrimeEnCours ||
      this.filterChoice() === MES_CHOIX ||
      this.choice().category === MES_CHOIX;
    return hasChoices ? [MES_CHOIX, ...EVENEMENTS] : EVENEMENTS;
  });
  /** A type that only the address names stands in the list too, so that the list shows what was asked for. */
  protected readonly types = computed(() => {
    // With ARB and SOUS known, an address that asks for "XYZ" adds a fourth entry, AUTRE. While
    // the list is still loading, a known type shows under that name too.
    const { plan, type } = this.choice();
    const known = plan === 'zuv' ? this.listTypeOpZUV() : this.listTypeOpPER();
    const types = [{ low: ALL_TYPES, nom: 'TOUS' }, ...known];
    return types.some(({ low }) => low === type) ? types : [...types, { low: type, nom: 'AUTRE' }];
  });
  /**
   * Read once, when the component is made: a record that comes later doesn't change it.
   */
  protected readonly hasBothKinds =
    this.journal.individu?.estIndividuZUV && this.journal.individu.estIndividuPER;
  protected readonly plans = [
    { kind: 'zuv', label: 'journal#ui.page.journal.listop.title1' },
    { kind: 'per', label: 'journal#ui.page.journal.listop.title2' },
  ] as const;
  protected readonly typeDoc = TYPE_DOC;
  protected readonly docs = CATEGORIES_DOCUMENT;
  /**
   * This year and the thirty before it: in 2025 the list runs from "2025" down to "1995".
   */
  protected readonly yearRange = Array.from({ length: 31 }, (_, age) =>
    String(Number(frenchDay().slice(0, 4)) - age),
  );

  /**
   * A failure counts as no export. Without the `catchError`, reading the signal would throw the
   * error.
   */
  protected readonly canExport = toSignal(
    this.journal.getActivationExportOpePortailSal().pipe(catchError(() => of(false))),
  );
  protected readonly export = new ExportOperations();

  protected emitValues(category: string): void {
    this.choice.update(choice => ({ ...choice, category }));
    // Read after the update, and the type carries over: back on OPERATION with "ARB" and zuv
    // chosen, `typeOp` is "ARB+zuv".
    const { plan, type } = this.choice();
    // An empty change keeps the kind and year of document chosen before and emits them again.
    if (category === DOCUMENTS) this.chooseDocuments({});
    else if (category === 'OPERATION')
      this.filterevmt.emit({ categoriePortail: category, filtreOp: plan, typeOp: `${type}+${plan}` });
    else this.filterevmt.emit(category === ALL ? {} : { categoriePortail: category });
  }

  protected choosePlan(plan: PlanKind): void {
    // Each plan has its own list of types, so a change of plan goes back to all types.
    this.choice.update(choice => ({ ...choice, plan, type: ALL_TYPES }));
    this.filter.emit(plan);
  }

  protected chooseType(type: string): void {
    this.choice.update(choice => ({ ...choice, type }));
    this.filterop.emit(`${type}+${this.choice().plan}`);
  }

  protected chooseDocuments(change: { typeDoc?: string; annee?: string }): void {
    this.documents.update(documents => ({ ...documents, ...change }));
    const { typeDoc, annee } = this.documents();
    // The kind of document is sent as the category. The year "2024" becomes 01/01/2024 to
    // 31/12/2024; without a year neither bound is sent.
    this.filterevmt.emit({
      categoriePortail: typeDoc,
      ...(annee && { dtDebut: `01/01/${annee}`, dtFin: `31/12/${annee}` }),
    });
  }

  protected resetFilter(): void {
    this.chooseDocuments({ typeDoc: TYPE_DOC.ALL, annee: '' });
  }
}
