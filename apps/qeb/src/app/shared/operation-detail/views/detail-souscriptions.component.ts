import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { ReferenceOperationPer } from '@zuv/models';
import type { OperationAffichee } from '../../../core/operation/operation.model';
import { BordereauContratComponent } from '../bordereau-contrat.component';
import { DetailFrameComponent, type DetailView } from './detail-frame.component';

/** Money that came in: a payment, a bonus, a contribution, days of leave. */
@Component({
  selector: 'app-detail-souscriptions',
  imports: [BordereauContratComponent, DetailFrameComponent],
  template: `
    <app-detail-frame [operation]="operation()" [view]="view" display="montant">
      @if (cheque(); as cheque) {
        <app-bordereau-cheque [versement]="cheque" />
      }
    </app-detail-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailSouscriptionsComponent {
  readonly operation = input.required<OperationAffichee>();

  protected readonly view: DetailView = {
    facts: [
      'entreprise',
      'libelle',
      'demandeOuExercice',
      'jours',
      'comptabilisation',
      'brut',
      'abondement',
      'imposable',
      'frais',
      'reference',
      'reglementPrevu',
      'canal',
      'contrat',
    ],
    withMatching: true,
    withLinks: true,
  };

  /** A cheque that a retirement contract still waits for. A plan's cheque has the form of its service request. */
  protected readonly cheque = computed((): ReferenceOperationPer | null => {
    const { reglements, contrat, numAffilie, idOpeInd = '', type = '', statut } = this.operation();
    const isAwaited =
      reglements?.[0]?.type === 'CHQIN' && reglements[0].statut === 'EN_COURS' && statut !== 'ANNULE';
    return isAwaited && contrat?.idContrat && numAffilie
      ? {
          idContrat: contrat.idContrat,
          numAffilie,
          referenceOperation: idOpeInd,
          typeReferenceOperation: type,
        }
      : null;
  });
}
