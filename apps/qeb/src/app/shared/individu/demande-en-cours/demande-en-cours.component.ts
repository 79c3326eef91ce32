import {
  afterRenderEffect,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DOCUMENT,
  type ElementRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { RouterLink } from '@angular/router';
import { type DemandeObj, DemandeState } from '../../../core/demandes-service/demandes-service.model';
import { DialogOpener } from '../../dialog/dialog-opener';
import { SharedModule } from '../../shared.module';

/**
 * Tells of a change that waits for the back office, if there is one. While it waits for the saver's proofs, he can act
 * on it.
 */
@Component({
  selector: 'app-demande-en-cours',
  imports: [RouterLink, SharedModule],
  template: `
    @if (demande(); as demande) {
      @if (demande.state) {
        <div class="note" [class.note-warning]="waitsForSaver()">
          <app-icon [name]="waitsForSaver() ? 'warning-alert' : 'clock'" />
          <div>
            <div #news role="status" tabindex="-1">
              <p><trad [key]="text()" /></p>
            </div>
            @if (waitsForSaver()) {
              <div class="buttons">
                @if (!inJourney()) {
                  <a
                    class="btn"
                    routerLink="/upload"
                    [queryParams]="{ reference: demande.element.referenceDS }"
                  >
                    <trad key="profil#demande.envoyer_justificatifs" />
                  </a>
                }
                <button
                  type="button"
                  class="btn"
                  [appCloneurPerm]="['individuOperation.valider']"
                  (click)="cancel.emit(demande.element.id)"
                >
                  <trad key="profil#ui.page.profil.button_annuler_demande" />
                </button>
              </div>
            }
          </div>
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
    :host(:empty) {
      display: none;
    }
    .buttons {
      display: flex;
      flex-wrap: wrap;
      gap: 8px;
      margin-top: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DemandeEnCoursComponent {
  readonly demande = input.required<DemandeObj | undefined>();
  /** Key of what it says in its state. */
  readonly text = input.required<string>();
  /** A journey offers no link that would end it. */
  readonly inJourney = input(false, { transform: booleanAttribute });
  /** With the request's identifier: hand it to `demandeCancellation`. */
  readonly cancel = output<string>();

  private readonly news = viewChild<ElementRef<HTMLElement>>('news');
  protected readonly waitsForSaver = computed(() => this.demande()?.state !== DemandeState.BACK_OFFICE);

  constructor() {
    const dialogs = inject(DialogOpener);
    const document = inject(DOCUMENT);
    let isFirst = true;
    // The button that the saver has just changed it with may be gone. Whoever is typing keeps the focus.
    afterRenderEffect(() => {
      const news = this.news()?.nativeElement;
      const isTyping = dialogs.isOpen || document.activeElement?.matches('input, select, textarea');
      if (!isFirst && !isTyping) news?.focus();
      isFirst = false;
    });
  }
}
