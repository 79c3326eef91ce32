/*
 * Gives the steps one common layout: icon, heading and optional lead above the content that the
 * step projects. Once rendered, it moves the focus to the heading, so that keyboard and screen
 * reader users start at the new question after a change of step.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  input,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import type { Interpolation } from '@zuv/comp';
import { TitleDirective } from '../../shared/directives/title.directive';
import { TradComponent } from '../../shared/glossim/trad.component';
import { TranslatePipe } from '../../shared/glossim/translate.pipe';
import { IconComponent } from '../../shared/ui/icon/icon.component';

/** One question a page: its tile, its title, one sentence, and whatever answers it. */
@Component({
  selector: 'app-onboarding-question',
  imports: [IconComponent, TitleDirective, TradComponent, TranslatePipe],
  template: `
    <header>
      <span class="mark"><app-icon [name]="icon()" /></span>
      <h1 #title tabindex="-1"><span [appTitle]="question() | translate"></span></h1>
      @if (lead(); as lead) {
        <p class="quiet"><trad [key]="lead" [interpolation]="interpolation()" /></p>
      }
    </header>
    <ng-content />
  `,
  styleUrl: './question.component.css',
  // it also lays out what the steps put into it
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuestionComponent {
  private readonly title = viewChild.required<ElementRef<HTMLElement>>('title');

  readonly icon = input.required<string>();
  readonly question = input.required<string>();
  /**
   * Without a lead, or with an empty one, the paragraph is left out.
   */
  readonly lead = input<string>();
  /** Values of the lead. */
  readonly interpolation = input<Interpolation>();

  constructor() {
    // The required `title` query can't be read in the constructor, before the view exists.
    // `tabindex="-1"` lets code focus the heading without making it a tab stop.
    afterNextRender(() => this.title().nativeElement.focus({ preventScroll: true }));
  }
}
