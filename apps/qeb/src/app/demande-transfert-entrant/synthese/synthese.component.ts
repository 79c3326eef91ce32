import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { CodeTextPipe } from '../../shared/glossim/code-text.pipe';
import { JourneyConfirmationComponent } from '../../shared/journey/journey-confirmation.component';
import { FormatPipe } from '../../shared/pipes/format.pipe';
import { DEMANDETRANSFERTENTRANT_PROVIDER } from '../demande-transfert-entrant.provider';

/** The request as the back end has recorded it. */
@Component({
  selector: 'app-demande-transfert-synthese',
  imports: [CodeTextPipe, FormatPipe, JourneyConfirmationComponent],
  template: `
    @if (demande; as demande) {
      <app-confirmation
        heading="demande-transfert-entrant#synthese.titre"
        text="demande-transfert-entrant#synthese.texte"
        [reference]="demande.referenceDS"
        [lines]="[
          {
            label: 'demande-transfert-entrant#synthese.type',
            value: demande.type | codeText: 'demande-transfert-entrant#request.type.',
          },
          { label: 'demande-transfert-entrant#synthese.date', value: demande.dateUpload | format: 'date' },
        ]"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SyntheseComponent {
  protected readonly demande = inject(DEMANDETRANSFERTENTRANT_PROVIDER).demande();
}
