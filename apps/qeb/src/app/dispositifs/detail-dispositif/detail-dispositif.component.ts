import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { DISPOSITIFS_PROVIDER } from '../../core/providers/dispositifs/dispositifs.provider';
import { SubnavComponent } from '../../shared/subnav/subnav.component';

/** One plan: what it is worth, and what it is made of. */
@Component({
  selector: 'app-detail-dispositif',
  imports: [SubnavComponent],
  template: `
    @if (carte(); as carte) {
      <app-subnav
        class="page"
        [navInfo]="{
          text: { key: carte.libelleCarte },
          backLink: '/dashboard',
        }"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailDispositifComponent {
  private readonly codeDispositifMetier = inject(ActivatedRoute).snapshot.params['id'] as string;

  protected readonly carte = toSignal(
    inject(DISPOSITIFS_PROVIDER).getCarteDispositif(this.codeDispositifMetier),
  );
}
