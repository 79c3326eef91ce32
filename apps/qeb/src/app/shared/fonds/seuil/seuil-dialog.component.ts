import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import { AmountFieldComponent } from '../../forms/amount/amount-field.component';
import { FieldComponent } from '../../forms/field.component';
import { SharedModule } from '../../shared.module';
import type { SeuilDialogData, SeuilDialogResult } from './seuil.model';
import { deviseOf, InstrumentPipe } from './seuil.pipes';

/** Makes the sale of a fund wait for a price. It keeps nothing: its result is for the journey to store. */
@Component({
  selector: 'app-seuil-dialog',
  imports: [
    AmountFieldComponent,
    DialogModalComponent,
    FieldComponent,
    InstrumentPipe,
    ReactiveFormsModule,
    SharedModule,
  ],
  templateUrl: './seuil-dialog.component.html',
  styles: 'form { display: grid; grid-template-columns: minmax(0, 1fr); gap: 16px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeuilDialogComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly data = inject<SeuilDialogData>(DIALOG_DATA);
  protected readonly ref = inject<DialogRef<SeuilDialogResult>>(DialogRef);

  protected readonly instrumentsDeclenchement = this.data.fond.instrumentsDeclenchement ?? [];
  protected readonly only =
    this.instrumentsDeclenchement.length === 1 ? this.instrumentsDeclenchement[0] : undefined;
  protected readonly seuilForm = new FormGroup({
    instrument: new FormControl(
      this.instrumentsDeclenchement.find(({ id }) => id === this.data.seuil?.instrument.id) ?? this.only,
      Validators.required,
    ),
    seuil: new FormControl(this.data.seuil?.seuil, Validators.required),
  });

  private readonly instrument = toSignal(this.seuilForm.controls.instrument.valueChanges, {
    initialValue: this.seuilForm.value.instrument,
  });
  protected readonly devise = computed(() => {
    const instrument = this.instrument() ?? this.instrumentsDeclenchement[0];
    return instrument && deviseOf(instrument);
  });

  protected apply(): void {
    const { instrument, seuil } = this.seuilForm.value;
    if (this.seuilForm.valid && instrument && seuil) return this.ref.close({ seuil: { instrument, seuil } });
    this.seuilForm.markAllAsTouched();
    this.host.querySelector<HTMLElement>('form .ng-invalid')?.focus();
  }
}
