/*
 * Shows choice cards in their various states, then a set of radio cards and a pick list. The first
 * row of cards shares one signal that says which is active, while the choices made in the set are
 * collected in a second signal and printed below it. The radio cards and the pick list read the
 * same secondary items.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { CartesChoixComponent } from '../shared/forms/carte-choix/cartes-choix.component';
import { PickListComponent } from '../shared/pick-list/pick-list.component';
import { RadioCardsComponent } from '../shared/forms/radio-cards/radio-cards.component';

/**
 * The icon may be left out, as it is for the secondary items, whose mapping names only the text.
 */
const motif = (code: string, icon = '') => ({ code, icon });

/** Choice cards, alone and as a set with a pick list. */
@Component({
  imports: [CartesChoixComponent, PickListComponent, RadioCardsComponent],
  template: `
    <h1>Choices</h1>
    <h2>Cards</h2>
    <div class="choices">
      @for (family of ['c-peg', 'c-per', 'c-hes', '']; track family) {
        <app-carte-choix
          text="ui.label.frequence.mensuelle"
          imageLink="rib_grey.svg"
          [colorThemeClass]="family"
          [active]="active() === family"
          (click)="active.set(family)"
        />
      }
      <app-carte-choix text="ui.label.frequence.annuelle" descriptionKey="ui.label.op_programme" />
      <app-carte-choix
        text="ui.label.frequence.annuelle"
        imageLink="rib_grey.svg"
        blockProfilKey="ui.modal.alert_operation"
        colorThemeClass="c-peg"
        [disabledCard]="true"
      />
      <app-carte-choix
        text="ui.button.back_dashboard"
        imageLink="home.svg"
        redirectLink="/samples/elements"
      />
    </div>
    <h2>Set</h2>
    <input aria-label="Form" placeholder="Stays" />
    <app-radio-cards
      glossimPrefix="ui.label."
      [primaryItems]="main"
      [primaryMapping]="{ text: 'code', icon: 'icon' }"
      [secondaryItems]="others"
      [secondaryMapping]="{ text: 'code' }"
      (madeChoice)="made.set(made() + ' ' + $event.code)"
    />
    <p aria-live="polite">{{ made() }}</p>
    <app-pick-list
      glossimPrefix="ui.label."
      [title]="{ text: { key: 'ui.component.radio_cards.autres' } }"
      [list]="others"
      [mapping]="{ text: 'code' }"
    />
  `,
  styles: `
    h2 {
      margin-block: 20px 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoicesSamples {
  /**
   * Holds the colour class of the active card. It starts on the second card of the row, and a
   * click on a card that is already active changes nothing.
   */
  protected readonly active = signal('c-per');
  /**
   * Each choice is appended after a space and does not replace the last, so choosing the same card
   * twice shows its code twice.
   */
  protected readonly made = signal('');
  /**
   * Codes are the tail of a translation key: the prefix "ui.label." and "frequence.mensuelle" make
   * the key that the first cards write in full.
   */
  protected readonly main = [
    motif('frequence.mensuelle', 'clock.svg'),
    motif('frequence.annuelle', 'wedding_grey.svg'),
  ];
  /**
   * The arrow function passes the code alone. Handing motif itself to map would put the index into
   * its icon parameter.
   */
  protected readonly others = ['motif_perobl', 'nature_poche.VVNDF', 'nature_poche.HES'].map(code =>
    motif(code),
  );
}
