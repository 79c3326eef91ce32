import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { hasRoute } from '../../shared/frame/navbar/routes';
import { TradComponent } from '../../shared/glossim/trad.component';
import { ConfirmationComponent as ConfirmationScreen } from '../../shared/journey/confirmation.component';
import type { RecapLine } from '../../shared/journey/recap.component';

export interface DemandeEnregistree {
  referenceOp: string;
  answers: RecapLine[];
  hasFiles: boolean;
}

@Component({
  selector: 'app-demande-rente-confirmation',
  imports: [ConfirmationScreen, RouterLink, TradComponent],
  template: `
    @let demande = record();
    <app-confirmation
      heading="demande-rente#confirmation.titre"
      [text]="
        demande.hasFiles ? 'demande-rente#confirmation.suite' : 'demande-rente#confirmation.sans_pieces'
      "
      [reference]="demande.referenceOp"
      [lines]="demande.answers"
    >
      @if (!demande.hasFiles && hasUpload) {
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

  protected readonly hasUpload = hasRoute(inject(Router).config, '/upload');
}
