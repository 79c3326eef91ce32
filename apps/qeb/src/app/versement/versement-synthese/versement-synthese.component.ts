import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { FinVersementComponent } from '../../shared/paiement/synthese/fin-versement.component';
import type { Synthese } from '../../shared/paiement/synthese/synthese';
import { RETOUR_CB } from '../card-return';
import { pageTag } from '../tags';

/** The last page of a payment. */
@Component({
  selector: 'app-versement-synthese',
  imports: [FinVersementComponent],
  template: `
    <app-fin-versement [record]="record()" [retour]="retour" (shown)="tag($event)" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementSyntheseComponent {
  private readonly app = inject(APP_PROVIDER);

  readonly record = input<Synthese>();

  protected readonly retour = RETOUR_CB;

  protected tag({ choixOperation }: Synthese): void {
    this.app.setTc_vars(pageTag('confirmation', choixOperation));
  }
}
