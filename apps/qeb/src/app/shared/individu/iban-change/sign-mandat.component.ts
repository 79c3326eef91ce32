import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import type { Individu } from '@zuv/models';
import type { BankDetails, InformationReferentiel } from '../../../core/individu/individu.model';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { SubmitButtonComponent } from '../../forms/submit-button.component';
import { SharedModule } from '../../shared.module';
import { IbanComponent } from './iban.component';

/** Shows a direct-debit mandate and takes its signature. The host records it. */
@Component({
  selector: 'app-sign-mandat',
  imports: [FailureNoteComponent, IbanComponent, SharedModule, SubmitButtonComponent],
  templateUrl: './sign-mandat.component.html',
  styleUrl: '../dialog-form.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignMandatComponent {
  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');

  readonly informationReferentiel = input.required<InformationReferentiel>();
  readonly organisationTCCP = input<Individu['organisationTCCPDto']>();
  readonly ibanPrelevement = input<BankDetails>();
  /** Names the creditor of a contract. */
  readonly tccpLibelle = input<string>();
  readonly pending = input(false);
  readonly displayBackButton = input(true);

  readonly back = output();
  readonly signMandat = output();

  protected readonly wording: string = 'profil#banque.mandat.texte';
  protected readonly creancier = computed(
    () => this.tccpLibelle() || this.organisationTCCP()?.libelle || this.informationReferentiel().creancier,
  );
  protected readonly isAccepted = signal(false);
  private readonly wasPressed = signal(false);
  protected readonly isMissing = computed(() => this.wasPressed() && !this.isAccepted());

  protected sign(): void {
    this.wasPressed.set(true);
    if (!this.isAccepted()) this.box().nativeElement.focus();
    else if (!this.pending()) this.signMandat.emit();
  }

  protected onBack(): void {
    this.back.emit();
  }
}

/** The same step in an insurer's words. */
@Component({
  selector: 'app-sign-mandat-jyx',
  imports: [FailureNoteComponent, IbanComponent, SharedModule, SubmitButtonComponent],
  templateUrl: './sign-mandat.component.html',
  styleUrl: '../dialog-form.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignMandatJyxComponent extends SignMandatComponent {
  protected override readonly wording = 'profil#banque.mandat.texte_jyx';
}
