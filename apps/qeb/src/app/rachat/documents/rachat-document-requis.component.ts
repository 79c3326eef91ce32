import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import {
  PROOF_ERRORS,
  proofFailureText,
  Proofs,
  proofsOf,
  proofsOfPacks,
  type Proof,
} from '../../core/documents/proofs';
import { attestationOf, filterPackWithAttestOrNotWithNotaire } from '../../core/juridique/juridique.utils';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { AttestationModelComponent } from '../../shared/forms/file-upload/attestation-model.component';
import { AttestationSimplifieeComponent } from '../../shared/forms/file-upload/attestation-simplifiee.component';
import {
  type EnvoiJustif,
  UploadListePieceComponent,
} from '../../shared/forms/file-upload/upload-liste-piece.component';
import { submission } from '../../shared/forms/submission';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { RACHAT_PROVIDER } from '../rachat.provider';
import { CasComponent } from '../widgets/cas.component';
import { PiecesComponent } from '../widgets/pieces.component';
import { eligibleSummary } from '../widgets/summary';

/** The proofs of an early release, or the attestation that stands for them. They may be left for later. */
@Component({
  selector: 'app-rachat-document-requis',
  imports: [
    AttestationModelComponent,
    AttestationSimplifieeComponent,
    CasComponent,
    FailureNoteComponent,
    LoadedDirective,
    PiecesComponent,
    SharedModule,
    StepComponent,
    UploadListePieceComponent,
  ],
  templateUrl: './rachat-document-requis.component.html',
  styles: '.btn-text { justify-self: start; margin-inline: calc(-1 * var(--qeb-3)); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RachatDocumentRequisComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);
  protected readonly proofs = inject(Proofs);
  private readonly journey = inject(Journey);
  private readonly uploadListpieceComp = viewChild(UploadListePieceComponent);
  private readonly attestComp = viewChild(AttestationSimplifieeComponent);

  protected readonly isCloneur = inject(APP_PROVIDER).agentCloneur;
  protected readonly summary = eligibleSummary();
  protected readonly sending = submission(...PROOF_ERRORS);
  protected readonly failure = computed(() => proofFailureText(this.sending.failure()));

  /** The step opens only after the home has chosen one. */
  protected readonly sousMotifChoisi = this.rachat.sousMotifChoisi()!;
  protected readonly modes = attestationOf(this.sousMotifChoisi);
  protected readonly dataPiecesJustif = rxResource({
    stream: () => this.proofs.attestation(this.sousMotifChoisi).pipe(map(attestation => ({ attestation }))),
  });

  protected readonly showListDocument = signal(!this.modes.isAttestationSimplifiee);
  /** The attestation goes up as one of the packs, with what must come with it. */
  protected readonly isAttestationInList = computed(
    () => this.modes.isActivationAttestation && !this.showListDocument(),
  );
  protected readonly packs = computed(() =>
    filterPackWithAttestOrNotWithNotaire(
      this.sousMotifChoisi.listePacks,
      !this.showListDocument(),
      this.modes.isActivationAttestation,
    ),
  );

  /** No file at all may go on; some of them, or a refused one, may not. */
  protected readonly blocked = computed(() => {
    const widget = this.uploadListpieceComp() ?? this.attestComp();
    return widget?.hasFiles() && !widget.valid() && 'rachat#documents.incomplets';
  });

  protected toggleShowList(showList: boolean): void {
    if (this.sending.pending()) return;
    this.sending.clear();
    this.showListDocument.set(showList);
  }

  protected envoi(): void {
    const [list, attestation] = [this.uploadListpieceComp(), this.attestComp()];
    if (list) list.envoi();
    else if (attestation) attestation.emitValidationForm();
    else this.journey.next();
  }

  protected uploadAttestationSimplifiee(files: readonly File[]): void {
    this.upload(proofsOf(this.sousMotifChoisi, files), null);
  }

  protected uploadPieceJustificatives({ pieces }: EnvoiJustif): void {
    this.upload(proofsOfPacks(this.sousMotifChoisi, pieces), this.isAttestationInList());
  }

  private upload(proofs: Proof[], flagAttestationSimplifiee: boolean | null): void {
    this.sending.send(
      () => this.proofs.send(proofs),
      lotUpload => {
        if (lotUpload) this.rachat.validateUpload(lotUpload, flagAttestationSimplifiee);
        this.journey.next();
      },
    );
  }
}
