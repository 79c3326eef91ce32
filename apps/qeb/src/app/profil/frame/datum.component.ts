import { ChangeDetectionStrategy, Component, type ElementRef, input, output, viewChild } from '@angular/core';
import { SharedModule } from '../../shared/shared.module';

/** One line of a card: its label, its value, and what can be done with it. What is marked `more` stands below. */
@Component({
  selector: 'app-datum',
  imports: [SharedModule],
  template: `
    <h2><trad [key]="label()" /></h2>
    <div class="value"><ng-content /></div>
    @if (action(); as action) {
      <button
        #button
        #perm="cloneurPerm"
        type="button"
        class="go"
        [appCloneurPerm]="permissions()"
        [disabled]="disabled() || perm.unAuthorized()"
        (click)="press.emit()"
      >
        <trad [key]="action" />
        <span class="sr">{{ label() | translate }}</span>
        <app-icon class="i-s" name="arrow_simple_next" />
      </button>
    }
    <div class="more"><ng-content select="[more]" /></div>
  `,
  styleUrl: './datum.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatumComponent {
  readonly label = input.required<string>();
  /** Key of the button; none without it. */
  readonly action = input<string | false | null>();
  readonly permissions = input<readonly string[]>(['individuOperation.valider']);
  readonly disabled = input(false);

  readonly press = output();

  private readonly button = viewChild<ElementRef<HTMLElement>>('button');

  focus(): void {
    this.button()?.nativeElement.focus();
  }
}
