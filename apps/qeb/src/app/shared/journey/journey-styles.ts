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

/** Adds `journeys.css` to the document, once. A step does it; so does a widget that also shows outside journeys. */
export function useJourneyStyles(): void {
  usePageStyles();
  useSheet(JourneyStylesComponent);
}
