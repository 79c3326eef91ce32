/*
 * Loads the full record of a scheduled payment from the id in its summary, then feeds two things
 * from it: the debited account and the destinations grouped by plan. The loads are chained through
 * signals, so another programme input starts the whole chain again.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { ProfilTextPipe } from '../../shared/dispositifs/profil-text.pipe';
import { IbanComponent } from '../../shared/individu/iban-change/iban.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ProfilOperations } from './profil-operations';
import { ProgrammeLinesComponent } from './programme-lines.component';
import { planGroups, type ProgrammeSummary } from './programmes';

/** A scheduled payment: its figures, the account that pays it, and where it goes. */
@Component({
  selector: 'app-versement-detail',
  imports: [IbanComponent, LoadedDirective, ProfilTextPipe, ProgrammeLinesComponent, SharedModule],
  templateUrl: './versement-detail.component.html',
  styleUrl: '../frame/section.scss',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VersementDetailComponent {
  private readonly provider = inject(ProfilOperations);

  readonly programme = input.required<ProgrammeSummary>();

  /**
   * Keeps just the value signal of the resource; it is undefined until the record arrives.
   */
  protected readonly vvp = rxResource({
    params: () => this.programme().idOperation,
    stream: ({ params: id }) => this.provider.getUniqueVVP(id),
  }).value;
  /**
   * Undefined params leave a resource idle, so the account isn't asked for before the payment is
   * there to supply its metier.
   */
  protected readonly iban = rxResource({
    params: () => this.vvp()?.metier,
    stream: ({ params: metier }) => this.provider.getCompteDebite(metier),
  });
  /**
   * An empty list stands in while the payment is loading, so the template can loop without a test.
   */
  protected readonly dispositifs = computed(() => {
    const vvp = this.vvp();
    return vvp ? planGroups(vvp) : [];
  });
}
