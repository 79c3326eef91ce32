import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { map, NEVER, type Observable, of, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { SharedModule } from '../../shared/shared.module';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { SpinnerComponent } from '../../shared/ui/spinner/spinner.component';
import { RETOUR_CB } from '../card-return';
import type { Synthese } from './synthese';
import { VersementEnregistreComponent } from './versement-enregistre.component';

/** The end of a payment. After a card it first asks the back end, which alone knows whether that was paid. */
@Component({
  selector: 'app-versement-synthese',
  imports: [NothingComponent, SharedModule, SpinnerComponent, VersementEnregistreComponent],
  template: `
    @if (record() ?? (paid.hasValue() && paid.value()); as synthese) {
      <app-versement-enregistre [synthese]="synthese" />
    } @else {
      <main class="page">
        <h1 class="sr"><trad key="versement#titre" /></h1>
        @if (paid.error()) {
          <app-nothing
            kind="failed"
            title="versement#carte.etat_inconnu"
            text="versement#carte.etat_inconnu_texte"
            (press)="paid.reload()"
          />
        } @else {
          <app-spinner />
        }
      </main>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementSyntheseComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly versement = inject(VERSEMENT_PROVIDER);

  readonly record = input<Synthese>();
  /** From the address that the card provider sends the saver back to. */
  readonly reference = input<string>();
  readonly status = input<string>();

  protected readonly paid = rxResource({
    params: () => (this.record() ? undefined : this.reference()),
    stream: ({ params }) => this.versement.load().pipe(switchMap(() => this.askFor(params))),
  });

  private askFor(reference: string): Observable<Synthese> {
    return this.versement.getEtatCb(reference).pipe(
      switchMap(({ etat, operation }) => (etat === 'PAYE' ? of(operation) : this.backToMode())),
      map(operation => {
        const { choixOperation } = this.versement;
        this.versement.reset();
        return { operation, choixOperation, montant: operation.montantBrut ?? 0, mode: 'CBQIN' };
      }),
    );
  }

  /** Without a status the saver has come back by himself; with one, the address claims what is not so. */
  private backToMode(): Observable<never> {
    this.app.navigate(
      [RETOUR_CB.nonPaye],
      { status: this.status() ? 'refused' : 'canceled' },
      { replaceUrl: true },
    );
    return NEVER;
  }
}
