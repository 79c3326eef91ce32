import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Tcc } from '@zuv/models';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { EditionLogoComponent } from '../../shared/frame/edition-logo/edition-logo.component';
import { LangSelectorComponent } from '../../shared/lang-selector/lang-selector.component';
import { LangueSelectorProvider } from '../../shared/lang-selector/langue-selector.provider';

const WITH_LANGUAGES: readonly string[] = [Tcc.JYX, Tcc.XIQ, Tcc.FYQ];

/** The edition's logo, and for some editions the choice of the language. */
@Component({
  selector: 'app-connexion-header',
  imports: [EditionLogoComponent, LangSelectorComponent],
  template: `
    @if (config(); as config) {
      <app-edition-logo [tcc]="config.tcc" [labelTc]="config.labelTc" />
      @if (offersLanguages()) {
        <app-lang-selector />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--qeb-4);
      min-height: 48px;
    }
    /* stands in front of the rings on a phone */
    app-lang-selector {
      z-index: 1;
      border-radius: var(--qeb-radius-m);
      background: var(--qeb-surface);
    }
    @media (min-width: 960px) {
      :host {
        justify-content: space-between;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionHeaderComponent {
  private readonly available = toSignal(inject(LangueSelectorProvider).available(), { initialValue: [] });

  protected readonly config = toSignal(inject(CONFIG_PROVIDER).getConfig());
  protected readonly offersLanguages = computed(
    () => this.available().length > 1 && WITH_LANGUAGES.includes(this.config()?.tcc ?? ''),
  );
}
