/*
 * Shows an e-mail address and three telephone numbers as rows, and turns what the saver presses
 * into outputs; nothing is saved here. The flags computed from the profil input decide what the
 * e-mail and mobile rows offer. While a change is pending, the row loses its action and offers to
 * validate or withdraw that change instead; a held mobile number has no action and shows a note.
 * The other two rows can always be changed.
 */
import { ChangeDetectionStrategy, Component, computed, input, output, viewChild } from '@angular/core';
import { type IndividuProfil, StatutCoord } from '@zuv/models';
import { SharedModule } from '../../shared/shared.module';
import { DatumComponent } from '../frame/datum.component';
import { CONTACT_RIGHT, ContactToConfirmComponent } from './contact-to-confirm.component';

export type PhoneKind = 'mobile' | 'bureau' | 'domicile';

/** The saver's e-mail address and telephones. */
@Component({
  selector: 'app-profil-coordonnees',
  imports: [ContactToConfirmComponent, DatumComponent, SharedModule],
  template: `
    @let contacts = profil();
    <app-datum
      #email
      label="profil#coordonnees.email"
      [action]="!isEmailPending() && actionFor(contacts?.email)"
      [permissions]="right"
      (press)="addEmail.emit()"
    >
      {{ contacts?.email || '-' }}
      @if (isEmailPending()) {
        <app-contact-to-confirm
          more
          kind="email"
          (validate)="validateEmail.emit()"
          (withdraw)="cancelOperation.emit(contacts!.idPcoEmail)"
        />
      }
    </app-datum>
    <app-datum
      #mobile
      label="profil#coordonnees.mobile"
      [action]="!isMobilePending() && !isMobileHeld() && actionFor(contacts?.telPortable)"
      [permissions]="right"
      (press)="addTelephone.emit('mobile')"
    >
      {{ (contacts?.telPortable | format: 'telephone') ?? '-' }}
      @if (isMobilePending()) {
        <app-contact-to-confirm
          more
          kind="mobile"
          (validate)="validateTel.emit()"
          (withdraw)="cancelOperation.emit(contacts!.idPcoTelPortable)"
        />
      } @else if (isMobileHeld()) {
        <p more class="small quiet"><trad key="profil#coordonnees.mobile_suspendu" /></p>
      }
    </app-datum>
    <app-datum
      label="profil#coordonnees.bureau"
      [action]="actionFor(contacts?.telBureau)"
      (press)="addTelephone.emit('bureau')"
    >
      {{ (contacts?.telBureau | format: 'telephone') ?? '-' }}
    </app-datum>
    <app-datum
      label="profil#coordonnees.domicile"
      [action]="actionFor(contacts?.telDomicile)"
      (press)="addTelephone.emit('domicile')"
    >
      {{ (contacts?.telDomicile | format: 'telephone') ?? '-' }}
    </app-datum>
  `,
  host: { class: 'card list' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilCoordonneesComponent {
  /**
   * Null is accepted, but the input must be bound. With null no row is pending or held, and all
   * four offer 'profil#ajouter'.
   */
  readonly profil = input.required<IndividuProfil | null>();

  readonly addEmail = output();
  readonly validateEmail = output();
  readonly addTelephone = output<PhoneKind>();
  readonly validateTel = output();
  /** With the identifier of the change that waits for its code. */
  readonly cancelOperation = output<string | null>();

  private readonly email = viewChild.required<DatumComponent>('email');
  private readonly mobile = viewChild.required<DatumComponent>('mobile');

  protected readonly right = CONTACT_RIGHT;
  /**
   * Needs an address besides the status: with A_INTEG and no email, the row keeps its action. It
   * is false for a null profil, so contacts! in the withdraw handler holds.
   */
  protected readonly isEmailPending = computed(
    () => this.profil()?.statutEmail === StatutCoord.A_INTEG && !!this.profil()?.email,
  );
  /**
   * The status alone decides here, whether or not there is a number. The template tests this
   * before isMobileHeld, so a pending change hides the note.
   */
  protected readonly isMobilePending = computed(
    () => this.profil()?.statutTelPortable === StatutCoord.A_INTEG,
  );
  /** The number can't be changed online. */
  protected readonly isMobileHeld = computed(
    () => !!this.profil()?.flagSuspensionMobileObligatoire && !!this.profil()?.telPortable,
  );

  /**
   * The row names double as the names of the two queries above, so they must be renamed together.
   * Call it once the view exists: a required query throws before that.
   */
  focus(row: 'email' | 'mobile'): void {
    this[row]().focus();
  }

  /**
   * An empty string counts as no value, like null and undefined.
   */
  protected actionFor(value: string | null | undefined): string {
    return value ? 'profil#modifier' : 'profil#ajouter';
  }
}
