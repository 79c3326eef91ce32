import { ChangeDetectionStrategy, Component, inject, input, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { ContratPer } from '@zuv/models';
import { FieldComponent } from '../../shared/forms/field.component';
import { SharedModule } from '../../shared/shared.module';
import { DEMANDERENTE_PROVIDER } from '../demande-rente.provider';

/** Picks the contract of the request. A single one is picked already. */
@Component({
  selector: 'app-demande-rente-multi-per',
  imports: [FieldComponent, ReactiveFormsModule, SharedModule],
  template: `
    <app-field label="demande-rente#contrat">
      <select [formControl]="control">
        <option value="" disabled>{{ 'demande-rente#choisir' | translate }}</option>
        @for (contrat of contratsPer(); track contrat.idContrat) {
          <optgroup [label]="contrat.nomContrat">
            <option [value]="contrat.idContrat">
              {{ contrat.nomEntreprise }} ({{ contrat.numeroContrat }})
            </option>
          </optgroup>
        }
      </select>
      <app-icon name="arrow_simple_down" />
    </app-field>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MultiPerComponent implements OnInit {
  private readonly rente = inject(DEMANDERENTE_PROVIDER);

  readonly contratsPer = input.required<readonly ContratPer[]>();

  protected readonly control = new FormControl(this.rente.idSelectedContrat ?? '', { nonNullable: true });

  constructor() {
    this.control.valueChanges.pipe(takeUntilDestroyed()).subscribe(id => this.rente.selectContrat(id));
  }

  ngOnInit(): void {
    const [first, second] = this.contratsPer();
    if (first && !second) this.control.setValue(first.idContrat);
  }
}
