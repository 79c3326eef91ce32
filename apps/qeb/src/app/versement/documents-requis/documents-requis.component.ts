import { ChangeDetectionStrategy, Component, computed, inject, input, viewChild } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { BaseJuridique } from '@zuv/models';
import { filesOf, PROOF_ERRORS, proofFailureText, Proofs, proofsOf } from '../../core/documents/proofs';
import { attestationOf } from '../../core/juridique/juridique.utils';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { AttestationModelComponent } from '../../shared/forms/file-upload/attestation-model.component';
import { UploadListePieceComponent } from '../../shared/forms/file-upload/upload-liste-piece.component';
import { submission } from '../../shared/forms/submission';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { summaryOf } from '../summary';
import { splitPath } from '../versement-support/split-chain';

/** The proofs of a large payment: of the money's origin before the split, or for an insurer before the recap, or before his contract's pages. */
@Component({
  selector: 'app-documents-requis',
  imports: [
    AttestationModelComponent,
    FailureNoteComponent,
    LoadedDirective,
    SharedModule,
    StepComponent,
    UploadListePieceComponent,
  ],
  template: `
    <app-step
      question="ui.page.pagetitle.docrequ"
      [summary]="summary"
      [blocked]="reason"
      [pending]="sending.pending()"
      (next)="uploadPieceJustificatives()"
    >
      @if (wasValidated()) {
        <p class="note note-success">
          <app-icon name="done" />
          <trad key="versement#justificatifs.recus" />
        </p>
      } @else {
        <p class="note">
          <app-icon name="info" />
          <trad [key]="idDisp() ? 'versement#justificatifs.origine' : 'versement#justificatifs.assureur'" />
        </p>
        <section *appLoaded="motif; let motif; height: 200" class="card spaced">
          @if (idDisp() && attestationCodeOf(motif); as code) {
            <app-attestation-model [attestationDto]="{ flagPdfNas: true }" [attestationCode]="code" />
          }
          <app-upload-liste-piece
            [packs]="motif.listePacks"
            [hideTitle]="true"
            [displayBoutonEnvoi]="false"
            [isMelvorVersement]="!idDisp()"
            [uploadPending]="sending.pending()"
            [uploadProgress]="proofs.progress()"
          />
        </section>
        <app-failure-note [text]="failure()" />
      }
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentsRequisComponent {
  private readonly versement = inject(VERSEMENT_PROVIDER);
  private readonly journey = inject(Journey);
  protected readonly proofs = inject(Proofs);
  private readonly list = viewChild(UploadListePieceComponent);
  private readonly motifs = { origine: this.versement.motifOrigineFonds, lcbft: this.versement.motifLcbft };

  /** From the address: the plan whose split follows. Without one these are the insurer's proofs. */
  readonly idDisp = input<string>();

  private readonly code = computed(() => (this.idDisp() ? this.motifs.origine : this.motifs.lcbft)!);
  protected readonly summary = summaryOf(this.versement.dispositifsChoisis);
  protected readonly wasValidated = computed(() => this.versement.isUploadValidated(this.code()));
  protected readonly motif = rxResource({
    params: this.code,
    stream: ({ params }) => this.proofs.basis(params),
  });
  protected readonly reason = computed(
    () => !this.wasValidated() && !this.list()?.valid() && 'versement#justificatifs.joignez',
  );
  protected readonly sending = submission(...PROOF_ERRORS);
  protected readonly failure = computed(() => {
    const failure = this.sending.failure();
    return failure ? proofFailureText(failure) || 'ui.page.error.generic_error' : '';
  });

  protected attestationCodeOf(motif: BaseJuridique): string | undefined {
    return attestationOf(motif).attestationCode;
  }

  protected uploadPieceJustificatives(): void {
    if (this.wasValidated()) return this.goOn();
    const files = this.list()!
      .value()
      .pieces.flatMap(({ file }) => filesOf(file));
    this.sending.send(
      () => this.proofs.send(proofsOf(this.motif.value()!, files)),
      lotUpload => {
        this.versement.validateUpload(this.code(), lotUpload!);
        this.goOn();
      },
    );
  }

  private goOn(): void {
    const { adresseCompartiment } = this.versement;
    if (adresseCompartiment) this.journey.go(adresseCompartiment);
    else if (this.idDisp()) this.journey.go(splitPath(this.versement.dispositifsChoisis[0]!));
    else this.journey.next();
  }
}
