import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { Consentement } from '@zuv/models';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { SwitchComponent } from '../../shared/forms/switch.component';
import { SharedModule } from '../../shared/shared.module';
import { consentText } from './consent-groups';

/** One consent with its switch. The host sends the change, and gives the new record. */
@Component({
  selector: 'app-consentement',
  imports: [SharedModule, SwitchComponent],
  template: `
    @if (showTitle() || showHelp()) {
      <header>
        @if (showTitle()) {
          @if (sousCategorie()) {
            <h3><trad [key]="texts().title" /></h3>
          } @else {
            <h2><trad [key]="texts().title" /></h2>
          }
        }
        @if (showHelp()) {
          <button
            type="button"
            class="btn btn-icon"
            [attr.aria-label]="'ui.component.faq.help' | translate"
            (click)="openModalHelpConsentement()"
          >
            <app-icon name="help_large" />
          </button>
        }
      </header>
    }
    <app-switch
      [label]="texts().label"
      [checked]="!!consentement().statut"
      [disabled]="disabled()"
      [attr.aria-busy]="pending()"
      (flip)="pending() || updateConsentements.emit()"
    />
  `,
  styleUrl: '../frame/section.scss',
  styles: `
    :host {
      display: block;
    }
    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
    header .btn {
      margin: -12px -8px -12px 0;
    }
    [aria-busy='true'] {
      opacity: 0.6;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsentementComponent {
  private readonly dialog = dialogOpener();

  readonly consentement = input.required<Pick<Consentement, 'nomProduit' | 'statut'>>();
  /** The middle of the keys of its texts. */
  readonly key = input('consentements');
  readonly pending = input(false);
  readonly showTitle = input(true);
  readonly showHelp = input(false);
  /** It stands under a heading of its host. */
  readonly sousCategorie = input(false);
  readonly disabled = input(false);

  readonly updateConsentements = output();

  protected readonly texts = computed(() => {
    const text = consentText.bind(null, this.key(), this.consentement().nomProduit);
    return { title: text('title'), label: text('label'), help: text('help') };
  });

  protected openModalHelpConsentement(): void {
    const { title, help } = this.texts();
    this.dialog.modal({ title, msg: help, primaryBtn: { label: 'ui.button.close' } });
  }
}
