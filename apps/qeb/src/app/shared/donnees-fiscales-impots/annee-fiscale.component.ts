import { ChangeDetectionStrategy, Component, input, model } from '@angular/core';
import { frenchDay } from '@zuv/utils';
import { SharedModule } from '../shared.module';

/** The last year that can be declared. */
export const lastYear = () => Number(frenchDay().slice(0, 4)) - 1;

let drawn = 0;

/** The year of a block of tax figures: fixed, or one of the last five. Needs the texts of "profil". */
@Component({
  selector: 'app-annee-fiscale',
  imports: [SharedModule],
  template: `
    @if (canChoose()) {
      <div class="seg" role="radiogroup" [attr.aria-label]="'profil#fiscal.annee' | translate">
        @for (choice of last5Years; track choice) {
          <label [class.active]="choice === year()">
            <input
              class="sr"
              type="radio"
              [name]="name"
              [checked]="choice === year()"
              (change)="year.set(choice)"
            />
            {{ choice }}
          </label>
        }
      </div>
    } @else {
      <b><trad key="profil#fiscal.en" [interpolation]="{ annee: year() }" /></b>
    }
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: 8px;
    }
    .seg {
      display: flex;
    }
    .seg label {
      position: relative;
      flex: 1;
      min-width: 44px;
      padding: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnneeFiscaleComponent {
  readonly year = model.required<number>();
  readonly canChoose = input(false);

  protected readonly name = `annee-fiscale-${++drawn}`;
  protected readonly last5Years = Array.from({ length: 5 }, (_, age) => lastYear() - age);
}
