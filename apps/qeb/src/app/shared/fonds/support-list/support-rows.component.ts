import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '../../glossim/translate.pipe';
import { RiskBulletComponent } from '../risk-bullet/risk-bullet.component';
import type { Figure } from './support-figures';
import type { Support } from './support-filters';

/** A fund with its texts: pipes would write them again whenever something changes around it. */
export interface SupportRow {
  fond: Support;
  /** Its page; nothing for a fund of a past day. */
  address?: string;
  preview: string;
  /** Null when it is not known. */
  risk: string | null;
  /** What one part is worth; the table alone shows it. */
  value: string | null;
  /** Null where the scale of risks stands. */
  figures: (Figure | null)[];
}

/** Some rows of a long list. Angular and the browser pass over them together where nothing in them has changed. */
@Component({
  selector: 'tbody[app-support-rows], ul[app-support-rows]',
  imports: [NgTemplateOutlet, RiskBulletComponent, TranslatePipe],
  templateUrl: './support-rows.component.html',
  styleUrl: './support-rows.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SupportRowsComponent {
  readonly rows = input.required<readonly SupportRow[]>();
  /** Rows of the table, else of the list. */
  readonly isTable = input(false, { transform: booleanAttribute });

  readonly openPage = output<{ event: MouseEvent; fond: Support }>();
  readonly openSheet = output<Support>();
}
