import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { Tcc } from '@zuv/models';
import { forkJoin, of } from 'rxjs';
import { CONFIG_PROVIDER } from '../../../core/config/config.provider';
import { proofFailureText, Proofs } from '../../../core/documents/proofs';
import { ComptesBancaires } from '../../../core/individu/iban-change/comptes-bancaires';
import { PROFIL_PROVIDER } from '../../../core/individu/profil/profil.provider';
import { DialogModalComponent } from '../../dialog/dialog-modal.component';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { SharedModule } from '../../shared.module';
import { LoadedDirective } from '../../ui/loaded/loaded.directive';
import { EmailValidateComponent } from '../email/email-validate.component';
import { EmailComponent } from '../email/email.component';
import { GeneralizationOperationComponent } from '../iban-change/generalization-operation.component';
import { IbanChangeJyxComponent } from '../iban-change/iban-change-jyx.component';
import { IbanChangeComponent } from '../iban-change/iban-change.component';
import { MandatComponent } from '../iban-change/mandat.component';
import { SignMandatComponent, SignMandatJyxComponent } from '../iban-change/sign-mandat.component';
import { MobileChangeComponent } from '../mobile-change/mobile-change.component';
import { MobileConfirmComponent } from '../mobile-confirm/mobile-confirm.component';
import { AdressePostalFormComponent } from '../profile-forms/adresse-postal-form.component';
import { EtatCivilFormComponent } from '../profile-forms/etat-civil-form.component';
import { InputTelComponent } from '../profile-forms/input-tel.component';
import { MajRetraiteFormComponent } from '../profile-forms/maj-retraite-form.component';
import { OfacFormComponent } from '../profile-forms/ofac-form.component';
import { PaysFiscalFormComponent } from '../profile-forms/pays-fiscal-form.component';
import type { ProfileDialogData } from './profile-dialog.model';

const WITH_COUNTRIES = ['adressModal', 'ofacModal', 'paysFiscalModal'];

/** The dialog in which every change of the saver's record is entered. Its opener, `profileDialogs`, sends and closes. */
@Component({
  selector: 'app-profile-update-dialog',
  imports: [
    AdressePostalFormComponent,
    DialogModalComponent,
    EmailComponent,
    EmailValidateComponent,
    EtatCivilFormComponent,
    FailureNoteComponent,
    GeneralizationOperationComponent,
    IbanChangeComponent,
    IbanChangeJyxComponent,
    InputTelComponent,
    LoadedDirective,
    MajRetraiteFormComponent,
    MandatComponent,
    MobileChangeComponent,
    MobileConfirmComponent,
    OfacFormComponent,
    PaysFiscalFormComponent,
    SharedModule,
    SignMandatComponent,
    SignMandatJyxComponent,
  ],
  templateUrl: './profile-update-dialog.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileUpdateDialogComponent {
  private readonly comptes = inject(ComptesBancaires);
  private readonly proofs = inject(Proofs);
  private readonly profil = inject(PROFIL_PROVIDER);

  protected readonly ref = inject(DialogRef);
  protected readonly data = inject<ProfileDialogData>(DIALOG_DATA);
  protected readonly isJyx = inject(CONFIG_PROVIDER).configTCC === Tcc.JYX;
  private readonly hasCountries = WITH_COUNTRIES.includes(this.data.dialog);
  protected readonly namespaces = this.hasCountries ? 'profil,shared,vuxo-core:country' : 'profil,shared';

  /** What the form can't be shown without. */
  protected readonly needs = rxResource({
    stream: () =>
      forkJoin({
        basis: 'sousMotif' in this.data ? this.proofs.basis(this.data.sousMotif) : of(undefined),
        pays: this.hasCountries ? this.profil.getPays() : of([]),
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
