/*
 * Shows the small components that surround a journey and opens its dialogs from a table. Each
 * entry pairs a loader with the data for its dialog, and a button's name leads to the entry. The
 * risk bullets cover low, middle and high values, one without a plan class, and one whose text
 * begins with 0.
 */
import { ChangeDetectionStrategy, Component, type Type } from '@angular/core';
import { CardInfoComponent } from '../shared/ui/card-info/card-info.component';
import { dialogOpener } from '../shared/dialog/dialog-opener';
import { AbandonComponent } from '../shared/journey/abandon.component';
import { RetourSyntheseComponent } from '../shared/journey/retour-synthese.component';
import { RiskBulletComponent } from '../shared/fonds/risk-bullet/risk-bullet.component';

/**
 * The loaders are functions, so a dialog's code is fetched when its button is clicked and not when
 * the page opens. The data is typed as unknown and differs from one entry to the next: nothing, a
 * plain string or an object. The compiler therefore does not check it against the component, and a
 * changed dialog means checking its entry by hand.
 */
const DIALOGS: Record<string, [() => Promise<Type<unknown>>, unknown?]> = {
  Cancel: [
    () => import('../shared/journey/validation-dialog.component').then(m => m.ValidationDialogComponent),
  ],
  Recorded: [
    () =>
      import('../shared/journey/operation-ok-dialog-msg.component').then(
        m => m.OperationOkDialogMsgComponent,
      ),
    { closable: false, tertiaryBtn: { label: 'ui.button.back_dashboard' } },
  ],
  'Outside page': [
    () =>
      import('../shared/dialog/external-navigation-dialog.component').then(
        m => m.ExternalNavigationDialogComponent,
      ),
    'https://example.com',
  ],
  'Push explained': [
    () =>
      import('../shared/securisation/push-dialogs/push-authorize-notification.component').then(
        m => m.PushAuthorizeNotificationComponent,
      ),
    { message: 'Autorisez les notifications pour valider vos connexions.', ok: 'Continuer' },
  ],
  'Push refused': [
    () =>
      import('../shared/securisation/push-dialogs/push-not-authorized-notification.component').then(
        m => m.PushNotAuthorizedNotificationComponent,
      ),
    {
      message: 'Les notifications sont <b>désactivées</b> sur ce téléphone.',
      verify: 'Ouvrir les réglages',
      quit: 'Plus tard',
    },
  ],
};

/** What journeys begin, interrupt and end with. */
@Component({
  imports: [AbandonComponent, CardInfoComponent, RetourSyntheseComponent, RiskBulletComponent],
  template: `
    <h1>Journey</h1>
    <div class="stack">
      <div class="card row">
        <app-risk-bullet class="peg" srri="1" />
        <app-risk-bullet class="per" srri="4" />
        <app-risk-bullet class="hes" srri="7" />
        <app-risk-bullet srri="5" />
        <app-risk-bullet srri="0 - Non Communiqué" />
      </div>
      <app-card-info>
        <p body>Votre conjoint reçoit une part de la rente après votre décès, jusqu’à la fin de sa vie.</p>
      </app-card-info>
      <div class="row">
        @for (name of names; track name) {
          <button type="button" class="btn" (click)="open(name)">{{ name }}</button>
        }
      </div>
      <div class="card">
        <app-retour-synthese />
        <app-abandon />
      </div>
    </div>
  `,
  styles: `
    .stack {
      display: grid;
      gap: 20px;
      max-width: 640px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JourneySamples {
  private readonly dialog = dialogOpener();
  /**
   * Keys come back in the order they were written, which sets the order of the buttons.
   */
  protected readonly names = Object.keys(DIALOGS);

  /**
   * Relies on names taken from the table; any other string would make the destructuring throw.
   */
  protected open(name: string): void {
    // An entry with a loader alone, such as Cancel, leaves data undefined.
    const [load, data] = DIALOGS[name]!;
    // The label decides the behaviour: the two names that start with "Push" set disableClose to
    // true, and the others set it to false. Renaming one of them changes how its dialog closes.
    // The Recorded sample asks for something similar in another way, with closable in its own
    // data.
    this.dialog.open(load, data, { disableClose: name.startsWith('Push') });
  }
}
