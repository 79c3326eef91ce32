import { LowerCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { SIMULATEUR_PROVIDER } from '../../core/simulateur-retraite/simulateur.provider';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { FailureNoteComponent } from '../../shared/forms/failure-note.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { ConsentComponent } from '../../shared/journey/consent.component';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { LiensSapiendoComponent } from '../liens-sapiendo.component';
import { ACCUEIL } from '../niveaux';
import { parcours } from '../parcours';

/** Asks for the consent of the level that the saver has chosen, and starts it. */
@Component({
  selector: 'app-consentements',
  imports: [
    ConsentComponent,
    FailureNoteComponent,
    LiensSapiendoComponent,
    LoadedDirective,
    LowerCasePipe,
    SharedModule,
    SubmitButtonComponent,
    SubnavComponent,
  ],
  templateUrl: './consentements.component.html',
  styles: `
    .privacy {
      display: block;
      margin-top: var(--qeb-2);
    }
    .more {
      display: block;
      min-height: 44px;
      padding: 0;
      border: 0;
      background: none;
      color: var(--qeb-accent-ink);
      font: inherit;
      text-decoration: underline;
      cursor: pointer;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsentementsComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly simulateur = inject(SIMULATEUR_PROVIDER);
  private readonly dialog = dialogOpener();

  protected readonly navInformation = {
    text: { key: 'simulateur#ui.page.simulateur_retraite.consentements.header' },
    backLink: ACCUEIL,
  };
  protected readonly niveauSimulateur = this.simulateur.niveau;
  protected readonly tcc = inject(CONFIG_PROVIDER).configTCC;
  protected readonly confidentialite = this.simulateur.sapiendoUrlConfidentialite;
  protected readonly way = parcours({ isConsenting: true });
  protected readonly entries = rxResource({ stream: () => this.simulateur.load() });

  protected simulerNext(event: Event, consent: ConsentComponent): void {
    event.preventDefault();
    if (consent.validate()) this.way.simulerNext(this.niveauSimulateur);
    else (event.target as HTMLElement).querySelector('input')?.focus();
  }

  protected openConsentementNiveau2(): void {
    this.dialog.modal({
      title: 'simulateur#ui.page.simulateur_retraite.main_page.header',
      msg: 'simulateur#ui.page.simulateur_retraite.consentements.savoir_plus.modal',
    });
  }

  protected backHome(): void {
    this.app.navigate([ACCUEIL]);
  }
}
