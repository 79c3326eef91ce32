import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  viewChild,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import {
  type BaseJuridique,
  CODE_MOTIF_DEMANDE_TRANSFERT_ENTRANT_ART83,
  type DocumentContractuel,
} from '@zuv/models';
import { isUnanswered } from '@zuv/services';
import { switchMap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import {
  DemandeTransfertEntrantSteps,
  ErrorTransfertEntrantEnum,
} from '../../core/demande-transfert-entrant/demande-transfert-entrant.model';
import { PROOF_ERRORS, proofFailureText, Proofs, proofsOfPacks } from '../../core/documents/proofs';
import { Session } from '../../core/security/session';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { UploadListePieceComponent } from '../../shared/forms/file-upload/upload-liste-piece.component';
import { submission } from '../../shared/forms/submission';
import { DocumentButtonComponent } from '../../shared/operation-detail/document-button.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { DEMANDETRANSFERTENTRANT_PROVIDER } from '../demande-transfert-entrant.provider';

const VALIDER = 'individuOperation.valider';

/** The blank form, the documents, and the request itself. */
@Component({
  selector: 'app-demande-transfert-upload-files',
  imports: [
    DocumentButtonComponent,
    FailureNoteComponent,
    LoadedDirective,
    RouterLink,
    SharedModule,
    UploadListePieceComponent,
  ],
  templateUrl: './upload-files.component.html',
  styleUrl: '../step.scss',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadFilesComponent {
  protected readonly app = inject(APP_PROVIDER);
  protected readonly transfert = inject(DEMANDETRANSFERTENTRANT_PROVIDER);
  protected readonly proofs = inject(Proofs);
  private readonly session = inject(Session);
  private readonly heading = viewChild.required<ElementRef<HTMLElement>>('heading');
  private readonly list = viewChild(UploadListePieceComponent);

  private readonly codeSSMotif = this.transfert.codeSSMotif() || CODE_MOTIF_DEMANDE_TRANSFERT_ENTRANT_ART83;
  /** The insurer asks the former one for what the saver doesn't have. */
  protected readonly isOptional = this.codeSSMotif === CODE_MOTIF_DEMANDE_TRANSFERT_ENTRANT_ART83;
  protected readonly baseJuridiqueDto = rxResource({ stream: () => this.proofs.basis(this.codeSSMotif) });
  protected readonly formulaires = rxResource({
    stream: () => this.transfert.getDocumentsFormulaire(this.app.individu?.idEntreprise ?? ''),
  });

  protected readonly isValid = computed(() => !!this.list()?.valid());
  /** Why the main button is off. An adviser has no file to join, and may lack the right to send. */
  protected readonly reason = computed(() => {
    const [isAllowed, isComplete] = [this.session.permissions.includes(VALIDER), this.isValid()];
    if (!isAllowed || (!isComplete && this.app.agentCloneur)) return 'shared#journey.not_allowed';
    return isComplete ? '' : 'demande-transfert-entrant#documents.incomplets';
  });
  protected readonly permissions = [VALIDER];
  protected readonly download = submission();
  protected readonly sending = submission(ErrorTransfertEntrantEnum.DEMANDE_ERROR, ...PROOF_ERRORS);
  protected readonly failure = computed(() => {
    const failure = this.sending.failure();
    if (!failure) return '';
    if (failure.status === 409) return 'demande-transfert-entrant#documents.deja';
    // Without an answer, nobody knows whether the request was recorded.
    return (
      proofFailureText(failure) ||
      (isUnanswered(failure)
        ? 'demande-transfert-entrant#documents.sans_reponse'
        : 'demande-transfert-entrant#documents.echec')
    );
  });

  constructor() {
    this.app.setTc_vars({ name: 'documents', chapter1: 'transfert', level2: 2 });
    afterNextRender(() => this.heading().nativeElement.focus());
  }

  protected downloadDoc({ idDocument, nomFichier }: DocumentContractuel): void {
    this.download.send(() => this.transfert.getDocumentAttache(idDocument, nomFichier));
  }

  protected onSendData(basis: BaseJuridique): void {
    if (!this.isValid()) return;
    const proofs = proofsOfPacks(basis, this.list()?.value().pieces ?? []);
    this.sending.send(
      () =>
        this.proofs.send(proofs).pipe(
          switchMap(idLotUpload => {
            if (idLotUpload) this.transfert.updateIdLotUpload(idLotUpload);
            return this.transfert.disptachDemandeTransfertEntrantRequest(idLotUpload, basis.idSousMotif);
          }),
        ),
      () => this.transfert.updateFormStep(DemandeTransfertEntrantSteps.DTE_SYNTHESE, this.codeSSMotif),
    );
  }
}
