import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { PositionFonds } from '@zuv/models';
import { getTotalFrais, isFraisDeGestion } from '../../../core/operation/operation-facts';
import type { OperationAffichee } from '../../../core/operation/operation.model';
import { OPERATIONS_PROVIDER } from '../../../core/operation/operations/operations.provider';
import { SharedModule } from '../../shared.module';
import { type Display, isTwoSided, listInvestissements, sumCibles, sumSources } from './breakdown';
import { goesOut, isPrelevementSocial } from './payments';
import { PaymentsComponent } from './payments.component';
import { PlanShareComponent } from './plan-share.component';

/** Where the money of an operation came from and where it went: its thresholds, its plans and payments, its fees. */
@Component({
  selector: 'app-operation-instructions',
  imports: [PaymentsComponent, PlanShareComponent, SharedModule],
  templateUrl: './operation-instructions.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OperationInstructionsComponent {
  protected readonly isIndividuAssu = !!inject(OPERATIONS_PROVIDER).individu?.estIndividuPER;

  readonly oi = input.required<OperationAffichee>();
  readonly display = input<Display>('parts');
  /** "NOTAIRE" when a withdrawal goes to a notary. */
  readonly modeReglement = input<string | null>();
  /** The fund whose price the first line waits for. */
  readonly fond = input<PositionFonds | null>();

  protected readonly seuils = computed(() =>
    (this.oi().instructions ?? []).filter(({ sensDeclenchement }) => sensDeclenchement),
  );

  protected readonly sections = computed(() => {
    const [oi, display] = [this.oi(), this.display()];
    const sections = isTwoSided(oi)
      ? [
          { title: 'sources', plans: oi.casDeGestion === 'GAG_CASH' ? [] : sumSources(oi, display) },
          { title: 'cibles', plans: oi.casDeGestion === 'PER_CASH' ? [] : sumCibles(oi, display) },
        ]
      : [{ title: titleOf(oi), plans: listInvestissements(oi, display) }];
    return sections.filter(({ plans }) => plans.length);
  });

  /** The sections follow the money: a payment that came in stands before the funds. */
  protected readonly paymentsFirst = computed(
    () => !isTwoSided(this.oi()) && !goesOut(this.oi().reglements?.[0]?.type),
  );

  protected readonly fraisReel = computed(() =>
    (this.oi().frais ?? []).filter(frais => frais.montantTTC > 0 && !isPrelevementSocial(frais)),
  );
  protected readonly prelevementsSociaux = computed(() =>
    getTotalFrais(this.oi().frais?.filter(isPrelevementSocial)),
  );
}

function titleOf(oi: OperationAffichee): string {
  if (isFraisDeGestion(oi) && oi.codeLibelleComm !== 'SOUSCOTIS_REGUL') return 'sources_frais';
  return oi.type?.startsWith('RACH') ? 'sources' : 'cibles';
}
