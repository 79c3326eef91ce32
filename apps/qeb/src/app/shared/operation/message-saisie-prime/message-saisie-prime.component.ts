import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import type { Operation, PositionDispositif } from '@zuv/models';
import { ProfilTextPipe } from '../../dispositifs/profil-text.pipe';
import { TranslatePipe } from '../../glossim/translate.pipe';
import { SharedModule } from '../../shared.module';
import { defaultOptionsText, isPPV } from './default-options';

type Plans = readonly PositionDispositif[] | null | undefined;

/** Says what becomes of a bonus without an answer. Nothing shows before the plans have come. */
@Component({
  selector: 'app-message-saisie-prime',
  imports: [SharedModule],
  template: `
    <glossim ns="prime,vuxo-core:vuxo" [templateRef]="content" />
    <ng-template #content>
      @if (dispoText(); as text) {
        <div [class.framed]="showTitle()">
          @if (showTitle()) {
            @let deadline = operation().operationCollective?.dateLimiteRetourBO;
            <h3>
              <trad
                key="prime#prime.details.date_choice"
                [interpolation]="{ dateLimiteRetourBO: deadline | format: 'date' : 'shortDate' }"
              />
            </h3>
          }
          <p>{{ text }}</p>
          <p>
            <trad [key]="isPPV() ? 'prime#prime.iwish.collected_info2' : 'prime#prime.dispo.bloque'" />
          </p>
        </div>
      }
    </ng-template>
  `,
  styles: `
    div {
      display: grid;
      gap: 8px;
    }
    .framed {
      padding: 16px;
      border-radius: var(--qeb-radius-m);
      background: var(--qeb-fill);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MessageSaisiePrimeComponent {
  private readonly translate = inject(TranslatePipe);
  private readonly profils = inject(ProfilTextPipe);

  readonly operation = input.required<Operation>();
  /** The `idOpeInd` of `operation`. */
  readonly idOperation = input<string>();
  /** In a frame, under its deadline. */
  readonly showTitle = input(false);
  /** Of the operation's company. A missing list leaves the summary as it was. */
  readonly dispositifs = input<Plans>();

  private readonly plans = linkedSignal<Plans, Plans>({
    source: this.dispositifs,
    computation: (plans, previous) => plans ?? previous?.value,
  });
  protected readonly isPPV = computed(() => isPPV(this.operation()));
  protected readonly dispoText = computed(() => {
    const plans = this.plans();
    return (
      plans &&
      defaultOptionsText(
        this.operation(),
        plans,
        (...text) => this.translate.transform(...text),
        code => this.profils.transform(code),
      )
    );
  });
}
