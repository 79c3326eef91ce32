import { ChangeDetectionStrategy, Component, DOCUMENT, inject } from '@angular/core';
import { NothingComponent } from './nothing.component';

/**
 * For the `@error` of a deferred part, whose code did not come: the framework doesn't ask for it again, so the whole
 * page has to load anew. Without it the part would be missing, or wait for ever.
 */
@Component({
  selector: 'app-missing-part',
  imports: [NothingComponent],
  template: `
    <app-nothing kind="failed" (press)="reload()" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingPartComponent {
  private readonly document = inject(DOCUMENT);

  protected reload(): void {
    this.document.location.reload();
  }
}
