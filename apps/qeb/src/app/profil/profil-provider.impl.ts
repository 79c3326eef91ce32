import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { type Entreprise, type Individu, OrganisationEnum, type Salarie } from '@zuv/models';
import { combineLatest, map, type Observable, switchMap } from 'rxjs';
import {
  GetCotisationObligatoireModeleRequest,
  GetCotisationObligatoireModeleSuccess,
} from '../core/arbitrage/arbitrage.action';
import {
  DemandeRetraiteRequest,
  DemandeRetraiteSucess,
} from '../core/demandes-service/demandes-service.action';
import { GetEntrepriseRequest } from '../core/entreprise/entreprise.action';
import { EntrepriseState } from '../core/entreprise/entreprise.state';
import { SalarieContributionRequest } from '../core/entreprise/salaries/salaries.action';
import { SalarieState } from '../core/entreprise/salaries/salaries.state';
import {
  IndividuDesactLinkedAccountRequest,
  IndividuDesactLinkedAccountSuccess,
} from '../core/individu/holdings.action';
import { ComptesBancaires, type Dossier } from '../core/individu/iban-change/comptes-bancaires';
import * as actions from '../core/individu/individu.action';
import type { ProvedChange } from '../core/individu/individu.model';
import { IndividuState } from '../core/individu/individu.state';
import { IndividuRequest } from '../core/individu/record.action';
import { AccountKeeper } from '../core/organisation/account-keeper';
import { OrganisationRequest } from '../core/organisation/organisation.action';
import { Requests } from '../core/store/requests';

const SWITCHES = {
  ofac: OrganisationEnum.ACTIVATION_OFAC,
  perco: OrganisationEnum.ACTIVATION_MISE_EN_DISPO_PERCO,
  docPer: OrganisationEnum.ACTIVATION_DOC_CONTRAT_PER,
  majNom: OrganisationEnum.ACTIVATION_MAJ_NOM_PRENOM_2_PIECES_JUSTIF,
  statutProfessionnel: OrganisationEnum.ACTIVATION_STATUT_PROFESSIONNEL,
  communication: OrganisationEnum.ACTIVATION_COMMUNICATION_PAR_CONSENTEMENT,
  pageFiscaleCommune: OrganisationEnum.ACTIVATION_PAGE_FISCALE_COMMUNE,
};

/** What the account keeper has switched on. */
export type Activations = Record<keyof typeof SWITCHES, boolean>;

/**
 * Who the saver is and how he is reached. What reads follows the store and fails with its load. What changes is
 * sent at once and emits when it is accepted; a refusal fails it, or is recorded and ends it without an answer.
 */
@Injectable({ providedIn: 'root' })
export class ProfilProviderImpl {
  private readonly store = inject(Store);
  private readonly requests = inject(Requests);
  private readonly comptes = inject(ComptesBancaires);
  private readonly keeper = inject(AccountKeeper);

  getIndividu(): Observable<Individu> {
    return this.requests.follow(new IndividuRequest(), IndividuState.individu);
  }

  getDossier(): Observable<Dossier> {
    return this.comptes.getDossier();
  }

  getEntreprise(id: string): Observable<Entreprise> {
    return this.requests.follow(new GetEntrepriseRequest({ id }), EntrepriseState.getEntreprise(id));
  }

  getSalarieEntreprises(): Observable<Salarie[]> {
    return this.requests.follow(new SalarieContributionRequest(), SalarieState.salarieDto);
  }

  /** All that decides what the saver may ask the back office for. */
  getSituation(): Observable<{ dossier: Dossier; activations: Activations; salaries: Salarie[] }> {
    return combineLatest({
      dossier: this.getDossier(),
      activations: this.getActivations(),
      salaries: this.getSalarieEntreprises(),
    });
  }

  getActivations(): Observable<Activations> {
    const activations = () =>
      Object.fromEntries(Object.entries(SWITCHES).map(([key, name]) => [key, this.keeper.isOn(name)]));
    return this.store
      .dispatch(new OrganisationRequest(...Object.values(SWITCHES)))
      .pipe(map(() => activations() as Activations));
  }

  /** The saver has a say in how his compulsory contributions are invested. */
  fetchCotisationObligatoires(): Observable<boolean> {
    return this.requests
      .ask(new GetCotisationObligatoireModeleRequest(), GetCotisationObligatoireModeleSuccess)
      .pipe(map(({ payload }) => payload.length > 0));
  }

  /** Sends the address that waits for its code another one. */
  updateEmail(mail: string, idEmail: string | null): Observable<unknown> {
    return this.requests.ask(
      new actions.IndividuAddEmail({ mail, idEmail }),
      actions.IndividuConfirmEmailSuccess,
    );
  }

  /** Takes back an e-mail address or a mobile number that waits for its code; emits once the record is reloaded. */
  cancelOperation(idPco: string | null): Observable<unknown> {
    return this.requests.ask(
      new actions.IndividuCancelOperationRequest(idPco),
      actions.IndividuCancelOperationSuccess,
    );
  }

  majTelephone(change: actions.IndividuMajTelRequest['payload']): Observable<unknown> {
    return this.requests.ask(new actions.IndividuMajTelRequest(change), actions.IndividuMajTelSuccess);
  }

  updateAdresse(change: ProvedChange): Observable<unknown> {
    return this.requests.ask(
      new actions.IndividuUpdateAdressRequest(change),
      actions.IndividuUpdateAdressSuccess,
    );
  }

  /** The address is right, though letters came back. */
  confirmAdresse(): Observable<unknown> {
    return this.requests.ask(
      new actions.IndividuDesactiveNPAIRequest(),
      actions.IndividuDesactiveNPAISuccess,
    );
  }

  updateEtatCivil(change: ProvedChange): Observable<unknown> {
    return this.requests.ask(new actions.IndividuEtatCivilRequest(change), actions.IndividuEtatCivilSuccess);
  }

  updateDonneesFiscales(change: ProvedChange): Observable<unknown> {
    return this.requests.ask(
      new actions.IndividuDonneesFiscalesRequest(change),
      actions.IndividuDonneesFiscalesSuccess,
    );
  }

  updatePaysFiscal(codePays: string): Observable<unknown> {
    return this.requests.ask(
      new actions.IndividuMajPaysFiscalRequest(codePays),
      actions.IndividuMajPaysFiscalSuccess,
    );
  }

  majRetraite(change: DemandeRetraiteRequest['payload']): Observable<unknown> {
    return this.requests.ask(new DemandeRetraiteRequest(change), DemandeRetraiteSucess);
  }

  /** Emits once the record no longer names the linked account. */
  desactivationVisionAgregee(): Observable<unknown> {
    return this.requests
      .ask(new IndividuDesactLinkedAccountRequest(), IndividuDesactLinkedAccountSuccess)
      .pipe(switchMap(() => this.store.dispatch(new IndividuRequest(true))));
  }
}
