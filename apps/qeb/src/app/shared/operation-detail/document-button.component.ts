import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SharedModule } from '../shared.module';
import { usePageStyles } from '../ui/page-styles/page-styles';

/** A document to download, with the sentence that introduces it. */
@Component({
  selector: 'app-document-button',
  imports: [SharedModule],
  template: `
    @if (intro(); as intro) {
      <p class="small quiet"><trad [key]="intro" /></p>
    }
    <button type="button" class="file" (click)="press.emit()">
      <app-icon name="file-alt" />
      <span><trad [key]="label()" /></span>
      <app-icon class="i-s" [name]="icon()" />
    </button>
  `,
  styles: ':host { display: grid; gap: var(--qeb-2); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentButtonComponent {
  /** Keys, or finished texts. */
  readonly label = input.required<string>();
  readonly intro = input<string>();
  readonly icon = input('download');

  readonly press = output();

  constructor() {
    usePageStyles();
  }
}
