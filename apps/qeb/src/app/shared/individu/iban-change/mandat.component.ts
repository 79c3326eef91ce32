import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { type Iban, IbanFlux, StatutCoord } from '@zuv/models';
import { map, of } from 'rxjs';
import { accountOf, type MandatView } from '../../../core/individu/iban-change/comptes';
import { PROFIL_PROVIDER } from '../../../core/individu/profil/profil.provider';
import { SharedModule } from '../../shared.module';
import { LoadedDirective } from '../../ui/loaded/loaded.directive';
import { IbanComponent } from './iban.component';

/** A signed mandate. The saver can revoke his own; a contract's is only read. */
@Component({
  selector: 'app-mandat',
  imports: [IbanComponent, LoadedDirective, SharedModule],
  template: `
    <dl class="recap">
      <div>
        <dt><trad key="profil#banque.compte_PREL" /></dt>
        <dd><app-iban [ibanDto]="mandat()" /></dd>
      </div>
      <div>
        <dt><trad key="profil#banque.mandat.rum" /></dt>
        <dd>{{ mandat()?.rum || '-' }}</dd>
      </div>
      <div>
        <dt><trad key="profil#banque.mandat.ics" /></dt>
        <dd class="num">{{ mandat()?.ics || '-' }}</dd>
      </div>
      <div>
        <dt><trad key="profil#banque.mandat.date" /></dt>
        <dd>{{ (mandat()?.dtSignature | format: 'date') ?? '-' }}</dd>
      </div>
      @if (mandat()?.statut; as statut) {
        <div>
          <dt><trad key="profil#banque.mandat.statut" /></dt>
          <dd>{{ statut }}</dd>
        </div>
      }
    </dl>
    @if (displayAvertiss()) {
      <p class="note note-warning" role="alert">
        <app-icon name="danger" />
        <trad key="profil#banque.mandat.versements_programmes" />
      </p>
    }
    <ng-content />
    <ng-container *appLoaded="pcoRib; let idPco; height: 48">
      @if (idPco) {
        <button
          #perm="cloneurPerm"
          type="button"
          class="btn btn-wide"
          [appCloneurPerm]="['mandat.annuler']"
          [disabled]="perm.unAuthorized() || displayAvertiss()"
          [attr.aria-busy]="pending()"
          (click)="cancelMandat.emit(idPco)"
        >
          <trad key="profil#banque.mandat.revoquer" />
          @if (pending()) {
            <i class="spin"></i>
          } @else {
            <app-icon class="i-s" name="arrow_simple_next" />
          }
        </button>
      }
    </ng-container>
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MandatComponent {
  private readonly profil = inject(PROFIL_PROVIDER);

  readonly ibanDto = input<Iban[]>([]);
  readonly mandatPer = input<MandatView>();
  /** A revocation was refused because of scheduled payments. */
  readonly displayAvertiss = input(false);
  readonly pending = input(false);
  /** With the identifier of the mandate's confirmation, not the mandate's own. */
  readonly cancelMandat = output<string>();

  protected readonly mandat = computed((): MandatView | undefined => {
    const account = accountOf({ ibanDto: this.ibanDto() }, IbanFlux.PREL);
    return (
      this.mandatPer() ?? (account && { iban: account.iban, codeBic: account.codeBic, ...account.mandatDto })
    );
  });
  protected readonly pcoRib = rxResource({
    params: () => !!this.mandatPer(),
    stream: ({ params: isOfContract }) =>
      (isOfContract ? of([]) : this.profil.getPco()).pipe(
        map(all => all.find(({ statut }) => statut === StatutCoord.INTEG)?.id ?? ''),
      ),
  });
}
