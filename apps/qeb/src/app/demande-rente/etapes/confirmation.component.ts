import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TradComponent } from '../../shared/glossim/trad.component';
import { JourneyConfirmationComponent } from '../../shared/journey/journey-confirmation.component';
import type { RecapLine } from '../../shared/journey/recap-lines.component';

export interface DemandeEnregistree {
  referenceOp: string;
  answers: RecapLine[];
  /** Every document came with it. */
  isComplete: boolean;
}

@Component({
  selector: 'app-demande-rente-confirmation',
  imports: [JourneyConfirmationComponent, RouterLink, TradComponent],
  template: `
    @let demande = record();
    <app-confirmation
      heading="demande-rente#confirmation.titre"
      [text]="
        demande.isComplete ? 'demande-rente#confirmation.suite' : 'demande-rente#confirmation.sans_pieces'
      "
      [reference]="demande.referenceOp"
      [lines]="demande.answers"
    >
      @if (!demande.isComplete) {
        <a class="btn" routerLink="/upload" [queryParams]="{ reference: demande.referenceOp }">
          <trad key="demande-rente#confirmation.envoyer_pieces" />
        </a>
      }
    </app-confirmation>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConfirmationComponent {
  readonly record = input.required<DemandeEnregistree>();
}
