import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IbanFlux, type Individu, type Operation } from '@zuv/models';
import { DemandeServiceEnum } from '../../core/demandes-service/demandes-service.model';
import { accountOf } from '../../core/individu/iban-change/comptes';
import { knownText } from '../../shared/glossim/known-text';
import { AddressComponent } from '../../shared/individu/address/address.component';
import { DonneesPersoComponent } from '../../shared/individu/donnees-perso/donnees-perso.component';
import { EtatCivilComponent } from '../../shared/individu/etat-civil/etat-civil.component';
import { IbanComponent } from '../../shared/individu/iban-change/iban.component';
import { RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { SharedModule } from '../../shared/shared.module';

/** What a request is about: the part of the saver's record that it would change, or its operation. */
@Component({
  selector: 'app-upload-content',
  imports: [
    AddressComponent,
    DonneesPersoComponent,
    EtatCivilComponent,
    IbanComponent,
    RecapLinesComponent,
    SharedModule,
  ],
  template: `
    @let kind = type();
    <h2>{{ kind | codeText: 'upload#demande.' }}</h2>
    @if (kind === kinds.ETAT_CIVIL) {
      <p class="small quiet"><trad key="upload#actuel" /></p>
      <app-etat-civil [individu]="individu()" />
    } @else if (kind === kinds.FISCAL_INDIVIDU) {
      <p class="small quiet"><trad key="upload#actuel" /></p>
      <app-donnees-perso [individu]="individu()" />
    } @else if (kind === kinds.ADRESSE_INDIVIDU) {
      <p class="small quiet"><trad key="upload#actuel" /></p>
      <app-address [address]="individu().adressePrincipaleDto" />
    } @else if (kind === kinds.IBAN_VIREMENT || kind === kinds.IBAN_PRELEVEMENT) {
      <p class="small quiet"><trad key="upload#actuel" /></p>
      <app-iban [ibanDto]="account()" />
    } @else if (kind === kinds.RACHAT && operation(); as rachat) {
      <app-recap
        [lines]="[
          { label: 'upload#rachat.montant', amount: rachat.montantBrut },
          { label: 'upload#rachat.date', value: rachat.dateDeLaDemande | format: 'date' },
        ]"
      />
    } @else if (ifKnown('upload#ui.page.upload.content.' + kind); as text) {
      <p class="quiet"><trad [key]="text" /></p>
    } @else {
      <app-recap [lines]="[{ label: 'upload#reference', value: referenceDs() }]" />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--qeb-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadContentComponent {
  /** The kind of the activity. */
  readonly type = input.required<string>();
  readonly individu = input.required<Individu>();
  readonly referenceDs = input.required<string>();
  readonly operation = input<Operation>();

  protected readonly kinds = DemandeServiceEnum;
  protected readonly ifKnown = knownText();
  protected readonly account = computed(() =>
    accountOf(
      this.individu(),
      this.type() === DemandeServiceEnum.IBAN_VIREMENT ? IbanFlux.VIR : IbanFlux.PREL,
    ),
  );
}
