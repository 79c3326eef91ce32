import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, type TemplateRef } from '@angular/core';
import { SharedModule } from '../shared/shared.module';
import { SubnavComponent } from '../shared/subnav/subnav.component';
import { type Load, LoadedDirective } from '../shared/ui/loaded/loaded.directive';
import type { RequestDay } from './by-request-day';

/** The page of both lists: a back bar, then a card for each operation under the day it was asked for. */
@Component({
  selector: 'app-operation-en-cours',
  imports: [LoadedDirective, NgTemplateOutlet, SharedModule, SubnavComponent],
  template: `
    <glossim ns="journal" [templateRef]="page" />
    <ng-template #page>
      <main class="page view stack">
        <app-subnav [navInfo]="{ text: { key: heading() }, backLink: '/journal' }" />
        <ng-container *appLoaded="days(); let days; empty: empty(); height: 280">
          @for (day of days; track day.dateDemande) {
            <section class="stack">
              <h2>{{ (day.dateDemande | format: 'date' : 'fullDate') ?? '-' }}</h2>
              @for (one of day.operations; track $index) {
                <article class="card stack">
                  <ng-container *ngTemplateOutlet="card(); context: { $implicit: one }" />
                </article>
              }
            </section>
          }
        </ng-container>
      </main>
    </ng-template>
  `,
  styles: `
    h2 {
      margin-top: var(--qeb-2);
      color: var(--qeb-ink-2);
      font: var(--mat-sys-title-small);
    }
    h2::first-letter {
      text-transform: uppercase;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OperationEnCoursComponent<T> {
  /** Keys of the title, and of what an empty list says. */
  readonly heading = input.required<string>();
  readonly empty = input.required<string>();
  readonly days = input.required<Load<RequestDay<T>[]>>();
  readonly card = input.required<TemplateRef<{ $implicit: T }>>();
}
