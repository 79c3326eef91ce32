/*
 * Draws one captioned figure with an optional link below it. The host has `display: contents`, so
 * its paragraphs and link are laid out directly by the parent's grid or flex box.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { SharedModule } from '../../shared/shared.module';

/** One figure of the year. */
@Component({
  selector: 'app-cartes-contributions',
  imports: [RouterLink, SharedModule],
  template: `
    <p class="quiet small">
      <app-icon class="i-s" [name]="imageLink()" />
      <trad [key]="text()" />
    </p>
    @if (isModeAbondementEntCalc()) {
      <p><trad key="dashboard#dashboard.abondement.calcul_entreprise" /></p>
    } @else {
      <p class="amt-l" appPrice [price]="montant()"></p>
    }
    @if (redirectLink(); as link) {
      <a class="go" [routerLink]="link">
        <trad [key]="redirectText() ?? ''" />
        <app-icon class="i-s" name="arrow_simple_next" />
      </a>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .go {
      justify-self: start;
    }
    .small {
      display: flex;
      align-items: flex-start;
      gap: 6px;
    }
    .amt-l {
      font-size: 1.375rem;
    }
    @media (min-width: 960px) {
      .amt-l {
        font-size: 1.75rem;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartesContributionsComponent {
  /** Name of the icon. */
  readonly imageLink = input.required<string>();
  /**
   * Ignored when `isModeAbondementEntCalc` is set, as the sentence then takes the place of the
   * price.
   */
  readonly montant = input<number | null>();
  /** Key of the caption. */
  readonly text = input.required<string>();
  /** The company works the figure out itself: a sentence stands in its place. */
  readonly isModeAbondementEntCalc = input(false);
  /**
   * Key of the link's caption; it has no effect without `redirectLink`.
   */
  readonly redirectText = input<string>();
  /**
   * Route of the link. When it is missing or empty the whole link is left out, so set both inputs
   * together.
   */
  readonly redirectLink = input<string>();
}
