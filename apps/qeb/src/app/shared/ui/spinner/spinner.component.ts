import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '../../glossim/translate.pipe';

/** The whole screen is waiting. */
@Component({
  selector: 'app-spinner',
  imports: [TranslatePipe],
  template:
    '<span class="spin" role="progressbar" [attr.aria-label]="\'ui.label.loading\' | translate"></span>',
  host: { class: 'busy' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpinnerComponent {}
