import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SharedModule } from '../shared/shared.module';

/** Employee savings or retirement contracts, for a saver who holds both. */
@Component({
  selector: 'app-family-switch',
  imports: [SharedModule],
  template: `
    <div class="seg" role="group" [attr.aria-label]="'help#infos.family.label' | translate">
      <button type="button" [attr.aria-pressed]="isZuv()" (click)="switched.emit(true)">
        <trad key="help#infos.family.zuv" />
      </button>
      <button type="button" [attr.aria-pressed]="!isZuv()" (click)="switched.emit(false)">
        <trad key="help#infos.family.jyx" />
      </button>
    </div>
  `,
  host: { class: 'filters' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FamilySwitchComponent {
  readonly isZuv = input.required<boolean>();
  /** True for employee savings. */
  readonly switched = output<boolean>();
}
