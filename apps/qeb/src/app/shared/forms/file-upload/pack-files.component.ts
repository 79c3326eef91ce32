import { ChangeDetectionStrategy, Component, computed, effect, input, untracked } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { PackPieces } from '@zuv/models';
import { merge } from 'rxjs';
import { type ChosenFiles, filesOf } from '../../../core/documents/proofs';
import { GlossimComponent } from '../../glossim/glossim.component';
import { FileUploadComponent } from './file-upload.component';
import { FilesControl, provideFilesControl } from './files-control';
import { PackSeparatorComponent } from './pack-separator.component';

/**
 * An input for each pack, behind one form field that holds the files of all of them.
 *
 *     <app-pack-files formControlName="file" [packs]="basis.listePacks" />
 */
@Component({
  selector: 'app-pack-files',
  imports: [FileUploadComponent, GlossimComponent, PackSeparatorComponent, ReactiveFormsModule],
  template: `
    <glossim ns="shared" [templateRef]="content" />
    <ng-template #content>
      <div>
        @for (slot of slots(); track slot) {
          @if (!$first) {
            <app-pack-separator />
          }
          <app-file-upload
            [formControl]="slot.control"
            [pack]="slot.pack"
            [level]="level()"
            [isCloneur]="isCloneur()"
            [pending]="pending() || disabled()"
          />
        }
      </div>
    </ng-template>
  `,
  styles: `
    :host,
    div {
      display: grid;
      gap: var(--qeb-5);
    }
  `,
  providers: [provideFilesControl(PackFilesComponent)],
  host: { tabindex: '-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PackFilesComponent extends FilesControl {
  readonly packs = input.required<readonly PackPieces[]>();
  /** Of the pieces' names among the headings. */
  readonly level = input(2);
  readonly isCloneur = input(false);
  readonly pending = input(false);

  protected readonly slots = computed(() =>
    this.packs().map(pack => ({ pack, control: new FormControl<ChosenFiles>('') })),
  );

  constructor() {
    super();
    effect(onCleanup => {
      const controls = this.slots().map(({ control }) => control);
      const changes = merge(...controls.map(({ valueChanges }) => valueChanges)).subscribe(() =>
        this.tellForm(controls.flatMap(({ value }) => filesOf(value))),
      );
      onCleanup(() => changes.unsubscribe());
    });
  }

  /** The field doesn't know the pack of a file: what it brings along is listed under the first. */
  writeValue(value: ChosenFiles): void {
    untracked(this.slots).forEach(({ control }, index) =>
      control.setValue(index ? '' : value, { emitEvent: false }),
    );
  }
}
