import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormArray, FormControl, NonNullableFormBuilder, Validators } from '@angular/forms';
import type { Individu } from '@zuv/models';
import { type ChosenFiles, filesOf } from '../../../core/documents/proofs';
import { FileUploadComponent } from '../../forms/file-upload/file-upload.component';
import { PackSeparatorComponent } from '../../forms/file-upload/pack-separator.component';
import { PROFILE_FORM_IMPORTS, ProfileForm } from './profile-form';
import type { EtatCivilData } from './profile-forms.model';

/** A new civility or name. */
@Component({
  selector: 'app-etat-civil-form',
  imports: [FileUploadComponent, PackSeparatorComponent, PROFILE_FORM_IMPORTS],
  templateUrl: './etat-civil-form.component.html',
  styleUrl: '../dialog-form.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EtatCivilFormComponent extends ProfileForm implements OnInit {
  /** Each pack needs a proof. */
  readonly flagMajNom = input(false);
  readonly currentData = input.required<Pick<Individu, 'civilite' | 'prenom' | 'nom'>>();
  readonly submitForm = output<EtatCivilData>();

  protected readonly etatcivilForm = this.kept(
    inject(NonNullableFormBuilder).group({
      civilite: ['', Validators.required],
      prenom: ['', Validators.required],
      nom: ['', Validators.required],
      file: new FormArray<FormControl<ChosenFiles>>([]),
    }),
  );
  /** Key of what no single field can tell. */
  protected readonly error = signal('');

  constructor() {
    super();
    this.etatcivilForm.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.error.set(''));
  }

  ngOnInit(): void {
    const validators = this.flagMajNom() ? [Validators.required] : [];
    const controls = this.baseJuridiqueDto().listePacks.map(
      () => new FormControl<ChosenFiles>('', validators),
    );
    this.etatcivilForm.setControl('file', new FormArray(controls), { emitEvent: false });
  }

  protected validateEtatCivil(): void {
    const proofs = this.etatcivilForm.controls.file.controls;
    if (proofs.some(control => control.hasError('required'))) this.error.set('profil#justificatifs.requis');
    if (!this.canSend(this.etatcivilForm)) return;
    const { file, ...etatCivilParams } = this.etatcivilForm.getRawValue();
    const isSame = (['civilite', 'prenom', 'nom'] as const).every(
      name => etatCivilParams[name] === this.currentData()[name],
    );
    if (isSame) this.error.set('profil#etat_civil.identique');
    else this.submitForm.emit({ file: file.flatMap(filesOf), etatCivilParams });
  }
}
