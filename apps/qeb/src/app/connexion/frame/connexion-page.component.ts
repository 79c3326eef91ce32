import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DOCUMENT,
  inject,
  input,
  type TemplateRef,
  ViewEncapsulation,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ErrorConfigEnum } from '../../core/error-handler/error-codes';
import { ERROR_PROVIDER } from '../../core/error-handler/error.provider';
import { GlossimComponent } from '../../shared/glossim/glossim.component';
import { ring } from '../../shared/ui/rings/ring';
import { ConnexionFooterComponent } from './connexion-footer.component';
import { ConnexionHeaderComponent } from './connexion-header.component';

/**
 * The frame of every page for whoever is signed out. It loads the texts of "connexion" before it shows the page.
 *
 *     <app-connexion-page [templateRef]="page" />
 *     <ng-template #page> <h1>…</h1> … </ng-template>
 */
@Component({
  selector: 'app-connexion-page',
  imports: [ConnexionFooterComponent, ConnexionHeaderComponent, GlossimComponent, NgTemplateOutlet],
  template: `
    <glossim [ns]="ns()" [templateRef]="whole" />
    <ng-template #whole>
      <header class="top"><app-connexion-header /></header>
      <div class="years" aria-hidden="true">
        <svg viewBox="-560 -560 1120 1120">
          @for (path of rings; track $index) {
            <path [attr.d]="path" [attr.opacity]="0.16 + $index * 0.033" />
          }
        </svg>
      </div>
      <main>
        <ng-container [ngTemplateOutlet]="bar() ?? null" />
        @if (closed()) {
          <p lang="fr">Service indisponible. Veuillez vous reconnecter ultérieurement</p>
          <p lang="en">Services are unavaible, please try again later.</p>
          <button type="button" class="btn" (click)="location.reload()">
            <span lang="fr">Réessayer</span>
            /
            <span lang="en">Try again</span>
          </button>
        } @else {
          <ng-container [ngTemplateOutlet]="templateRef()" />
        }
      </main>
      <footer><app-connexion-footer /></footer>
    </ng-template>
  `,
  styleUrl: './connexion-page.component.css',
  // it also lays out what the pages put into it
  encapsulation: ViewEncapsulation.None,
  host: { class: 'sign' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionPageComponent {
  readonly templateRef = input.required<TemplateRef<unknown>>();
  /** The top bar, which also shows while the service is closed. */
  readonly bar = input<TemplateRef<unknown>>();
  /** Namespaces of the page, separated by commas. */
  readonly ns = input('connexion');

  protected readonly location = inject(DOCUMENT).location;
  /** Without a configuration nobody can sign in. */
  protected readonly closed = toSignal(
    inject(ERROR_PROVIDER).getError({ name: ErrorConfigEnum.CONFIG_ERROR }),
  );
  protected readonly rings = Array.from({ length: 19 }, (_, year) => ring(26 + year * 29));
}
