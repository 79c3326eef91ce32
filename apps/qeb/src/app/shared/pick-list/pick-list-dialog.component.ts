import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SharedModule } from '../shared.module';
import { type NavInformation, SubnavComponent } from '../subnav/subnav.component';

export interface PickListData {
  title: NavInformation;
  entries: { item: object; text: string }[];
}

@Component({
  selector: 'app-pick-list-dialog',
  imports: [SharedModule, SubnavComponent],
  template: `
    <header>
      <button
        type="button"
        class="btn btn-icon"
        [attr.aria-label]="'ui.button.retour' | translate"
        (click)="ref.close()"
      >
        <app-icon name="arrow_long_prev" />
      </button>
      <app-subnav [id]="ref.config.ariaLabelledBy" [hideBackArrow]="true" [navInfo]="data.title" />
    </header>
    <ul class="rows">
      @for (entry of data.entries; track entry) {
        <li>
          <button type="button" (click)="ref.close(entry.item)">
            <trad [key]="entry.text" />
            <app-icon class="i-s" name="chevron_next" />
          </button>
        </li>
      }
    </ul>
  `,
  styles: `
    header {
      display: flex;
      align-items: center;
      gap: 4px;
      margin-inline-start: -12px;
    }
    li {
      padding: 0;
    }
    li button {
      flex: 1;
      display: flex;
      align-items: center;
      justify-content: space-between;
      gap: 12px;
      min-height: 64px;
      padding: 12px 0;
      border: 0;
      background: none;
      text-align: start;
      cursor: pointer;
    }
    li button:hover trad {
      text-decoration: underline;
      text-underline-offset: 0.2em;
    }
    .i-s {
      color: var(--qeb-ink-3);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PickListDialogComponent {
  protected readonly data = inject<PickListData>(DIALOG_DATA);
  protected readonly ref = inject<DialogRef<object>>(DialogRef);
}
