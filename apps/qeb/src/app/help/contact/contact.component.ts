/*
 * Gathers what the contact page shows from its inputs alone. The edition and the company's
 * platform choose the telephone text, and the edition alone the postal one. Opening the hours is a
 * local state, and a wish to write is passed up through `newMessage`.
 */
import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { type Entreprise, type Individu, Tcc } from '@zuv/models';
import { SharedModule } from '../../shared/shared.module';
import { ChannelComponent } from './channel.component';
import { ContactServicesComponent } from './contact-services.component';
import { phoneTexts } from './contact-texts';

/** How to reach the account keeper: by message, by telephone, by post. */
@Component({
  selector: 'app-contact',
  imports: [ChannelComponent, ContactServicesComponent, SharedModule],
  templateUrl: './contact.component.html',
  styles: `
    :host {
      display: block;
      outline: 0;
    }
    h4,
    address {
      margin: 0;
      font: var(--mat-sys-title-small);
    }
    .recap {
      align-self: stretch;
    }
    .recap > div {
      gap: var(--qeb-3);
      padding-block: var(--qeb-2);
    }
    .calls {
      display: flex;
      flex-wrap: wrap;
      gap: var(--qeb-2);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactComponent {
  /**
   * May still be undefined: the texts then fall back to the standard ones.
   */
  readonly tcc = input<string>();
  readonly editiqueEnt = input<Entreprise['editiqueEntreprise']>();
  readonly countMessages = input<number>();
  readonly organisationTCCp = input<Individu['organisationTCCPDto']>();
  readonly isMailBoxEnabled = input(true);

  readonly newMessage = output();

  protected readonly showPlageHoraire = signal(false);
  /**
   * Computed from both inputs, so it corrects itself when the company arrives late. With neither
   * known, it gives the key ending in "standard" and allows the hours.
   */
  protected readonly phone = computed(() =>
    phoneTexts(this.tcc(), this.editiqueEnt()?.plageHorairePlateforme),
  );
  protected readonly courrier = computed(() =>
    this.tcc() === Tcc.MELVOR ? 'help#help.contact.courrier.msg-melvor' : 'help#help.contact.courrier.msg',
  );

  protected unbroken(phone: string): string {
    // For display: "01 02 03" keeps its look, but no-break spaces stop a line from ending inside
    // the number.
    return phone.replaceAll(' ', '\u00a0');
  }

  protected togglePlageHoraire(): void {
    this.showPlageHoraire.update(isShown => !isShown);
  }
}
