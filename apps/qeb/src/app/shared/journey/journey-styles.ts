import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';
import { usePageStyles, useSheet } from '../ui/page-styles/page-styles';

@Component({
  selector: 'app-journey-styles',
  template: '',
  styleUrl: './journeys.css',
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JourneyStylesComponent {}

/** Adds `journeys.css` too, for all but the first pages: see `usePageStyles`. */
export function useJourneyStyles(): void {
  usePageStyles();
  useSheet(JourneyStylesComponent);
}
