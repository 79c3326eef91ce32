import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import type { AttestationSimplifiee } from '@zuv/models';
import { Proofs } from '../../../core/documents/proofs';
import { ExternalContentDirective } from '../../directives/external-content.directive';
import { SharedModule } from '../../shared.module';
import { FailureNoteComponent } from '../failure-note.component';
import { submission } from '../submission';

/** The model of a simplified attestation, to download or to receive by e-mail. */
@Component({
  selector: 'app-attestation-model',
  imports: [ExternalContentDirective, FailureNoteComponent, SharedModule],
  template: `
    <glossim ns="shared" [templateRef]="content" />
    <ng-template #content>
      <div class="block">
        <div class="ways">
          @if (attestationDto()?.flagPdfNas) {
            <a class="go" appExternalContent target="_blank" rel="noopener" [href]="attestationCode()">
              <trad key="shared#ui.shared.attestation.download" />
              <app-icon class="i-s" name="arrow_simple_next" />
            </a>
          }
          @if (attestationDto()?.flagPdfAsposeMail) {
            <button type="button" class="go" [attr.aria-busy]="mailing.pending()" (click)="mail()">
              <trad key="shared#ui.shared.attestation.mail" />
              @if (mailing.pending()) {
                <i class="spin"></i>
              } @else {
                <app-icon class="i-s" name="arrow_simple_next" />
              }
            </button>
          }
        </div>
        @if (mailed()) {
          <p class="note note-success" role="status">
            <app-icon name="done" />
            <trad key="shared#ui.shared.attestation.mailed" />
          </p>
        }
        <app-failure-note [text]="failure()" />
      </div>
    </ng-template>
  `,
  styles: `
    :host,
    .block {
      display: grid;
      gap: var(--qeb-2);
    }
    .ways {
      display: flex;
      flex-wrap: wrap;
      column-gap: var(--qeb-6);
    }
    button {
      padding: 0;
      border: 0;
      background: none;
      cursor: pointer;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AttestationModelComponent {
  private readonly proofs = inject(Proofs);

  readonly attestationDto = input<AttestationSimplifiee | null>();
  /** Name of the model among the external contents. */
  readonly attestationCode = input.required<string>();

  protected readonly mailing = submission();
  protected readonly mailed = signal(false);
  protected readonly failure = computed(() => {
    const failure = this.mailing.failure();
    if (!failure) return '';
    return failure.status === 412 ? 'shared#ui.shared.attestation.no_address' : 'ui.page.error.generic_error';
  });

  protected mail(): void {
    this.mailed.set(false);
    this.mailing.send(
      () => this.proofs.mailAttestation(this.attestationCode()),
      () => this.mailed.set(true),
    );
  }
}
