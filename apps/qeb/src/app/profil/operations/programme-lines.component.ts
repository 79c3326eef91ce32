/*
 * Shows the figures of one scheduled operation, payment or withdrawal, taken from a single summary
 * input. Two computed values narrow that union by its type, so the template gets fields of one
 * kind just where they exist.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TypeOpProgramme } from '../../core/operation/operation.model';
import { labelTradMoisAnnee } from '../../core/utils/duration-label';
import { SharedModule } from '../../shared/shared.module';
import type { ProgrammeSummary } from './programmes';

/** A scheduled operation's title and figures. Further lines go inside. */
@Component({
  selector: 'app-programme-lines',
  imports: [SharedModule],
  templateUrl: './programme-lines.component.html',
  styleUrl: '../frame/section.scss',
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProgrammeLinesComponent {
  readonly programme = input.required<ProgrammeSummary>();
  /** With all that is known of a withdrawal. */
  readonly isDetail = input(false);

  protected readonly durationOf = labelTradMoisAnnee;
  /**
   * For a payment this is undefined, so one test in the template both hides the withdrawal's lines
   * and gives typed access to fields such as finEstimee.
   */
  protected readonly retrait = computed(() => {
    const programme = this.programme();
    return programme.type === TypeOpProgramme.RETRAIT ? programme : undefined;
  });
  protected readonly numeroContrat = computed(() => {
    const programme = this.programme();
    return programme.type === TypeOpProgramme.VERSEMENT ? programme.numeroContrat : undefined;
  });
}
