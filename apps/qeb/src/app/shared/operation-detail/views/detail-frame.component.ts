import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { PositionFonds } from '@zuv/models';
import { sumAmounts } from '@zuv/utils';
import type { OperationAffichee } from '../../../core/operation/operation.model';
import { SharedModule } from '../../shared.module';
import { AvisOperationComponent } from '../avis-operation.component';
import type { Display } from '../breakdown/breakdown';
import { OperationInstructionsComponent } from '../breakdown/operation-instructions.component';
import { CancelOperationComponent } from '../cancel-operation.component';
import { DocumentButtonComponent } from '../document-button.component';
import { letterOpener } from '../letter';
import { OperationOpener } from '../opener';
import { OperationNamePipe } from '../operation-name.pipe';
import { StatutOperationComponent } from '../statut-operation.component';
import { TelechargementDocumentComponent } from '../telechargement-document.component';
import { type FactName, factsOf } from './facts';
import { FactsComponent } from './facts.component';

/** What sets one view apart from the others. */
export interface DetailView {
  facts: readonly FactName[];
  /** The net amount counts the matching in. */
  withMatching?: boolean;
  /** It offers the linked operations and the company's letter. */
  withLinks?: boolean;
  withoutVoucher?: boolean;
}

/**
 * What all views share, in one order: amount and status, rows, documents, the view's own timeline,
 * cancellation, breakdown.
 */
@Component({
  selector: 'app-detail-frame',
  imports: [
    AvisOperationComponent,
    CancelOperationComponent,
    DocumentButtonComponent,
    FactsComponent,
    OperationInstructionsComponent,
    SharedModule,
    StatutOperationComponent,
    TelechargementDocumentComponent,
  ],
  templateUrl: './detail-frame.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailFrameComponent {
  private readonly names = inject(OperationNamePipe);
  protected readonly linked = inject(OperationOpener);
  protected readonly viewLettre = letterOpener();

  readonly operation = input.required<OperationAffichee>();
  readonly view = input.required<DetailView>();
  /** Of the breakdown; null leaves it out. */
  readonly display = input<Display | null>('parts');

  // Of a withdrawal
  readonly isEstimated = input(false);
  readonly afficherStatut = input<boolean>();
  readonly modeReglement = input<string | null>();
  readonly fond = input<PositionFonds | null>();

  /** The operation's name is left out where the dialog's title has just said it. */
  protected readonly facts = computed(() => {
    const operation = this.operation();
    const isRepeated = this.names.transform(operation) === this.names.ofType(operation);
    return factsOf(
      operation,
      this.view().facts.filter(fact => fact !== 'libelle' || !isRepeated),
    );
  });
  /** Matching alone is no net amount, unless the operation is made of it. */
  protected readonly net = computed(() => {
    const { montantNet, montantNetEstime, montantNetAbondement, casDeGestion } = this.operation();
    const own = montantNet || (montantNetEstime ?? montantNet ?? (casDeGestion === 'ABD' ? 0 : null));
    return own === null ? null : sumAmounts([own, this.view().withMatching ? montantNetAbondement : 0]);
  });
  /** The form of a service request is of use until the operation is over. */
  protected readonly idDS = computed(() => {
    const { idDS, statut } = this.operation();
    return this.view().withoutVoucher || statut === 'CPTA' || statut === 'ANNULE' ? null : idDS;
  });
  protected readonly opeLiees = computed(() => {
    const { operationsLiees, idOpeInd } = this.operation();
    return (this.view().withLinks && operationsLiees?.filter(id => id && id !== idOpeInd)) || [];
  });
}
