import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { DISPOSITIFS_PROVIDER } from '../../core/dispositifs/dispositifs.provider';
import { originesOf } from '../../core/dispositifs/origines';
import { OriginesComponent } from '../../shared/dispositifs/plan-pages/origines/origines.component';
import { OrigineCarteComponent } from './origine-carte.component';
import { CONTRACT_RULES } from './origin-rules';

/** Where the money of a contract comes from, each origin with its compartments. */
@Component({
  selector: 'app-consultation-origine',
  imports: [OrigineCarteComponent, OriginesComponent],
  template: `
    @if (carte(); as carte) {
      <app-origines #page [carte]="carte" [slides]="origines()">
        <ng-template let-origine>
          <qeb-origine-carte
            [origine]="origine"
            [codeDispositifMetier]="codeDispositifMetier"
            [displayPmv]="page.displayPmv()"
          />
        </ng-template>
      </app-origines>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsultationOrigineComponent {
  protected readonly codeDispositifMetier = inject(ActivatedRoute).parent?.snapshot.params['id'] as string;
  protected readonly carte = toSignal(
    inject(DISPOSITIFS_PROVIDER).getCarteDispositif(this.codeDispositifMetier),
  );
  protected readonly origines = computed(() => originesOf(this.carte()!.listeDispositifsDto, CONTRACT_RULES));
}
