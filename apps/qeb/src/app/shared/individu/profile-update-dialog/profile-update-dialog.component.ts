import { DIALOG_DATA } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { forkJoin, of } from 'rxjs';
import { CONFIG_PROVIDER } from '../../../core/config/config.provider';
import { Tcc } from '../../../core/constants/tcc';
import { proofFailureText } from '../../../core/documents/proofs';
import { ComptesBancaires } from '../../../core/individu/iban-change/comptes-bancaires';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { SharedModule } from '../../shared.module';
import { LoadedDirective } from '../../ui/loaded/loaded.directive';
import { GeneralizationOperationComponent } from '../iban-change/generalization-operation.component';
import { IbanChangeJyxComponent } from '../iban-change/iban-change-jyx.component';
import { IbanChangeComponent } from '../iban-change/iban-change.component';
import { MandatComponent } from '../iban-change/mandat.component';
import { SignMandatComponent, SignMandatJyxComponent } from '../iban-change/sign-mandat.component';
import type { ProfileDialogData } from './profile-dialog.model';

/** The dialog in which every change of the saver's record is entered. Its opener, `profileDialogs`, sends and closes. */
@Component({
  selector: 'app-profile-update-dialog',
  imports: [
    DialogModalComponent,
    FailureNoteComponent,
    GeneralizationOperationComponent,
    IbanChangeComponent,
    IbanChangeJyxComponent,
    LoadedDirective,
    MandatComponent,
    SharedModule,
    SignMandatComponent,
    SignMandatJyxComponent,
  ],
  templateUrl: './profile-update-dialog.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileUpdateDialogComponent {
  private readonly comptes = inject(ComptesBancaires);

  protected readonly data = inject<ProfileDialogData>(DIALOG_DATA);
  protected readonly isJyx = inject(CONFIG_PROVIDER).configTCC === Tcc.JYX;

  /** What the form can't be shown without. */
  protected readonly needs = rxResource({
    stream: () =>
      forkJoin({
        informationRef:
          this.data.dialog === 'mandatModal' ? this.comptes.getInformationReferentiel() : of(undefined),
      }),
  });

  protected readonly isConflict = computed(() => this.data.failure()?.status === 409);
  protected readonly failure = computed(() => {
    const failure = this.data.failure();
    if (this.isConflict()) return 'profil#demande.deja_en_cours';
    return failure ? proofFailureText(failure) || 'ui.page.error.generic_error' : '';
  });
}
