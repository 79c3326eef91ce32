import { DialogRef } from '@angular/cdk/dialog';
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { SsoDirective } from '../../directives/sso.directive';
import { SharedModule } from '../../shared.module';
import type { ActEntry } from './act-entries';

/** The inside of the act sheets: a question and what answers it. */
@Component({
  selector: 'app-act-list',
  imports: [NgTemplateOutlet, RouterLink, SharedModule, SsoDirective],
  template: `
    <header>
      <h2 [id]="ref.config.ariaLabelledBy"><trad [key]="question()" /></h2>
      <button
        type="button"
        class="btn btn-icon"
        [attr.aria-label]="'ui.button.close' | translate"
        (click)="ref.close()"
      >
        <app-icon name="close" />
      </button>
    </header>
    <ul>
      @for (entry of entries(); track entry.label) {
        <li [class.further]="entry.open">
          @if (entry.open) {
            <button type="button" class="act" (click)="openLink(); entry.open()">
              <ng-container [ngTemplateOutlet]="content" [ngTemplateOutletContext]="{ $implicit: entry }" />
              <app-icon class="i-s" name="chevron_next" />
            </button>
          } @else if (entry.ssoUrl) {
            <a class="act" href="#" appSso [ssoUrl]="entry.ssoUrl" from="agir" (click)="openLink()">
              <ng-container [ngTemplateOutlet]="content" [ngTemplateOutletContext]="{ $implicit: entry }" />
            </a>
          } @else {
            <a class="act" [routerLink]="entry.address" (click)="openLink()">
              <ng-container [ngTemplateOutlet]="content" [ngTemplateOutletContext]="{ $implicit: entry }" />
            </a>
          }
        </li>
      }
    </ul>

    <ng-template #content let-entry>
      <app-icon [name]="entry.icon" />
      <b><trad [key]="entry.label" /></b>
      @if (entry.detail) {
        <span><trad [key]="entry.detail" /></span>
      }
    </ng-template>
  `,
  styleUrl: './act-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActListComponent {
  protected readonly ref = inject<DialogRef>(DialogRef);

  readonly question = input.required<string>();
  readonly entries = input.required<ActEntry[]>();

  /** The sheet goes first: the focus is back on the act button before anything else opens. */
  protected openLink(): void {
    this.ref.close();
  }
}
