/*
 * Draws a placeholder for a loading block: one span that screen readers meet as a progress bar,
 * labelled through the injected translator. The input picks between two looks, of which only
 * `dots` is styled here, so `spin` takes its look from styles that apply across the application.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';

/** Stands where a block is still loading. */
@Component({
  selector: 'ui-loading-spinner, zuv-ui-loading-spinner',
  template: `
    <span
      role="progressbar"
      [attr.aria-label]="glossim.translateKey('ui.label.loading')"
      [class]="name() === 'dots' ? 'dots' : 'spin'"
    ></span>
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      margin-top: 24px;
    }
    .dots {
      width: 48px;
      height: 8px;
      background: radial-gradient(circle closest-side, var(--qeb-accent-ink) 90%, transparent) 0 / 16px 8px;
      animation: fade 0.9s ease-in-out infinite alternate;
    }
    @keyframes fade {
      to {
        opacity: 0.3;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoadingSpinnerComponent {
  protected readonly glossim = inject(GLOSSIM_PROVIDER);
  /**
   * The template compares with 'dots' alone, so a further name added to this type would get the
   * class `spin`.
   */
  readonly name = input<'crescent' | 'dots'>('crescent');
}
