import { ChangeDetectionStrategy, Component, computed, effect, input, output, signal } from '@angular/core';
import { FormArray, FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { type PackPieces, ProduitDemande } from '@zuv/models';
import { type DayValue, transformDateToIso } from '@zuv/utils';
import { type ChosenFiles, filesOf, type PieceChoisie } from '../../../core/documents/proofs';
import type { UploadProgress } from '../../../core/individu/individu.model';
import { SharedModule } from '../../shared.module';
import { dateValiditePiece } from '../../validators/dates';
import { DayFieldComponent } from '../day-field.component';
import { FileUploadComponent } from './file-upload.component';
import { FILE_VALIDATORS } from './file-validators';
import { PackSeparatorComponent } from './pack-separator.component';
import { SendProofsButtonComponent } from './send-proofs-button.component';
import { UploadProgressComponent } from './upload-progress.component';

export interface EnvoiJustif {
  /** "yyyy-MM-dd"; null unless the request asks for it. */
  dateValidite: string | null;
  /** One for each pack, with or without files. */
  pieces: PieceChoisie[];
}

let drawn = 0;

/** The proofs of a request, pack by pack. Its host uploads them. */
@Component({
  selector: 'app-upload-liste-piece',
  imports: [
    DayFieldComponent,
    FileUploadComponent,
    PackSeparatorComponent,
    ReactiveFormsModule,
    SendProofsButtonComponent,
    SharedModule,
    UploadProgressComponent,
  ],
  templateUrl: './upload-liste-piece.component.html',
  styles: `
    :host,
    .list {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--qeb-5);
    }
    app-day-field {
      max-width: 22rem;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadListePieceComponent {
  readonly packs = input<readonly PackPieces[] | null>();
  /** Product code of the service request. */
  readonly typeDS = input<string | null>();
  /** A pack may stay without a file. */
  readonly optional = input(false);
  readonly hideTitle = input(false);
  /** False: no file can be chosen, and none sent. */
  readonly displayBoutonJustif = input(true);
  /** False: the host has the button, and calls `envoi`. */
  readonly displayBoutonEnvoi = input(true);
  /** Tells the progress without figures. */
  readonly isMelvorVersement = input(false);
  readonly isCloneur = input(false);
  readonly globalComment = input<string | null>();
  readonly uploadPending = input(false);
  readonly uploadProgress = input<UploadProgress>();
  readonly disabledBtn = input(false);

  readonly envoiJustif = output<EnvoiJustif>();
  /** Whether any file is chosen. */
  readonly nbFilesChange = output<boolean>();
  readonly files = output<PieceChoisie[]>();

  /** The same packs in a new list keep the files chosen for them. */
  readonly _packs = computed(
    () =>
      (this.packs() ?? []).map(pack => ({
        ...pack,
        listePiecesJointes: pack.listePiecesJointes.filter(Boolean),
      })),
    { equal: (a, b) => a.length === b.length && a.every(({ id }, index) => id === b[index]?.id) },
  );
  readonly dateValiditeRequired = computed(() => this.typeDS() === ProduitDemande.OFAC);

  protected readonly inputFile = computed(
    () =>
      new FormArray(
        this._packs().map(
          () =>
            new FormControl<ChosenFiles>('', [
              ...(this.optional() ? [] : [Validators.required]),
              ...FILE_VALIDATORS,
            ]),
        ),
      ),
  );
  protected readonly dateValidite = new FormControl<DayValue>(null, dateValiditePiece);
  readonly uploadPieceForm = computed(
    () =>
      new FormGroup({
        inputFile: this.inputFile(),
        ...(this.dateValiditeRequired() && { dateValidite: this.dateValidite }),
      }),
  );

  /** A form is no signal: this counts its changes for the signals that read it. */
  private readonly changes = signal(0);
  /** Every pack has its files, none is refused, and the date is good. */
  readonly valid = computed(() => this.watchedForm().valid);
  /** What `envoi` would emit now. */
  readonly value = computed((): EnvoiJustif => {
    const { inputFile, dateValidite } = this.watchedForm().getRawValue();
    return {
      dateValidite: transformDateToIso(dateValidite),
      pieces: this._packs().map((pack, index) => ({ file: inputFile[index], pack })),
    };
  });
  readonly hasFiles = computed(() => this.value().pieces.some(({ file }) => filesOf(file).length > 0));

  protected readonly id = `pack-${++drawn}-`;

  constructor() {
    effect(onCleanup => {
      const watch = this.uploadPieceForm().valueChanges.subscribe(() =>
        this.changes.update(count => count + 1),
      );
      onCleanup(() => watch.unsubscribe());
    });
  }

  /** It doesn't check the form: a host may let the saver go on without proofs. */
  envoi(): void {
    this.envoiJustif.emit(this.value());
  }

  protected tellChoice(): void {
    this.nbFilesChange.emit(this.hasFiles());
    this.files.emit(this.value().pieces);
  }

  private watchedForm() {
    this.changes();
    return this.uploadPieceForm();
  }
}
