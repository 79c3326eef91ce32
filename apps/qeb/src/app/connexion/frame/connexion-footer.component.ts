/*
 * Draws a contact link and a button for each legal text, once the header data has come; until then
 * the footer is empty. A button loads its text on demand through the app provider and shows it in
 * a dialog. The contact link depends on who looks: it goes away for a signed-in user of one `tcc`,
 * and takes the colour input only while nobody is signed in.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { Tcc } from '@zuv/models';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { REQUEST_FAILED } from '../../core/error-handler/global-error-handler';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { TradComponent } from '../../shared/glossim/trad.component';
import { CONNEXION_PROVIDER } from '../connexion.provider';

/** What a saver may want to read before he signs in. */
@Component({
  selector: 'app-connexion-footer',
  imports: [RouterLink, TradComponent],
  template: `
    @if (header(); as header) {
      @if (!(authenticated() && header.tcc === wuz)) {
        <a routerLink="/contact" [style.color]="authenticated() ? null : color()">
          <trad key="ui.page.pagetitle.contact" />
        </a>
      }
      @for (content of contents; track content.name) {
        <button type="button" [style.color]="color()" (click)="show(content)">
          <trad [key]="content.title" />
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 0 16px;
      color: var(--qeb-ink-2);
      font: var(--mat-sys-body-medium);
    }
    a,
    button {
      display: inline-flex;
      align-items: center;
      min-height: 44px;
      padding: 0;
      border: 0;
      background: none;
      color: inherit;
      text-decoration: none;
      cursor: pointer;
    }
    a:hover,
    button:hover {
      text-decoration: underline;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionFooterComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly dialog = dialogOpener();

  /** Colour of the links, in place of the muted default. */
  readonly color = input<string>();

  /**
   * A template reaches only members of its class, so the enum value is copied here for the
   * comparison.
   */
  protected readonly wuz = Tcc.WUZ;
  protected readonly header = toSignal(inject(CONNEXION_PROVIDER).getConnexionHeaderInput());
  protected readonly authenticated = toSignal(this.app.isAuthenticatedAndAuthorized());
  /**
   * `name` identifies the text to load and is also the key of the loop, so it has to be unique.
   * `title` serves both the button and the dialog.
   */
  protected readonly contents = [
    { name: 'cgu', title: 'connexion#connexion.cgu' },
    { name: 'donnees_collectees', title: 'connexion#connexion.donnees' },
    { name: 'reclamations', title: 'connexion#connexion.reclamations' },
  ];

  /**
   * Each click loads the text again, and the dialog opens only when it has arrived. A failed load
   * opens none and shows a snack bar instead.
   */
  protected show({ name, title }: { name: string; title: string }): void {
    this.app.loadExternalContent(name).subscribe({
      next: htmlContent => this.dialog.modal({ title, htmlContent }),
      error: () => this.app.showSnackBar(REQUEST_FAILED),
    });
  }
}
