import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, viewChild } from '@angular/core';
import { isUnanswered } from '@zuv/services';
import { switchMap, tap, timeout } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ARTICLE83_PROVIDER } from '../../core/documents/article83/article83.provider';
import { PROOF_ERRORS, proofFailureText, Proofs, proofsOfPacks } from '../../core/documents/proofs';
import { OpenOrders } from '../../core/http/open-orders';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import {
  type EnvoiJustif,
  UploadListePieceComponent,
} from '../../shared/forms/file-upload/upload-liste-piece.component';
import { submission } from '../../shared/forms/submission';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { PATIENCE_MS } from '../../shared/securisation/secured-submission';

/** Sends the proofs of a withdrawal from a retirement contract, and with them the request. */
@Component({
  selector: 'app-pieces-justificatives',
  imports: [FailureNoteComponent, StepComponent, UploadListePieceComponent],
  template: `
    <app-step
      question="rachat#ui.page.art83.liste_pieces.titre"
      label="rachat#contrat.envoyer"
      [permissions]="['individuOperation.valider']"
      [blocked]="blocked"
      [pending]="sending.pending()"
      (next)="list.envoi()"
    >
      <app-upload-liste-piece
        #list
        class="card"
        [packs]="baseJuridique.listePacks"
        [displayBoutonEnvoi]="false"
        [isCloneur]="isCloneur"
        [uploadPending]="sending.pending()"
        [uploadProgress]="proofs.progress()"
        (envoiJustif)="upload($event)"
      />
      <app-failure-note [text]="failure()" />
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PiecesJustificativesComponent {
  private readonly article83 = inject(ARTICLE83_PROVIDER);
  private readonly journey = inject(Journey);
  private readonly orders = inject(OpenOrders);
  private readonly screen = inject(DestroyRef);
  protected readonly proofs = inject(Proofs);
  /** Sent again after a lost answer, the same batch doesn't ask for a second withdrawal. */
  private batch: string | null = null;
  private readonly uploadListeComponent = viewChild(UploadListePieceComponent);

  protected readonly isCloneur = inject(APP_PROVIDER).agentCloneur;
  /** The step opens only after the home has chosen one. */
  protected readonly baseJuridique = this.article83.getPiecesJustificatives()!;

  // A failure without a record of its own takes the first name, and is the request's.
  protected readonly sending = submission('DemandeRachatError', ...PROOF_ERRORS);
  protected readonly blocked = computed(
    () => !this.uploadListeComponent()?.valid() && 'rachat#contrat.pieces_manquantes',
  );
  protected readonly failure = computed(() => {
    const failure = this.sending.failure();
    if (!failure) return '';
    return (
      proofFailureText(failure) ||
      (isUnanswered(failure) ? 'shared#sending.unanswered.text' : 'rachat#contrat.echec')
    );
  });

  protected upload({ pieces }: EnvoiJustif): void {
    this.sending.send(
      () =>
        this.proofs.send(proofsOfPacks(this.baseJuridique, pieces), { into: this.batch }).pipe(
          tap(batch => (this.batch = batch)),
          switchMap(batch =>
            this.orders.follow(
              this.article83.makeDemandeRachat(batch).pipe(timeout(PATIENCE_MS)),
              this.screen,
            ),
          ),
        ),
      synthese => this.journey.finish(synthese, 'article83/demande-enregistree'),
    );
  }
}
