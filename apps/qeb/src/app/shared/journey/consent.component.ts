import { ChangeDetectionStrategy, Component, computed, model, signal } from '@angular/core';
import { TradComponent } from '../glossim/trad.component';
import { IconComponent } from '../ui/icon/icon.component';
import { useJourneyStyles } from './journey-styles';
import { beforeNext } from './step-checks';

let created = 0;

/**
 * One sentence that the saver must agree to. Inside `<app-step>` it needs no wiring: without its tick the main
 * button leads here. `<app-consent><trad key="…" /></app-consent>`
 */
@Component({
  selector: 'app-consent',
  imports: [IconComponent, TradComponent],
  template: `
    <label class="consent">
      <input
        #box
        type="checkbox"
        required
        [checked]="checked()"
        [attr.aria-invalid]="isMissing()"
        [attr.aria-describedby]="id"
        (change)="checked.set(box.checked)"
      />
      <span><ng-content /></span>
    </label>
    <div [id]="id">
      @if (isMissing()) {
        <p class="error">
          <app-icon class="i-s" name="alert" />
          <trad key="shared#journey.consent_missing" />
        </p>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    .error {
      display: flex;
      gap: var(--qeb-2);
      margin: calc(-1 * var(--qeb-1)) 0 var(--qeb-3) 36px;
      color: var(--qeb-danger);
      font: var(--mat-sys-body-medium);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsentComponent {
  readonly checked = model(false);

  private readonly isAsked = signal(false);
  protected readonly isMissing = computed(() => this.isAsked() && !this.checked());
  protected readonly id = `consent-${created++}`;

  constructor() {
    useJourneyStyles();
    beforeNext(() => this.validate());
  }

  /** Whether it is ticked; if not, it says so from now on. */
  validate(): boolean {
    this.isAsked.set(true);
    return this.checked();
  }
}
