import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import type { AttestationSimplifiee } from '@zuv/models';
import { map } from 'rxjs';
import { type ChosenFiles, filesOf } from '../../../core/documents/proofs';
import type { UploadProgress } from '../../../core/individu/individu.model';
import { SharedModule } from '../../shared.module';
import { AttestationModelComponent } from './attestation-model.component';
import { FileUploadComponent } from './file-upload.component';
import { FILE_VALIDATORS } from './file-validators';
import { SendProofsButtonComponent } from './send-proofs-button.component';
import { UploadProgressComponent } from './upload-progress.component';

/** One signed attestation in place of a list of proofs. Its host uploads it. */
@Component({
  selector: 'app-attestation-simplifiee',
  imports: [
    AttestationModelComponent,
    FileUploadComponent,
    ReactiveFormsModule,
    SendProofsButtonComponent,
    SharedModule,
    UploadProgressComponent,
  ],
  template: `
    <glossim ns="shared" [templateRef]="content" />
    <ng-template #content>
      <div class="parts">
        <div>
          <h3><trad key="shared#ui.shared.attestation.title" /></h3>
          <p class="small quiet">
            <trad
              [key]="
                uploadAposteriori()
                  ? 'shared#ui.shared.attestation.text_later'
                  : 'shared#ui.shared.attestation.text'
              "
            />
          </p>
          @if (attestationCode(); as code) {
            <app-attestation-model [attestationDto]="attestationDto()" [attestationCode]="code" />
          }
        </div>
        <app-file-upload
          [formControl]="fileForm.controls.file"
          [isCloneur]="isCloneur()"
          [pending]="uploadPending()"
          (hasErrors)="nbFilesChange.emit(hasFiles())"
        />
        @if (uploadPending() && uploadProgress(); as progress) {
          <app-upload-progress [progress]="progress" />
        }
        @if (displayBoutonEnvoi()) {
          <app-send-proofs-button
            [disabled]="!valid()"
            [pending]="uploadPending()"
            (press)="emitValidationForm()"
          />
        }
      </div>
    </ng-template>
  `,
  styles: `
    :host,
    .parts {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--qeb-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AttestationSimplifieeComponent {
  readonly attestationDto = input<AttestationSimplifiee | null>();
  /** Name of the model among the external contents. */
  readonly attestationCode = input<string>();
  readonly uploadPending = input(false);
  readonly uploadProgress = input<UploadProgress>();
  /** The attestation completes a request that was sent before. */
  readonly uploadAposteriori = input(false);
  readonly displayBoutonEnvoi = input(false);
  readonly isCloneur = input(false);

  readonly uploadFileEvent = output<readonly File[]>();
  /** Whether any file is chosen. */
  readonly nbFilesChange = output<boolean>();

  readonly fileForm = new FormGroup({
    file: new FormControl<ChosenFiles>('', [Validators.required, ...FILE_VALIDATORS]),
  });
  private readonly files = toSignal(this.fileForm.valueChanges.pipe(map(({ file }) => filesOf(file))), {
    initialValue: [],
  });
  readonly hasFiles = computed(() => this.files().length > 0);
  /** There are files, and none is refused. */
  readonly valid = computed(() => this.files().length > 0 && this.fileForm.valid);

  emitValidationForm(): void {
    this.uploadFileEvent.emit(this.files());
  }
}
