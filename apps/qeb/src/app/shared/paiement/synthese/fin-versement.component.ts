import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import type { RetourCb } from '@zuv/models';
import { defer, first, map, NEVER, type Observable, of, repeat, switchMap, tap } from 'rxjs';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { abondementOf } from '../../../core/versement-rachat/dispositif-choisi';
import { VERSEMENT_PROVIDER } from '../../../core/versement-rachat/versement.provider';
import { SharedModule } from '../../shared.module';
import { NothingComponent } from '../../ui/nothing/nothing.component';
import { SpinnerComponent } from '../../ui/spinner/spinner.component';
import type { Synthese } from './synthese';
import { VersementEnregistreComponent } from './versement-enregistre.component';

/** The back end may hear from the provider after the saver has come back: it is asked for 20 seconds. */
const LATE_NOTICE = { count: 11, delay: 2000 };

/** The end of a payment. After a card it first asks the back end, which alone knows whether that was paid. */
@Component({
  selector: 'app-fin-versement',
  imports: [NothingComponent, SharedModule, SpinnerComponent, VersementEnregistreComponent],
  template: `
    @if (synthese(); as synthese) {
      <app-versement-enregistre [synthese]="synthese" />
    } @else {
      <main class="page">
        <h1 class="sr"><trad key="versement#titre" /></h1>
        @if (paid.error() && !paid.isLoading()) {
          <app-nothing
            kind="failed"
            title="versement#carte.etat_inconnu"
            text="versement#carte.etat_inconnu_texte"
            (press)="paid.reload()"
          />
        } @else {
          @if (isAwaited()) {
            <p class="note" role="alert">
              <app-icon name="info" />
              <trad key="versement#carte.attente" />
            </p>
          }
          <app-spinner />
        }
      </main>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FinVersementComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly versement = inject(VERSEMENT_PROVIDER);
  /** The card provider sends the saver back with a reference and a status. */
  private readonly query = inject(ActivatedRoute).snapshot.queryParamMap;

  readonly record = input<Synthese>();
  readonly retour = input.required<RetourCb>();
  /** The payment is known to be recorded. */
  readonly shown = output<Synthese>();

  protected readonly paid = rxResource({
    params: () => (this.record() ? undefined : (this.query.get('reference') ?? undefined)),
    stream: ({ params }) => this.versement.load().pipe(switchMap(() => this.askFor(params))),
  });
  /** Who waits without a word goes back, and pays again. */
  protected readonly isAwaited = signal(false);
  protected readonly synthese = computed(
    () => this.record() ?? (this.paid.hasValue() ? this.paid.value() : undefined),
  );

  constructor() {
    effect(() => {
      const synthese = this.synthese();
      if (synthese) untracked(() => this.shown.emit(synthese));
    });
  }

  private askFor(reference: string): Observable<Synthese> {
    const isSaidPaid = this.query.get('status') === 'success';
    if (isSaidPaid) this.versement.markPaiementCbPaid(reference);
    return defer(() => this.versement.getEtatCb(reference)).pipe(
      tap(({ etat }) => this.isAwaited.set(isSaidPaid && etat !== 'PAYE')),
      repeat(LATE_NOTICE),
      // Without such an answer it fails: it isn't known what has become of the money.
      first(({ etat }) => etat === 'PAYE' || !isSaidPaid),
      switchMap(({ etat, operation }) => (etat === 'PAYE' ? of(operation) : this.backToMode())),
      map(operation => {
        // What was paid: the saver may have gone back and changed his entries.
        const { choixOperation, dispositifsChoisis = [] } = this.versement.paiementCb?.saisie ?? {};
        const abondement = abondementOf(dispositifsChoisis).brut;
        this.versement.reset();
        // The browser's Back leads to the recap, as if nothing were paid: from there he is sent here again.
        this.versement.markPaiementCbPaid(reference);
        return { operation, choixOperation, montant: operation.montantBrut ?? 0, abondement, mode: 'CBQIN' };
      }),
    );
  }

  /** Without a status the saver has come back by himself; with one, the address claims what is not so. */
  private backToMode(): Observable<never> {
    this.app.navigate(
      [this.retour().nonPaye],
      { status: this.query.has('status') ? 'refused' : 'canceled' },
      { replaceUrl: true },
    );
    return NEVER;
  }
}
