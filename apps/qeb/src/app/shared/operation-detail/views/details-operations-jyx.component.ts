import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { OperationMigree, OperationPer } from '@zuv/models';
import { SharedModule } from '../../shared.module';
import { BordereauContratComponent } from '../bordereau-contrat.component';
import { factsOfMigree } from './facts';
import { FactsComponent } from './facts.component';

/** A payment or a switch of a retirement contract, from before it was taken over. */
@Component({
  selector: 'app-details-operations-jyx',
  imports: [BordereauContratComponent, FactsComponent, SharedModule],
  template: `
    <div class="stack">
      @if (operation().versement?.montantVersementNet; as net) {
        <p class="figure">
          <span class="lead"><trad key="journal#ui.page.journal.op.mtnet" /></span>
          <span class="amt-xl" appPrice [price]="net"></span>
        </p>
      }
      <app-facts [facts]="facts()" />
      @if (cheque(); as cheque) {
        <app-bordereau-cheque [versement]="cheque" />
      }
    </div>
    @for (liste of listes(); track $index) {
      <section class="stack">
        <h2><trad [key]="liste.title" /></h2>
        <dl class="recap lines">
          @for (support of liste.supports; track $index) {
            @let montant = (liste.isNet && support.montantNetSupport) || support.montantSupport;
            <div>
              <dt>{{ support.nomSupport }}</dt>
              <dd class="num">
                @if (montant) {
                  {{ montant | format: 'amount' }}&nbsp;€
                } @else if (!liste.isNet && support.nbPartsSupport) {
                  <trad
                    key="journal#ui.page.journal.op.x_parts"
                    [interpolation]="{ parts: support.nbPartsSupport | format: 'nb_parts' }"
                  />
                } @else if (support.pourcentageSupport) {
                  {{ support.pourcentageSupport | format: 'amount' }}&nbsp;%
                }
              </dd>
            </div>
          }
        </dl>
      </section>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailsOperationsJyxComponent {
  readonly operation = input.required<OperationPer>();
  /** Its row in the journal. */
  readonly op = input<OperationMigree>();

  protected readonly facts = computed(() => factsOfMigree(this.operation()));

  protected readonly cheque = computed(() => {
    const { versement } = this.operation();
    const isAwaited = versement?.codeModePaiement === 'CHQ' && versement.codeStatutDemande !== 'CPTA';
    return isAwaited && ['PDF', 'ALL'].includes(this.op()?.codeDetailOperation ?? '') ? this.op() : undefined;
  });

  protected readonly listes = computed(() => {
    const { supports, supportsSource, supportsCible } = this.operation();
    return [
      { title: 'journal#ui.page.journal.op.cibles', supports, isNet: true },
      { title: 'journal#ui.page.journal.op.sources', supports: supportsSource, isNet: false },
      { title: 'journal#ui.page.journal.op.cibles', supports: supportsCible, isNet: false },
    ].filter(liste => liste.supports?.length);
  });
}
