import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { OptionFormsProvider } from '../../../core/operation/option-forms/option-forms.provider';
import { FailureNoteComponent } from '../../forms/failure-note.component';
import { submission } from '../../forms/submission';
import { TranslatePipe } from '../../glossim/translate.pipe';
import { SharedModule } from '../../shared.module';

/** Downloads the option notice of a form, once a visit. */
@Component({
  selector: 'app-avis-option',
  imports: [FailureNoteComponent, SharedModule],
  template: `
    <button
      type="button"
      class="file"
      [attr.aria-disabled]="btnActif() || loadingDoc.pending()"
      [attr.aria-busy]="loadingDoc.pending()"
      (click)="downloadDoc()"
    >
      <app-icon name="picture_as_pdf" />
      <span><trad [key]="btnActif() ? 'shared#option_form.avis_recu' : 'shared#option_form.avis'" /></span>
      @if (loadingDoc.pending()) {
        <i class="spin"></i>
      } @else {
        <app-icon [name]="btnActif() ? 'check' : 'download'" />
      }
    </button>
    <app-failure-note [text]="loadingDoc.failure() ? 'shared#option_form.avis_echec' : ''" />
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--qeb-3);
    }
    [aria-disabled='true'] {
      pointer-events: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvisOptionComponent {
  private readonly forms = inject(OptionFormsProvider);
  private readonly texts = inject(TranslatePipe);

  readonly idOperation = input.required<string>();
  /** Key of the file's name. */
  readonly fileName = input.required<string>();

  protected readonly loadingDoc = submission();
  /** The saver has the notice. */
  protected readonly btnActif = signal(false);

  protected downloadDoc(): void {
    if (this.btnActif()) return;
    this.loadingDoc.send(
      () => this.forms.getDocumentBO(this.idOperation(), this.texts.transform(this.fileName())),
      () => this.btnActif.set(true),
    );
  }
}
