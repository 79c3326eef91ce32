import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import type { Pays } from '@zuv/models';
import { FieldComponent } from '../../forms/field.component';
import { CountriesPipe } from '../../pipes/countries.pipe';
import { SharedModule } from '../../shared.module';

/** Another country of tax residence. */
@Component({
  selector: 'app-pays-fiscal-form',
  imports: [CountriesPipe, FieldComponent, ReactiveFormsModule, SharedModule],
  template: `
    <form [formGroup]="form" (ngSubmit)="submit()">
      <p class="quiet"><trad key="profil#fiscal.pays_explication" /></p>
      <app-field label="profil#fiscal.pays" [errors]="{ required: 'profil#fiscal.pays_requis' }">
        <select formControlName="pays">
          @for (option of pays() | countries; track option.codeIso3) {
            <option [value]="option.codeIso3">{{ option.name }}</option>
          }
        </select>
        <app-icon name="arrow_simple_down" />
      </app-field>
      <ng-content />
      <button
        class="btn btn-main"
        [appCloneurPerm]="['individuOperation.valider']"
        [attr.aria-busy]="pendingOp()"
      >
        <trad key="profil#enregistrer" />
        @if (pendingOp()) {
          <i class="spin"></i>
        } @else {
          <app-icon name="arrow_simple_next" class="i-s" />
        }
      </button>
    </form>
  `,
  styleUrl: '../dialog-form.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaysFiscalFormComponent {
  readonly pays = input.required<readonly Pays[]>();
  readonly pendingOp = input(false);
  /** The country's code of three letters. */
  readonly selectPays = output<string>();

  protected readonly form = new FormGroup({
    pays: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  protected submit(): void {
    this.form.markAllAsTouched();
    if (this.form.valid) this.selectPays.emit(this.form.getRawValue().pays);
  }
}
