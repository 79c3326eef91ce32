import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { FormControl } from '@angular/forms';
import type { PackPieces } from '@zuv/models';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { type ChosenFiles, filesOf } from '../../../core/documents/proofs';
import { knownText } from '../../glossim/known-text';
import { SharedModule } from '../../shared.module';
import {
  ACCEPTED_TYPES,
  extensionOf,
  FILE_VALIDATORS,
  hasWrongFormat,
  isTooLarge,
  isUnreadable,
  readContent,
} from './file-validators';
import { FilesControl, provideFilesControl } from './files-control';

let drawn = 0;

/**
 * Takes the files of one pack of proofs, and sends nothing. A refused file stays listed until it is removed.
 *
 *     <app-file-upload formControlName="file" [pack]="pack" />
 */
@Component({
  selector: 'app-file-upload',
  imports: [SharedModule],
  templateUrl: './file-upload.component.html',
  styleUrl: './file-upload.component.scss',
  providers: [provideFilesControl(FileUploadComponent)],
  // `id` belongs to the chooser inside. A form leads to its first invalid field by giving it the focus.
  host: { '[attr.id]': 'null', tabindex: '-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FileUploadComponent extends FilesControl {
  private readonly app = inject(APP_PROVIDER);
  private readonly screen = inject(DestroyRef);

  protected readonly ifKnown = knownText();

  readonly pack = input<PackPieces>();
  readonly id = input(`file-upload-${++drawn}`);
  /** Of the pieces' names among the headings: 3 under a step's question, 2 in a dialog. */
  readonly level = input(3);
  readonly displayButtonSend = input(true);
  readonly isCloneur = input(false);
  /** The files are being sent: the choice stays as it is. */
  readonly pending = input(false);
  /** After each change of the choice. */
  readonly hasErrors = output<boolean>();

  readonly fileInput = new FormControl<readonly File[]>([], {
    nonNullable: true,
    validators: FILE_VALIDATORS,
  });

  private readonly files = signal<readonly File[]>([]);
  protected readonly accept = ACCEPTED_TYPES.join();
  protected readonly frozen = computed(() => this.disabled() || this.pending());
  protected readonly rows = computed(() =>
    this.files().map(file => ({
      file,
      ext: extensionOf(file),
      size: this.sizeOf(file),
      fault: faultOf(file),
    })),
  );

  writeValue(value: ChosenFiles): void {
    this.files.set(filesOf(value));
    this.fileInput.setValue(this.files());
  }

  protected add(chooser: HTMLInputElement): void {
    const added = Array.from(chooser.files ?? []).filter(
      file => !this.files().some(held => isSame(held, file)),
    );
    // Else a file that was removed could not be chosen again.
    chooser.value = '';
    this.choose([...this.files(), ...added]);
    void this.look(added);
  }

  /** What can't be read is named in the list, as soon as that is known. */
  private async look(added: readonly File[]): Promise<void> {
    await Promise.all(added.map(readContent));
    if (added.some(isUnreadable) && !this.screen.destroyed) this.choose([...this.files()]);
  }

  protected remove(file: File): void {
    this.choose(this.files().filter(held => held !== file));
  }

  private choose(files: File[]): void {
    this.writeValue(files);
    this.tellForm(files);
    this.hasErrors.emit(this.fileInput.invalid);
  }

  private sizeOf({ size }: File): string {
    const kilobytes = Math.ceil(size / 1024);
    const [value, unit] = kilobytes < 1000 ? [kilobytes, 'kilobyte'] : [kilobytes / 1024, 'megabyte'];
    return value
      .toLocaleString(this.app.activeLng, { style: 'unit', unit, maximumFractionDigits: 1 })
      .replace('\u202f', '\u00a0');
  }
}

function faultOf(file: File): string {
  if (hasWrongFormat(file)) return 'shared#ui.shared.proofs.wrong_format';
  if (isTooLarge(file)) return 'shared#ui.shared.proofs.too_large';
  return isUnreadable(file) ? 'shared#ui.shared.proofs.unreadable' : '';
}

function isSame(a: File, b: File): boolean {
  return a.name === b.name && a.size === b.size && a.lastModified === b.lastModified;
}
