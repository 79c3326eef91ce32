/*
 * Draws each group as a native `<details>`, so the browser does the opening and closing and no
 * open state is held here. A group's title is reduced to plain text, while its bodies are bound as
 * HTML through the sanitizing pipe. Clicks in a body are described by its group, not by the single
 * alert.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { textOfHtml } from '@zuv/utils';
import type { TagClick } from '../../../core/atinternet/tag.model';
import { TagDirective } from '../../directives/tag.directive';
import { BypassSanitizeHtmlPipe } from '../../pipes/html.pipe';
import { FunctionPipe } from '../../pipes/values.pipe';
import { SharedModule } from '../../shared.module';
import type { AlerteGroup } from './alerte-groups';

/**
 * Shared by all instances, so that each gets a `name` of its own: the first is `alertes-1`, the
 * next `alertes-2`. With a common name, opening a group in one block would close a group in
 * another.
 */
let accordions = 0;

/** One block of alert groups, all closed at first. */
@Component({
  selector: 'app-alerte-accordion',
  imports: [BypassSanitizeHtmlPipe, FunctionPipe, SharedModule, TagDirective],
  template: `
    @for (group of groups(); track group.type) {
      <details class="alert" [class]="'is-' + group.type" [attr.name]="isMulti() ? null : name">
        <summary>
          @if (group.icon) {
            <app-icon [name]="group.icon" />
          }
          <b>{{ group.title | funct: textOfHtml }}</b>
          @if (group.alertsBodies.length > 1) {
            <span class="count">{{ group.alertsBodies.length }}</span>
          }
          <span class="toggle">
            <trad key="ui.button.voir" />
            <app-icon class="i-s" name="arrow_simple_down" />
          </span>
          <span class="toggle small-btn">
            <trad key="ui.button.close" />
            <app-icon class="i-s" name="arrow_simple_up" />
          </span>
        </summary>
        @for (alert of group.alertsBodies; track alert) {
          @if (alert.display) {
            <div
              class="body"
              appAtTag
              [clickData]="clickOf(group)"
              [innerHTML]="alert.content | sanitizeHtml"
            ></div>
          }
        }
      </details>
    }
  `,
  styleUrl: './trafic-info.component.scss',
  host: { class: 'alerts' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlerteAccordionComponent {
  /**
   * A template reaches only members of its class, so the imported function is held here for the
   * `funct` pipe.
   */
  protected readonly textOfHtml = textOfHtml;
  /**
   * Each `type` should occur once, as the loop tracks the groups by it.
   */
  readonly groups = input.required<AlerteGroup[]>();
  /** Several groups may be open at once. */
  readonly isMulti = input(false);

  /** `name` of the `<details>` elements: the browser keeps only one of a name open. */
  protected readonly name = `alertes-${++accordions}`;

  /**
   * A group "Travaux" of type "info" gives the name "Travaux" and the second chapter "info".
   */
  protected clickOf({ title, type }: AlerteGroup): Omit<TagClick, 'elem'> {
    return { name: title, chapter1: 'alertes', chapter2: type, level2: '1', type: 'action' };
  }
}
