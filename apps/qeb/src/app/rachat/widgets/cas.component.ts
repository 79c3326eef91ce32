import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SharedModule } from '../../shared/shared.module';
import { RACHAT_PROVIDER } from '../rachat.provider';

/** The case of an early release, with the day of its event. */
@Component({
  selector: 'app-cas',
  imports: [SharedModule],
  template: `
    @if (rachat.rachatAccueilForm(); as form) {
      @let motif = rachat.sousMotifChoisi();
      <trad
        key="rachat#resume.cas"
        [interpolation]="{
          cas:
            motif?.codeSousMotif
            | codeText: 'vuxo-core:base-juridique#casdeblocage.name.' : motif?.nomSousMotif,
          date: form.dateMotif | format: 'date',
        }"
      />
    }
  `,
  host: { class: 'small quiet' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CasComponent {
  protected readonly rachat = inject(RACHAT_PROVIDER);
}
