import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { OperationAffichee } from '../../../core/operation/operation.model';
import { SharedModule } from '../../shared.module';
import { DetailFrameComponent, type DetailView } from './detail-frame.component';

// The views that are little more than their rows.

/** Interest or a dividend. */
@Component({
  selector: 'app-detail-distribution',
  imports: [DetailFrameComponent],
  template: '<app-detail-frame [operation]="operation()" [view]="view" display="montant" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailDistributionComponent {
  readonly operation = input.required<OperationAffichee>();

  protected readonly view: DetailView = {
    facts: [
      'entreprise',
      'libelle',
      'comptabilisation',
      'brut',
      'abondement',
      'imposable',
      'frais',
      'reference',
      'canal',
      'contrat',
    ],
    withMatching: true,
    withLinks: true,
    withoutVoucher: true,
  };
}

/** Savings that have reached their term, and what became of them. */
@Component({
  selector: 'app-details-echeance',
  imports: [DetailFrameComponent],
  template: '<app-detail-frame [operation]="operation()" [view]="view" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailsEcheanceComponent {
  readonly operation = input.required<OperationAffichee>();

  protected readonly view: DetailView = {
    facts: [
      'entreprise',
      'libelle',
      'echeance',
      'comptabilisation',
      'brut',
      'abondement',
      'frais',
      'emplois',
      'reference',
      'contrat',
    ],
  };
}

/** An event in a fund's life, such as a merger. An adjustment of its price moves no money. */
@Component({
  selector: 'app-details-ost',
  imports: [DetailFrameComponent, SharedModule],
  template: `
    <app-detail-frame
      [operation]="operation()"
      [view]="view"
      [display]="operation().casDeGestion === 'REAJUS' ? null : 'montant'"
    >
      @if (operation().contrat) {
        <p class="small quiet"><trad key="journal#ui.page.journal.op.ost_contrat" /></p>
      }
    </app-detail-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailsOstComponent {
  readonly operation = input.required<OperationAffichee>();

  protected readonly view: DetailView = {
    facts: [
      'entreprise',
      'libelle',
      'vieDuFonds',
      'comptabilisation',
      'brut',
      'frais',
      'ponl',
      'reference',
      'typeContrat',
    ],
  };
}

/** Savings that come from another plan or leave for one, as cash or as units; and whatever has no view of its own. */
@Component({
  selector: 'app-details-transfert',
  imports: [DetailFrameComponent],
  template: `
    <app-detail-frame [operation]="operation()" [view]="view" [display]="isCash() ? 'montant' : 'parts'" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailsTransfertComponent {
  readonly operation = input.required<OperationAffichee>();

  protected readonly view: DetailView = {
    facts: ['entreprise', 'libelle', 'comptabilisation', 'brut', 'frais', 'reference', 'contrat'],
  };
  protected readonly isCash = computed(() =>
    ['GAG_CASH', 'PER_CASH'].includes(this.operation().operationCollective?.sousType ?? ''),
  );
}
