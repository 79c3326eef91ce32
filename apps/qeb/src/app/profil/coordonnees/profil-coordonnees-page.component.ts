import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  inject,
  Injector,
  viewChild,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import {
  ConfirmOperationEnum,
  type Individu,
  type IndividuProfil,
  MotifModification,
  StatutCoord,
} from '@zuv/models';
import { map, type Observable, of, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { ErrorIndividuEnum } from '../../core/error-handler/error-codes';
import { type NumberOnFile, numberOnFile } from '../../core/individu/mobile-change/number-on-file';
import { demandeCancellation } from '../../shared/individu/demande-en-cours/demande-cancellation';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ProfilPageComponent } from '../frame/profil-page.component';
import { profilTags } from '../frame/profil-tags';
import { provedChanges } from '../frame/proved-changes';
import { toldSubmission } from '../frame/told-submission';
import { ProfilProviderImpl } from '../profil-provider.impl';
import { CONTACT_RIGHT } from './contact-to-confirm.component';
import { isAbroad, ProfilAdresseComponent } from './profil-adresse.component';
import { type PhoneKind, ProfilCoordonneesComponent } from './profil-coordonnees.component';

const titleOf = (what: string) => `profil#ui.page.profil.mes_coordonnees.renseigner_${what}`;

/** How the saver is reached: e-mail, telephones, postal address. */
@Component({
  selector: 'app-profil-coordonnees-page',
  imports: [LoadedDirective, ProfilAdresseComponent, ProfilCoordonneesComponent, ProfilPageComponent],
  template: `
    <app-profil-page>
      <app-profil-coordonnees
        *appLoaded="individu; let individu; height: 320"
        [profil]="individu.individuProfilDto"
        (addEmail)="addEmailToIndividu()"
        (validateEmail)="validateEmail()"
        (addTelephone)="addTelephone($event)"
        (validateTel)="openValidationMobileModal()"
        (cancelOperation)="openConfirmationAnnulation($event)"
      />
      <app-profil-adresse
        *appLoaded="dossier; let dossier"
        [individu]="dossier.individu"
        [dSAdressIndiv]="dossier.demandes.adresseIndividu"
        [flagInternetModifAdr]="dossier.flagInternetModifAdr"
        [pending]="sending.pending()"
        (modifAdressPostale)="openAdressFormUpdate()"
        (confirmAdress)="confirmAdress()"
        (cancelDemande)="cancelDemande($event)"
      />
    </app-profil-page>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfilCoordonneesPageComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly profil = inject(ProfilProviderImpl);
  private readonly injector = inject(Injector);
  private readonly card = viewChild(ProfilCoordonneesComponent);
  private readonly tags = profilTags();
  private readonly dialogs = provedChanges(
    ErrorIndividuEnum.ADRESSE_POSTALE_ERROR,
    ErrorIndividuEnum.MAJ_TEL_ERROR,
  );

  protected readonly sending = toldSubmission();
  protected readonly cancelDemande = demandeCancellation();
  protected readonly individu = rxResource({ stream: () => this.profil.getIndividu() });
  /** The address may be about to change. Without the record, one retry is enough. */
  protected readonly dossier = rxResource({
    params: () => this.individu.hasValue() || undefined,
    stream: () =>
      this.profil
        .getDossier()
        .pipe(
          switchMap(dossier =>
            this.mayChangeAddress(dossier.individu).pipe(
              map(flagInternetModifAdr => ({ ...dossier, flagInternetModifAdr })),
            ),
          ),
        ),
  });

  /** Only a saver who lives abroad needs his company's leave, and only his page waits for it. */
  private mayChangeAddress({ adressePrincipaleDto, idEntreprise }: Individu): Observable<boolean> {
    if (!isAbroad(adressePrincipaleDto) || !idEntreprise) return of(false);
    return this.profil
      .getEntreprise(idEntreprise)
      .pipe(map(entreprise => !!entreprise.habilitationEntreprise.flagInternetModifAdr));
  }

  /** As the store has it now: a widget reports its success before the page is drawn anew. */
  private get contacts(): IndividuProfil | null | undefined {
    return this.app.individu?.individuProfilDto;
  }

  protected addEmailToIndividu(): void {
    this.tags.form('adresse_mail');
    this.dialogs.open({
      dialog: 'emailModal',
      title: titleOf('email'),
      events: { openValidationModal: () => this.openValidationModal() },
    });
  }

  /** The code that came with the change may be long gone. */
  protected validateEmail(): void {
    const { email, idPcoEmail = null } = this.contacts ?? {};
    if (email) this.sending.send(() => this.profil.updateEmail(email, idPcoEmail));
    this.openValidationModal();
  }

  private openValidationModal(): void {
    if (this.contacts?.statutEmail !== StatutCoord.A_INTEG) return this.dialogs.close();
    this.tags.confirmation('adresse_mail');
    this.dialogs.open({
      dialog: 'emailValidationModal',
      title: titleOf('email_validation'),
      secondaryBtn: {
        label: 'profil#ui.page.profil.button_annuler_demande',
        appCloneurPerm: CONTACT_RIGHT,
        do: () => this.openConfirmationAnnulation(this.contacts?.idPcoEmail ?? null),
      },
      events: { closeModal: () => this.tellConfirmed('email') },
    });
  }

  /** The button that the saver came from is gone with the notice that he had to confirm. */
  private tellConfirmed(contact: 'email' | 'mobile'): void {
    this.dialogs.close();
    this.app.showSnackBar({ message: `profil#coordonnees.confirme.${contact}`, opts: { duration: 5000 } });
    afterNextRender(() => this.card()?.focus(contact), { injector: this.injector });
  }

  protected addTelephone(mobileType: PhoneKind, entered?: Partial<NumberOnFile>): void {
    const tag = `numero_${mobileType}`;
    const title = titleOf(mobileType);
    this.tags.form(tag);
    if (mobileType === 'mobile') {
      return this.dialogs.open({
        dialog: 'mobileModal',
        title,
        payload: { individuTelInfo: { ...numberOnFile(this.contacts), ...entered } },
        events: { openValidationMobileModal: () => this.openValidationMobileModal() },
      });
    }
    const validateTelephone = (tel: string) =>
      this.dialogs.send(
        () => this.profil.majTelephone({ tel, mobileType }),
        () => this.tags.accepted(tag),
      );
    this.dialogs.open({ dialog: 'telModal', title, events: { validateTelephone } });
  }

  protected openValidationMobileModal(): void {
    if (this.contacts?.statutTelPortable !== StatutCoord.A_INTEG) return this.dialogs.close();
    this.tags.confirmation('numero_mobile');
    const { indicatifTelPortable } = numberOnFile(this.contacts);
    const reEnterPhone = () =>
      this.sending.send(
        () => this.profil.cancelOperation(this.contacts?.idPcoTelPortable ?? null),
        () => this.addTelephone('mobile', { indicatifTelPortable }),
      );
    this.dialogs.open({
      dialog: 'mobileValidationModal',
      title: titleOf('mobile_validation'),
      events: { closeModal: () => this.tellConfirmed('mobile'), reEnterPhone },
    });
  }

  protected openConfirmationAnnulation(idPco: string | null): void {
    this.dialogs.ask(
      {
        title: 'ui.component.annulation_operation.titre',
        tertiaryBtn: { label: 'ui.component.annulation_operation.keep' },
      },
      'ui.component.annulation_operation.confirm',
      () => this.dialogs.send(() => this.profil.cancelOperation(idPco)),
    );
  }

  protected openAdressFormUpdate(): void {
    this.dialogs.enter({
      kind: ConfirmOperationEnum.MAJ_COORD_POSTALE,
      tag: 'adresse_postale',
      sousMotif: MotifModification.ADRESSE,
      form: (shared, submit) => ({
        ...shared,
        dialog: 'adressModal',
        title: 'profil#ui.page.mes_coordonnees.renseigner_adresse',
        events: {
          submitAdressPostal: value =>
            submit({
              file: value.file,
              params: value.addressParams,
              summary: { adressPostalFormValue: value },
            }),
        },
      }),
      request: change => this.profil.updateAdresse(change),
    });
  }

  protected confirmAdress(): void {
    this.sending.send(
      () => this.profil.confirmAdresse(),
      () => this.app.showSnackBar({ message: 'profil#adresse.confirmee', opts: { duration: 5000 } }),
    );
  }
}
