/*
 * Displays the widgets of the shared library with constant data. Clicks, searches and selections
 * end in one text signal, while the navigator has a page signal that it both reads and updates.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { FrontUiModule } from '@zuv/ui';
import { environment } from '../../environments/environment';

/** The widgets of @zuv/ui. */
@Component({
  imports: [FrontUiModule],
  template: `
    <h1>Library</h1>
    <div class="grid">
      <ui-card-with-icon title="Messagerie sécurisée" [icon]="icons + 'chat.svg'">
        <ui-button (click)="last.set('click')">Écrire un message</ui-button>
      </ui-card-with-icon>
      <div class="card stack">
        <ui-quick-search
          placeholder="Posez votre question"
          [icon]="icons + 'search.svg'"
          (query)="last.set($event)"
        />
        <ui-select
          placeholder="Filtrer"
          [icon]="icons + 'arrow_simple_down.svg'"
          [options]="options"
          (select)="last.set($event)"
        />
        <p aria-live="polite">{{ last() }}</p>
      </div>
      <div class="card">
        <ui-collection-navigator
          [currentPage]="page()"
          [offset]="(page() - 1) * 10"
          [count]="10"
          [maxRange]="30"
          [pathIcon]="icons"
          (previous)="page.set($event)"
          (next)="page.set($event)"
        />
        <ui-loading-spinner />
        <zuv-ui-loading-spinner name="dots" />
      </div>
    </div>
  `,
  styles: `
    .grid {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(300px, 1fr));
      gap: 20px;
    }
    .stack {
      display: grid;
      gap: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibrarySamples {
  /**
   * File names are appended without a separator, so the configured path has to end with one. The
   * navigator receives the path alone.
   */
  protected readonly icons = environment.path.icon;
  /**
   * Counts from 1, while the offset counts from 0: page 1 gives 0 and page 3 gives 20, the last
   * ten of the range of 30. Both arrows store the number they emit as it is.
   */
  protected readonly page = signal(1);
  /**
   * The latest event replaces the one before, whichever widget sent it.
   */
  protected readonly last = signal('');
  /**
   * Each entry separates the value from the text on display.
   */
  protected readonly options = [
    { value: 'zuv', displayedValue: 'Épargne salariale' },
    { value: 'ezq', displayedValue: 'Retraite collective' },
  ];
}
