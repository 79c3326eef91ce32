import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { Operation } from '@zuv/models';
import { TAKE_BACK } from '../../shared/operation/bo-modifier/bo-modifier.model';
import { SharedModule } from '../../shared/shared.module';

/** An answered form that may still be changed: what it is about, until when, and the way to change it. */
@Component({
  selector: 'app-journal-op-detail',
  imports: [SharedModule],
  template: `
    @let form = detailOpEvt();
    <p>
      @if (form.montantNet) {
        <span class="amt-m" appPrice [price]="form.montantNet"></span>
      }
      @if (form.montantNetAbondement) {
        <span class="small quiet">
          <trad
            key="journal#ui.page.journal.op.abondement_x"
            [interpolation]="{ montant: form.montantNetAbondement | format: 'amount' }"
          />
        </span>
      }
    </p>
    <p class="small quiet">
      @if (form.operationCollective?.dateLimiteRetourBO; as limite) {
        @let heure = limite | format: 'date' : 'shortTime';
        <trad
          key="journal#ui.page.journal.modifiable_jusqu_au"
          [interpolation]="{
            dateLimiteRetourBO1: limite | format: 'date',
            dateLimiteRetourBO2: heure === '00:00' ? ('journal#ui.page.journal.minuit' | translate) : heure,
          }"
        />
      } @else {
        <trad key="journal#ui.page.journal.modifiable" />
      }
    </p>
    <button type="button" class="btn" [appCloneurPerm]="rights" (click)="bo.emit(form)">
      <trad key="journal#ui.page.journal.modifier_choix" />
    </button>
  `,
  styles: 'p:empty { display: none; } p:first-child { display: grid; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JournalListesOpDetailComponent {
  protected readonly rights = TAKE_BACK;

  readonly detailOpEvt = input.required<Operation>();

  readonly bo = output<Operation>();
}
