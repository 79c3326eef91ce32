import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { addressLines } from '../../shared/individu/address/address.component';
import { AbandonComponent } from '../../shared/journey/abandon.component';
import { Journey } from '../../shared/journey/journey';
import { type RecapLine, RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { StepComponent } from '../../shared/journey/step.component';
import { SharedModule } from '../../shared/shared.module';
import { DEMANDERENTE_PROVIDER } from '../demande-rente.provider';

/** The contract and the personal data that the request will carry. */
@Component({
  selector: 'app-mes-infos',
  imports: [AbandonComponent, RecapLinesComponent, RouterLink, SharedModule, StepComponent],
  template: `
    <app-step question="demande-rente#infos.question" (next)="journey.next()">
      <section class="card">
        <h3><trad key="demande-rente#contrat" /></h3>
        <app-recap [lines]="contrat" />
      </section>
      <section class="card">
        <h3><trad key="demande-rente#infos.vous" /></h3>
        <app-recap [lines]="identite()" />
        <a class="go" routerLink="/profil">
          <trad key="demande-rente#infos.modifier" />
          <app-icon class="i-s" name="arrow_simple_next" />
        </a>
      </section>
      <app-abandon label="demande-rente#annuler" />
    </app-step>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MesInfosComponent {
  private readonly rente = inject(DEMANDERENTE_PROVIDER);
  protected readonly journey = inject(Journey);

  protected readonly contrat: RecapLine[] = [
    { label: 'demande-rente#infos.numero_contrat', value: this.rente.contrat()?.numeroContrat },
    { label: 'demande-rente#infos.numero_affilie', value: this.rente.contrat()?.numeroAffilieRetraite },
  ];

  protected identite(): RecapLine[] {
    const {
      civilite,
      nom,
      prenom,
      adressePrincipaleDto: address,
      individuProfilDto,
    } = this.rente.individu ?? {};
    return [
      { label: 'demande-rente#infos.nom', value: [civilite, nom, prenom].filter(Boolean).join(' ') },
      ...(address ? [{ label: 'demande-rente#infos.adresse', value: addressLines(address).join(' ') }] : []),
      { label: 'demande-rente#infos.email', value: individuProfilDto?.email },
    ];
  }
}
