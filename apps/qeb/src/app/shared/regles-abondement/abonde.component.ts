import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SharedModule } from '../shared.module';

/** Marks a line that earns matching; whoever shows it opens the rules on its press. */
@Component({
  selector: 'app-abonde',
  imports: [SharedModule],
  template: `
    <button
      type="button"
      class="link"
      [attr.aria-label]="'shared#match.regles_de' | translate: { nom: nom() }"
      (click)="press.emit()"
    >
      <trad key="shared#match.abonde" />
    </button>
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AbondeComponent {
  /** The line's name. */
  readonly nom = input.required<string>();
  readonly press = output();
}
