import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SharedModule } from '../../shared/shared.module';

/** For the e-mail address and the mobile number alike. */
export const CONTACT_RIGHT = ['individuEmail.modifier'];

/** An e-mail address or a mobile number that waits for its code. */
@Component({
  selector: 'app-contact-to-confirm',
  imports: [SharedModule],
  template: `
    <p class="note note-warning">
      <app-icon name="warning-alert" />
      <trad [key]="'profil#coordonnees.a_confirmer.' + kind()" />
    </p>
    <div class="acts">
      <button type="button" class="btn btn-main" [appCloneurPerm]="right" (click)="validate.emit()">
        <trad [key]="'profil#coordonnees.confirmer.' + kind()" />
        <app-icon class="i-s" name="arrow_simple_next" />
      </button>
      <button type="button" class="btn btn-text" [appCloneurPerm]="right" (click)="withdraw.emit()">
        <trad key="profil#ui.page.profil.button_annuler_demande" />
      </button>
    </div>
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactToConfirmComponent {
  readonly kind = input.required<'email' | 'mobile'>();

  readonly validate = output();
  readonly withdraw = output();

  protected readonly right = CONTACT_RIGHT;
}
