import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SharedModule } from '../shared.module';

/** Marks a line that earns matching; whoever shows it opens the rules on its press. */
@Component({
  selector: 'button[appAbonde]',
  imports: [SharedModule],
  template: `
    <trad key="shared#match.abonde" />
    <trad class="sr" key="shared#match.regles_de" [interpolation]="{ nom: appAbonde() }" />
  `,
  styles: ':host { position: relative; }',
  host: { class: 'link' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AbondeComponent {
  /** The line's name. */
  readonly appAbonde = input.required<string>();
}
