import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { GlossimComponent } from '../glossim/glossim.component';
import { TradComponent } from '../glossim/trad.component';
import { RecapLinesComponent } from '../journey/recap-lines.component';
import { FormatPipe } from '../pipes/format.pipe';
import type { ChangeSummary } from './securisation-dialog.model';

/** Repeats what the saver confirms, exactly as he entered it. */
@Component({
  selector: 'app-change-summary',
  imports: [FormatPipe, GlossimComponent, RecapLinesComponent, TradComponent],
  template: `
    @if (change().etatCivilData || change().ofacData || change().adressPostalFormValue?.addressParams) {
      <section>
        <h2><trad key="ui.component.securisation.summary" /></h2>
        @if (change().etatCivilData?.etatCivilParams; as identity) {
          <p>{{ identity.civilite }}</p>
          <p>{{ identity.prenom }} {{ identity.nom }}</p>
        }
        @if (change().ofacData?.donneesFiscalesParams; as birth) {
          <glossim ns="vuxo-core:country" [templateRef]="countries" />
          <ng-template #countries>
            <p>{{ birth.dateNaissance | format: 'date' : 'shortDate' }}</p>
            <p>
              {{ birth.villeNaissance }} -
              <trad [key]="'vuxo-core:country#code.' + birth.codePaysNaissance" />
            </p>
            <p><trad [key]="'vuxo-core:country#code.' + birth.nationalite" /></p>
          </ng-template>
        }
        @if (change().adressPostalFormValue?.addressParams; as address) {
          @for (line of linesOf(address); track $index) {
            <p>{{ line }}</p>
          }
        }
      </section>
    }
    @if (change().lines; as lines) {
      <section class="operation"><app-recap [lines]="lines" /></section>
    }
    @if (change().dataIban; as account) {
      <section>
        <h2><trad key="ui.component.securisation.summary_iban" /></h2>
        <dl>
          <dt><trad key="ui.label.iban" /></dt>
          <dd>{{ account.iban }}</dd>
          <dt><trad key="ui.label.bic" /></dt>
          <dd>{{ account.bic }}</dd>
        </dl>
      </section>
    }
  `,
  styles: `
    section {
      margin-bottom: 24px;
      padding: 16px;
      border-radius: var(--qeb-radius-m);
      background: var(--qeb-fill);
      overflow-wrap: anywhere;
    }
    .operation {
      padding-block: 4px;
      overflow-wrap: break-word;
    }
    h2 {
      margin-bottom: 8px;
      font: var(--mat-sys-title-small);
    }
    dl {
      display: grid;
      grid-template-columns: auto 1fr;
      gap: 0 20px;
      font: var(--mat-sys-body-medium);
    }
    dt {
      color: var(--qeb-ink-2);
    }
    dd {
      font-weight: 600;
      font-variant-numeric: tabular-nums;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeSummaryComponent {
  readonly change = input.required<ChangeSummary>();

  protected linesOf(address: NonNullable<ChangeSummary['adressPostalFormValue']>['addressParams']): string[] {
    const { complementDestinataire, complementGeographique, voie, lieuDit, codePostal, ville, pays } =
      address;
    const town = [codePostal, ville].filter(Boolean).join(' ');
    return [complementDestinataire, complementGeographique, voie, lieuDit, town, pays].flatMap(
      line => line || [],
    );
  }
}
