import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import type { Individu } from '@zuv/models';
import type { DroitsRente } from '../../core/individu/individu.model';
import { planLook } from '../../shared/dispositifs/plan-look';
import { SharedModule } from '../../shared/shared.module';
import type { CarteDashboard } from './cartes-dashboard';

/** The card of a plan, or of the pension rights that a company grants. */
@Component({
  selector: 'app-cartes',
  imports: [RouterLink, SharedModule],
  templateUrl: './cartes.component.html',
  styleUrl: './cartes.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartesComponent {
  readonly carte = input<CarteDashboard>();
  readonly droitRenteCarte = input<DroitsRente['droitsRenteAffiliation'][number]>();
  readonly individu = input.required<Individu>();
  /** The pension rights lead to the request for an annuity. */
  readonly canAskRente = input(false);

  protected readonly look = computed(() => planLook(this.carte()?.codeRegroupement ?? 'ER'));
  /** Named in place of the kind of plan where it isn't the company that the saver works for. */
  protected readonly otherCompany = computed(() => {
    const company = this.carte()?.nomEntreprise;
    return company === this.individu().nomEntreprise ? '' : company;
  });
}
