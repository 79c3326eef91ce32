import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { ModalFondData } from '../fonds/fiche-fond/modal-fond.component';
import { NoSpaceAndSpecCharPipe } from '../pipes/values.pipe';
import { SharedModule } from '../shared.module';
import { AllocationFormComponent } from './allocation-form.component';
import type { CompartmentAllocation } from './compartment-allocation';
import { LineTemplateDirective } from './line-template.directive';

/** The lines of a `CompartmentAllocation`, with the profile of its managed part. Needs the texts of "versement". */
@Component({
  selector: 'app-compartment-form',
  imports: [AllocationFormComponent, LineTemplateDirective, NoSpaceAndSpecCharPipe, SharedModule],
  template: `
    @let form = allocation();
    <app-allocation-form
      [allocation]="form.split"
      [typeDispositif]="typeDispositif()"
      [typeParcours]="typeParcours()"
    >
      @if (offersCurrent() && !form.isLone()) {
        <button
          type="button"
          class="btn"
          (click)="form.isApplied() ? form.isApplied.set(false) : form.appliquerRepartition()"
        >
          <trad [key]="form.isApplied() ? 'versement#placement.modifier' : 'versement#placement.appliquer'" />
        </button>
      }
      <ng-template [appLineOf]="form.split" let-line place="below">
        @if (!line.fond) {
          @let profiles = form.pilote()?.profilsDisponible ?? [];
          @if (!form.isApplied() && profiles.length > 1) {
            <div class="field">
              <label for="profil"><trad key="versement#placement.profil" /></label>
              <div class="box">
                <select id="profil" #profile (change)="form.profilDeRisque.set(profile.value)">
                  @for (choice of profiles; track choice) {
                    <option [value]="choice" [selected]="choice === form.profilDeRisque()">
                      {{ 'vuxo-core:vuxo#profilRisque.' + (choice | noSpaceAndSpecChar) | translate }}
                    </option>
                  }
                </select>
                <app-icon name="arrow_simple_down" />
              </div>
            </div>
          } @else if (form.profilDeRisque() | noSpaceAndSpecChar; as profil) {
            <p class="small quiet">
              <trad
                key="shared#allocation.profil"
                [interpolation]="{ profil: 'vuxo-core:vuxo#profilRisque.' + profil | translate }"
              />
            </p>
          }
        }
      </ng-template>
    </app-allocation-form>
  `,
  styles: ':host { display: block; } .field { max-width: 22rem; margin-top: var(--qeb-2); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompartmentFormComponent {
  readonly allocation = input.required<CompartmentAllocation>();
  readonly typeDispositif = input<string>();
  /** For the funds' sheets. */
  readonly typeParcours = input<ModalFondData['typeParcours']>();
  /** A button takes the allocation in force as it is. */
  readonly offersCurrent = input(false);
}
