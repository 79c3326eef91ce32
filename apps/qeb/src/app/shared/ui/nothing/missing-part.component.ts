import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { LateFiles } from '../../../core/app/late-files';
import { TranslatePipe } from '../../glossim/translate.pipe';

/**
 * Stands where a part of the page could not load, light enough for the first page. A deferred part shows it as its
 * `@error`: the framework doesn't ask for that code again, so the button offers to load the whole page anew.
 */
@Component({
  selector: 'app-missing-part',
  imports: [TranslatePipe],
  template: `
    <p>{{ 'ui.component.nothing.failed' | translate }}</p>
    <button type="button" class="btn" (click)="retry()()">{{ 'ui.button.reessayer' | translate }}</button>
  `,
  host: { class: 'state', role: 'alert' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingPartComponent {
  private readonly lateFiles = inject(LateFiles);

  readonly retry = input<() => unknown>(() => this.lateFiles.tellMissing());
}
