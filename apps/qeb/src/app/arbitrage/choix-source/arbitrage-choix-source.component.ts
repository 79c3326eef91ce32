/*
 * Lets the saver pick what is sold and how much of it. Loading the holdings feeds a chain of
 * computed values: the maturities on offer, the sources over the kept ones, the chosen source and
 * the amount. The writable state is the ticked days, the chosen identifiers, the typed amount and
 * the threshold, seeded from an earlier answer if there is one. A new choice resets the last three
 * together, and Continue stores them all before it moves on.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { FondsArbitrable, Seuil } from '@zuv/models';
import { sumParts } from '../../core/arbitrage/echeances';
import { getDispoSource, getFondSource, getSourceAmount } from '../../core/utils/source-amount';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { PlanHeadComponent } from '../../shared/dispositifs/plan-head.component';
import { fundSheet } from '../../shared/fonds/fiche-fond/fund-sheet';
import { FundNotices } from '../../shared/fonds/fund-notices/fund-notices';
import { RiskBulletComponent } from '../../shared/fonds/risk-bullet/risk-bullet.component';
import { SeuilFondComponent } from '../../shared/fonds/seuil/seuil-fond.component';
import { RETRAITE } from '../../core/dispositifs/retirement';
import { AmountFieldComponent } from '../../shared/forms/amount/amount-field.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { Journey } from '../../shared/journey/journey';
import { StepComponent, type StepSummary } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ARBITRAGE_PROVIDER } from '../arbitrage.provider';
import { partName } from '../part-name';
import {
  calculPartFond,
  getDernieresDates,
  getEcheances,
  getNbresParts,
  getSources,
  nbPartsOf,
  type Source,
  toSourceForm,
} from './sources';

/** The saver chooses what is sold: a fund or a managed part, its maturities, the amount, a threshold. */
@Component({
  selector: 'app-arbitrage-choix-source',
  imports: [
    AmountFieldComponent,
    AmountTextPipe,
    LoadedDirective,
    PlanHeadComponent,
    RiskBulletComponent,
    SeuilFondComponent,
    SharedModule,
    StepComponent,
  ],
  templateUrl: './arbitrage-choix-source.component.html',
  styleUrl: '../options.scss',
  styles:
    '.maturities { margin-bottom: var(--qeb-4); } .chips { margin-bottom: var(--qeb-2); } .chips label { flex: none; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArbitrageChoixSourceComponent {
  private readonly arbitrage = inject(ARBITRAGE_PROVIDER);
  private readonly dialog = dialogOpener();
  private readonly journey = inject(Journey);
  private readonly notices = inject(FundNotices);
  protected readonly openModalFond = fundSheet();

  protected readonly parts = this.arbitrage.planSource!;
  private readonly saved = this.arbitrage.entries().source;
  private readonly savedForm = this.saved?.fondsSource ?? {};

  protected readonly partName = partName();
  protected readonly RETRAITE = RETRAITE;
  protected readonly nbPartsOf = nbPartsOf;
  protected readonly calculPartFond = calculPartFond;
  protected readonly getDernieresDates = getDernieresDates;
  protected readonly plan = this.parts[0];
  protected readonly fondsVl = rxResource({ stream: () => this.arbitrage.getAvoirsEligibles() });

  /**
   * The resource's own value holds the dates by fund; the holdings are read from the provider, and
   * only once the load has succeeded. Until then the list is empty, and so are the sources.
   */
  private readonly avoirs = computed(() => (this.fondsVl.hasValue() ? this.arbitrage.avoirsEligibles() : []));
  /**
   * Built from all the holdings and not from the kept maturities, so a day that is unticked stays
   * on offer.
   */
  protected readonly echeancesOffertes = computed(() => getEcheances(this.avoirs()));
  /**
   * An empty list means that every maturity is kept, not that none is.
   */
  protected readonly echeances = signal(this.saved?.echeances ?? []);
  protected readonly sources = computed(() => getSources(this.parts, this.avoirs(), this.echeances()));

  /**
   * Only identifiers are held, because the sources are rebuilt each time the maturities change.
   * `source` finds the present object from them.
   */
  private readonly choix = signal({
    idDispositif: getDispoSource(this.savedForm),
    key: getFondSource(this.savedForm),
  });
  /**
   * A source worth nothing is listed but can't be the chosen one, even when its identifiers match.
   */
  protected readonly source = computed(() => {
    const { idDispositif, key } = this.choix();
    return this.sources().find(one => one.montant && one.idDispositif === idDispositif && one.key === key);
  });
  protected readonly saisie = signal(getSourceAmount(this.savedForm) ?? null);
  /** Never more than the kept maturities are worth; ticking further ones gives back what was typed. */
  protected readonly montant = computed(() => {
    // With 800 typed and 500 left in the kept maturities, this gives 500; once they are worth 1000
    // again, it gives 800. An empty or zero entry passes through as it is, and `blocked` stops it.
    const saisie = this.saisie();
    return saisie && Math.min(saisie, this.source()?.montant ?? 0);
  });
  protected readonly seuil = signal<Seuil | null | undefined>(this.saved?.seuil);
  /** A notice of the chosen fund is on its way, or open. */
  protected readonly isAsking = signal(false);

  /**
   * The source is checked first, since without one the amount is empty or 0 too and the message
   * would be the wrong one.
   */
  protected readonly blocked = computed(() => {
    const source = this.source();
    if (!source) return 'arbitrage#source.choisir';
    if (!this.montant()) return 'shared#allocation.saisissez';
    // An amount can be too low to sell anything once rounded: 0.01 out of a fund worth 1000 for 10
    // units makes 0.0001 unit, which is 0 at two decimals.
    return sumParts(getNbresParts(source, this.montant() ?? 0)) ? null : 'arbitrage#source.trop_petit';
  });
  protected readonly summary = computed<StepSummary>(() => {
    const source = this.source();
    return {
      title: 'arbitrage#resume.titre',
      lines: [
        { label: 'arbitrage#resume.plan', value: this.plan.libelleDispositifMetier },
        {
          label: 'arbitrage#resume.vendu',
          value: source?.pilote ? 'shared#allocation.gestion_pilotee' : source?.fonds[0]?.libelleFonds,
        },
      ],
      total: { label: 'arbitrage#resume.total', amount: this.montant() ?? 0 },
    };
  });

  /**
   * Unticking the last day brings all the maturities back.
   */
  protected toggleEcheance(day: string): void {
    const days = this.echeances();
    this.echeances.set(days.includes(day) ? days.filter(one => one !== day) : [...days, day].sort());
    // `source` is worked out again from the new days. If the chosen fund has nothing left in them,
    // the choice, amount and threshold are cleared; otherwise the typed amount stays.
    if (!this.source()) this.select(undefined);
  }

  /** A refused notice of the fund takes the choice back. */
  protected async choose(source: Source): Promise<void> {
    // Selected before any notice is shown, so a refusal has to undo it. A managed part stops after
    // this, without notices.
    this.select(source);
    const fond = source.pilote ? undefined : source.fonds[0];
    if (!fond) return;
    this.isAsking.set(true);
    // The second notice is requested only if the first was accepted.
    const isRead = (await this.notices.recyclage(fond)) && (await this.notices.alerte(fond));
    this.isAsking.set(false);
    // The saver may have picked another fund during the wait; the key check keeps a late refusal
    // from clearing that newer choice.
    if (!isRead && this.source()?.key === source.key) this.select(undefined);
  }

  /**
   * The dialog's code is loaded on the first opening; the fund reaches it as its dialog data.
   */
  protected openModalBlocage(fond: FondsArbitrable): void {
    this.dialog.open(
      () => import('./list-blocages-arbitrage.component').then(m => m.ListBlocagesArbitrageComponent),
      fond,
    );
  }

  protected next(): void {
    const [source, seuil] = [this.source()!, this.seuil()];
    const { idDispositif, key: idFonds } = source;
    // What is stored is the capped amount, not the typed one. Both `!` above hold only because
    // `blocked` gives a message as long as source or amount is missing. The dates passed along
    // leave out funds with no unit to sell, which would otherwise count in the latest date of a
    // managed part.
    this.arbitrage.setSource(
      {
        fondsSource: toSourceForm(source, this.montant()!),
        echeances: this.echeances(),
        ...(seuil && { seuil: { idFonds, instrument: seuil.instrument, seuil: seuil.seuil, idDispositif } }),
      },
      getDernieresDates(source.fonds.filter(nbPartsOf), this.fondsVl.value() ?? {}),
    );
    this.journey.next();
  }

  /** A new choice starts with its whole amount and no threshold. */
  private select(source: Source | undefined): void {
    // Without a source both identifiers are undefined, so none is found and the amount becomes
    // empty.
    this.choix.set({ idDispositif: source?.idDispositif, key: source?.key });
    this.saisie.set(source?.montant ?? null);
    this.seuil.set(null);
  }
}
