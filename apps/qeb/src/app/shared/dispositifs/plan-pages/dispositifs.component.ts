import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { RouterLink, RouterOutlet } from '@angular/router';
import { of, switchMap } from 'rxjs';
import { DISPOSITIFS_PROVIDER } from '../../../core/dispositifs/dispositifs.provider';
import { planTheme } from '../../../core/utils/plan-theme';
import { NothingComponent } from '../../ui/nothing/nothing.component';
import { planLook } from '../plan-look';
import { SharedModule } from '../../shared.module';
import { SpinnerComponent } from '../../ui/spinner/spinner.component';
import { TEXTS } from './texts';

/** The frame of a plan's pages: its colours, its texts, and a plan that the saver has. The pages can rely on it. */
@Component({
  selector: 'app-dispositifs',
  imports: [NothingComponent, RouterLink, RouterOutlet, SharedModule, SpinnerComponent],
  template: `
    <glossim [ns]="namespaces" [templateRef]="pages" />
    <ng-template #pages>
      <main [class]="family()">
        @if (carte.error()) {
          <app-nothing kind="failed" text="ui.component.nothing.plans_unchanged" (press)="carte.reload()" />
        } @else if (carte.value()) {
          <router-outlet />
        } @else if (carte.value() === null) {
          <app-nothing
            kind="unmatched"
            title="dispositif#ui.page.dispositif.unknown.title"
            text="dispositif#ui.page.dispositif.unknown.text"
          >
            <a class="btn" routerLink="/dashboard"><trad key="ui.button.back_dashboard" /></a>
          </app-nothing>
        } @else {
          <app-spinner />
        }
      </main>
    </ng-template>
  `,
  // Blocks, because the browser repaints a whole inline element when anything inside it changes.
  styles: ':host, glossim { display: block; }',
  host: { '[attr.data-theme]': 'themes()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DispositifsComponent {
  private readonly dispositifs = inject(DISPOSITIFS_PROVIDER);

  /** The plan's code, from the address. */
  readonly id = input.required<string>();

  protected readonly namespaces = TEXTS.join();

  /** Null for a plan that the saver doesn't have. */
  protected readonly carte = rxResource({
    params: () => this.id(),
    stream: ({ params: id }) =>
      this.dispositifs
        .hasDispositif(id)
        .pipe(switchMap(isHis => (isHis ? this.dispositifs.getCarteDispositif(id) : of(null)))),
  });
  private readonly codeRegroupement = computed(() =>
    this.carte.hasValue() ? this.carte.value()?.codeRegroupement : undefined,
  );
  protected readonly themes = computed(() => planTheme(this.codeRegroupement())?.theme);
  protected readonly family = computed(() => planLook(this.codeRegroupement() ?? '').theme);
}
