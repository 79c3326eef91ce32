/*
 * Offers one button for each dialog configuration in a table and opens the matching modal on
 * click. The configurations cover different sets of buttons, a notice that cannot be closed, a
 * button tied to a permission, full screen and ready-made HTML.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ButtonsAlignment, type DialogModalConfig } from '../shared/dialog/dialog-modal.config';
import { dialogOpener } from '../shared/dialog/dialog-opener';

/**
 * Shared by the table and by the test in open, so the label can change without losing the
 * full-screen look.
 */
const FULL_SCREEN = 'Full screen';

/**
 * The keys are both the labels and the order of the buttons. Most texts are translation keys,
 * while the last entry passes HTML through its own two fields and repeats a sentence twenty times
 * to get a long body.
 */
const SAMPLES: Record<string, Partial<DialogModalConfig>> = {
  Information: { title: 'ui.popin.token.expired.title', msg: 'ui.popin.token.expired.content' },
  Confirmation: {
    msg: 'ui.component.annulation_operation.titre',
    primaryBtn: { label: 'ui.button.confirm' },
    secondaryBtn: { label: 'ui.button.cancel' },
  },
  'Blocking notice': {
    title: 'ui.popin.token.expired.title',
    msg: 'ui.popin.token.expired.content',
    closable: false,
    secondaryBtn: { label: 'OK' },
    buttonsAlign: ButtonsAlignment.Right,
  },
  Choice: {
    title: 'ui.notification.push2fa.title',
    msg: 'ui.notification.push2fa.body',
    primaryBtn: { label: 'ui.notification.push2fa.button_yes' },
    tertiaryBtn: { label: 'ui.notification.push2fa.button_no' },
  },
  'Missing permission': {
    msg: 'ui.modal.abandon',
    primaryBtn: { label: 'ui.button.confirm', appCloneurPerm: ['mandat.annuler'] },
    secondaryBtn: { label: 'ui.button.cancel' },
  },
  [FULL_SCREEN]: { title: 'ui.popin.token.expired.title', msg: 'ui.popin.token.expired.content' },
  'HTML from outside': {
    htmlTitle: 'Votre plan <u>évolue</u>',
    htmlContent: `<p>${'Les frais de tenue de compte sont désormais pris en charge par votre entreprise. '.repeat(20)}</p>`,
    primaryBtn: { label: 'ui.button.continuer' },
  },
};

/**
 * A new entry in SAMPLES is enough to get a new button here.
 */
@Component({
  template: `
    <h1>Dialogs</h1>
    <div class="row">
      @for (name of names; track name) {
        <button type="button" class="btn" (click)="open(name)">{{ name }}</button>
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DialogsSamples {
  private readonly dialog = dialogOpener();
  protected readonly names = Object.keys(SAMPLES);

  /**
   * The name comes from the keys of the table, which is why the lookup can assert a result.
   */
  protected open(name: string): void {
    // The panel class is undefined except for the full-screen sample, whose configuration is
    // otherwise the same as that of the information sample.
    this.dialog.modal(SAMPLES[name]!, {
      panelClass: name === FULL_SCREEN ? 'mat-fullscreen-modal' : undefined,
    });
  }
}
