/*
 * Offers the periods that a plan's history can fill as a row of radio buttons, beside a button
 * that explains the chart. The age of the plan, an input, decides which entries of a fixed list
 * are offered, and each of these gets a translated text. A choice goes out as an event and isn't
 * kept here: the checked button follows the input, so the host has to hand the chosen period back.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { transformDuree } from '../../../core/utils/fonds/duree';
import { dialogOpener } from '../../dialog/dialog-opener';
import { TranslatePipe } from '../../glossim/translate.pipe';
import { SharedModule } from '../../shared.module';

/**
 * In months, and in rising order: the search for the first longer period and the cut after it both
 * depend on that order.
 */
const PERIODES = [3, 6, 12, 36, 60];

/**
 * Shared by all instances on the page, so that each gets a group name of its own. With the same
 * name, the browser would treat the buttons of two charts as one group.
 */
let drawn = 0;

/** How far back a plan's chart goes. The host shows the period that it gives back through `defaultPeriod`. */
@Component({
  selector: 'app-periode-dispositifs',
  imports: [SharedModule],
  template: `
    <button
      type="button"
      class="btn btn-icon"
      [attr.aria-label]="'dispositif#ui.page.dispositif.graphe.tooltip_mt-title' | translate"
      (click)="openModalInfo()"
    >
      <app-icon name="info" />
    </button>
    <div
      class="seg"
      role="radiogroup"
      [attr.aria-label]="'dispositif#ui.page.dispositif.graphe.periode' | translate"
    >
      @for (option of options(); track option.periode) {
        <label>
          <input
            type="radio"
            class="sr"
            [name]="name"
            [checked]="option.periode === defaultPeriod()"
            (change)="periodChange.emit(option.periode)"
          />
          {{ option.text }}
        </label>
      }
    </div>
  `,
  styles: `
    /* Title, button and periods share the grid of the heading around them: on a phone in two rows. */
    :host {
      display: contents;
    }
    .seg {
      grid-column: 1 / -1;
    }
    .seg label {
      flex: 1 1 0;
      min-width: min-content;
      padding-inline: 0;
      text-align: center;
      overflow-wrap: break-word;
    }
    @media (max-width: 22.49rem) {
      .seg label {
        flex-basis: auto;
        font-size: 0.75rem;
        white-space: nowrap;
      }
    }
    @media (min-width: 60rem) {
      .seg {
        grid-column: auto;
      }
      .seg label {
        flex-basis: auto;
        padding-inline: 12px;
      }
    }
  `,
  host: { '[class]': 'theme()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PeriodeDispositifsComponent {
  private readonly dialog = dialogOpener();
  private readonly translate = inject(TranslatePipe);

  /**
   * In months. A value that isn't among the options leaves every button unchecked.
   */
  readonly defaultPeriod = input.required<number>();
  /** How old the plan is; unknown at first. */
  readonly graphAgeInMonthes = input<number>();
  /** Style class of the plan's family. */
  readonly theme = input('');

  readonly periodChange = output<number>();

  protected readonly name = `periode-${++drawn}`;
  /** Those that the history fills, and the first one that is longer. */
  protected readonly allowedPeriod = computed(() => {
    const age = this.graphAgeInMonthes();
    // An age that is unknown or 0 counts as endless, so no period is longer and the whole list is
    // offered.
    const longer = PERIODES.findIndex(periode => periode > (age || Infinity));
    // At 8 months the first longer period is 12, at index 2, which leaves 3, 6 and 12. At exactly
    // 12 months it is 36, so 36 is offered too. From 60 months on nothing is longer and the list
    // stays whole.
    return longer < 0 ? PERIODES : PERIODES.slice(0, longer + 1);
  });
  protected readonly options = computed(() =>
    this.allowedPeriod().map(periode => {
      // The word picks the text and also the unit of its number: with "ans" the months are divided
      // by 12, so that 36 is told as 3 and 60 as 5.
      const word = transformDuree(periode);
      const text = this.translate.transform(`dispositif#ui.page.dispositif.periode.${word}`, {
        period: word === 'ans' ? periode / 12 : periode,
      });
      return { periode, text: text.toUpperCase() };
    }),
  );

  protected openModalInfo(): void {
    this.dialog.modal({
      title: 'dispositif#ui.page.dispositif.graphe.tooltip_mt-title',
      msg: 'dispositif#ui.page.dispositif.graphe.tooltip_mt-body',
    });
  }
}
