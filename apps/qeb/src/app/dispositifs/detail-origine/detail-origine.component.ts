import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { DISPOSITIFS_PROVIDER } from '../../core/providers/dispositifs/dispositifs.provider';
import { SubnavComponent } from '../../shared/subnav/subnav.component';

/** Where the money of a plan comes from. */
@Component({
  selector: 'app-detail-origine',
  imports: [SubnavComponent],
  template: `
    @if (carte(); as carte) {
      <app-subnav
        class="page"
        [navInfo]="{
          text: { key: carte.libelleCarte },
          backLink: '/dispositif/' + carte.codeDispositifMetier,
        }"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailOrigineComponent {
  private readonly codeDispositifMetier = inject(ActivatedRoute).parent?.snapshot.params['id'] as string;

  protected readonly carte = toSignal(
    inject(DISPOSITIFS_PROVIDER).getCarteDispositif(this.codeDispositifMetier),
  );
}
