import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource, takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { map } from 'rxjs';
import { FieldComponent } from '../../shared/forms/field.component';
import { Journey } from '../../shared/journey/journey';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { DEMANDERENTE_PROVIDER } from '../demande-rente.provider';
import { OuiNonComponent } from '../oui-non.component';
import { periodiciteText, sortPeriodicites } from './periodicites';
import { RenteViagereNoticeComponent } from './rente-viagere-notice.component';

/** Reversion, how often the annuity is paid, and a comment. */
@Component({
  selector: 'app-choix-rente-standard',
  imports: [
    FieldComponent,
    LoadedDirective,
    OuiNonComponent,
    ReactiveFormsModule,
    RenteViagereNoticeComponent,
    SharedModule,
    StepComponent,
  ],
  template: `
    <app-step question="demande-rente#choix.question" [formGroup]="choixRenteForm" (next)="journey.next()">
      <section *appLoaded="periodicites; let periodicites; height: 420" class="card spaced">
        @let flagReversion = rente.bodyParam().flagReversion;
        <app-oui-non
          question="demande-rente#choix.reversion"
          [value]="flagReversion"
          (answer)="rente.updateChoixRente({ flagReversion: $event })"
        >
          @if (flagReversion) {
            <app-rente-viagere-reversible-notice />
          }
          <p class="small quiet"><trad key="demande-rente#choix.sans_reversion" /></p>
        </app-oui-non>
        <app-field
          label="demande-rente#choix.periodicite"
          [errors]="{ required: 'demande-rente#choix.periodicite_manquante' }"
        >
          <select formControlName="periodicite">
            <option value="" disabled>{{ 'demande-rente#choisir' | translate }}</option>
            @for (periodicite of periodicites; track periodicite.nom) {
              <option [value]="periodicite.nom">{{ textOf(periodicite) }}</option>
            }
          </select>
          <app-icon name="arrow_simple_down" />
        </app-field>
        <app-field label="demande-rente#choix.commentaire">
          <textarea formControlName="commentaire" rows="3"></textarea>
        </app-field>
      </section>
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StandardComponent {
  protected readonly journey = inject(Journey);
  protected readonly rente = inject(DEMANDERENTE_PROVIDER);

  protected readonly textOf = periodiciteText();
  protected readonly periodicites = rxResource({
    stream: () => this.rente.getLovPeriodicite().pipe(map(sortPeriodicites)),
  });
  protected readonly choixRenteForm = inject(NonNullableFormBuilder).group({
    periodicite: [this.rente.bodyParam().periodicite, Validators.required],
    commentaire: this.rente.bodyParam().commentaire,
  });

  constructor() {
    this.choixRenteForm.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe(answers => this.rente.updateChoixRente(answers));
  }
}
