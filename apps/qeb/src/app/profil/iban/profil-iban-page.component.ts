/*
 * Loads the saver's dossier and derives from it the debit account, the bank dialogs and, for some
 * savers, a retirement mandate. The bank dialogs read the dossier through a signal and report each
 * moment of their course back here, where it becomes an analytics tag.
 */
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { IbanFlux } from '@zuv/models';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { accountOf, type MandatBdb } from '../../core/individu/iban-change/comptes';
import { demandeCancellation } from '../../shared/individu/demande-en-cours/demande-cancellation';
import { bankDetails, type BankMoment } from '../../shared/individu/iban-change/bank-details';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { DatumComponent } from '../frame/datum.component';
import { ProfilPageComponent } from '../frame/profil-page.component';
import { profilTags } from '../frame/profil-tags';
import { ProfilOperations } from '../operations/profil-operations';
import { ProfilProviderImpl } from '../profil-provider.impl';
import { ProfilIbanComponent } from './profil-iban.component';

/** The saver's bank accounts and mandates. */
@Component({
  selector: 'app-profil-iban-page',
  imports: [DatumComponent, LoadedDirective, ProfilIbanComponent, ProfilPageComponent, SharedModule],
  templateUrl: './profil-iban-page.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class ProfilIbanPageComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly profil = inject(ProfilProviderImpl);
  private readonly operations = inject(ProfilOperations);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly tags = profilTags();

  protected readonly dossier = rxResource({ stream: () => this.profil.getDossier() });
  /**
   * Undefined while loading and after a failure. hasValue() is asked first because value() can
   * throw on a resource in error.
   */
  private readonly loaded = computed(() => (this.dossier.hasValue() ? this.dossier.value() : undefined));
  protected readonly debit = computed(() => accountOf(this.loaded()?.individu, IbanFlux.PREL));
  protected readonly mandatPer = rxResource({
    // Undefined keeps the resource idle, which a plain false would not do. So the mandate is
    // requested only once the dossier is there and estIndividuPER is true.
    params: () => this.loaded()?.individu.estIndividuPER || undefined,
    stream: () => this.operations.getMandatPer(),
  });

  protected readonly cancelDemande = demandeCancellation();
  protected readonly bank = bankDetails({
    dossier: this.loaded,
    generalization: () => true,
    tell: (moment, flux) => this.tell(moment, flux),
  });

  /**
   * Tagged 'mandatPer', to tell it from the 'mandat' that the view moment sends.
   */
  protected seeMandatPer(mandat: MandatBdb): void {
    this.tags.view('mandatPer');
    this.bank.seeMandat(mandat);
  }

  private tell(moment: BankMoment, flux?: string): void {
    // Whatever isn't VIR counts as the debit account, a missing flux included. An entry with VIR
    // sends form('compte_de_virement'); one without flux sends form('compte_de_prelevement').
    const account = flux === IbanFlux.VIR ? 'compte_de_virement' : 'compte_de_prelevement';
    const { form, confirmation, accepted, act, view } = this.tags;
    // Functions, so that only the tag of the current moment is sent. A moment that isn't listed
    // sends nothing.
    const moments: Partial<Record<BankMoment, () => void>> = {
      entry: () => form(account),
      back: () => form(account),
      mandate: () => form('mandat'),
      signing: () => act('signer_mandat'),
      confirmation: () => confirmation(account),
      accepted: () => accepted(account),
      signed: () => accepted('mandat'),
      view: () => view('mandat'),
      // A click on an element rather than a page view, hence the host element and the direct call
      // to the app's tag.
      revoking: () =>
        this.app.tag.click({
          elem: this.host,
          name: 'revoquer_mandat',
          type: 'action',
          level2: '3',
          chapter1: 'modifier',
        }),
    };
    moments[moment]?.();
  }
}
