import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { VersementEnregistre } from '@zuv/models';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { FailureNoteComponent } from '../forms/failure-note.component';
import { submission } from '../forms/submission';
import { TranslatePipe } from '../glossim/translate.pipe';
import { SharedModule } from '../shared.module';

/** The form that a cheque is sent with. Needs the texts of "versement". */
@Component({
  selector: 'app-bordereau-cheque',
  imports: [FailureNoteComponent, SharedModule],
  template: `
    <p class="note">
      <app-icon name="info" />
      <trad key="versement#cheque.consigne" />
    </p>
    <button type="button" class="btn" [attr.aria-busy]="download.pending()" (click)="downloadDocument()">
      <trad key="versement#cheque.telecharger" />
      @if (download.pending()) {
        <i class="spin"></i>
      } @else {
        <app-icon class="i-s" name="download" />
      }
    </button>
    <app-failure-note [text]="download.failure() ? 'versement#cheque.echec' : ''" />
  `,
  styles: ':host { display: grid; gap: var(--qeb-3); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BordereauChequeComponent {
  private readonly versement = inject(VERSEMENT_PROVIDER);
  private readonly texts = inject(TranslatePipe);

  /** With its service request, or else with its contract and reference. */
  readonly operation = input.required<VersementEnregistre>();

  protected readonly download = submission();

  protected downloadDocument(): void {
    const fileName = `${this.texts.transform('versement#cheque.fichier')}.pdf`;
    this.download.send(() => this.versement.getBordereauChq(this.operation(), fileName));
  }
}
