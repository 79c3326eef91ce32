/*
 * Hands the page's content as a template to `<glossim>`, together with the two namespaces that its
 * prefixed keys use, `dashboard` and `vuxo-core:country`. Pressing the word in the last text
 * raises a counter, and the line below puts that number into another text.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { ClickInGlossimDirective } from '../shared/glossim/click-in-glossim.directive';
import { I18nDebuggerComponent } from '../shared/glossim/i18n-debugger.component';
import { LangSelectorComponent } from '../shared/lang-selector/lang-selector.component';
import { SharedModule } from '../shared/shared.module';

/** Texts with values, with a word to press, without a text; the language, and the frames around them all. */
@Component({
  imports: [ClickInGlossimDirective, I18nDebuggerComponent, LangSelectorComponent, SharedModule],
  template: `
    <glossim ns="dashboard, vuxo-core:country" [templateRef]="content" />
    <ng-template #content>
      <h1><trad key="dashboard#dashboard.epargne.title.epargne" /></h1>
      <p><app-lang-selector /></p>
      <p><trad key="vuxo-core:country#code.FRA" /></p>
      <p>
        <trad key="dashboard#dashboard.bad_timezone.body" [interpolation]="{ timezone: 'America/Cayenne' }" />
      </p>
      <p>
        <trad
          key="Retraite # 2, <u>dont voici la règle</u>"
          appClickInGlossim
          (clickOnTarg)="pressed.set(pressed() + 1)"
        />
        {{ 'ui.label.x_mois' | translate: { mois: pressed() } }}
      </p>
    </ng-template>
    <I18nDebug />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextsSamples {
  /**
   * Passed on as `mois`: after two presses the text gets `{ mois: 2 }`. As a signal it redraws the
   * page under `OnPush` too.
   */
  protected readonly pressed = signal(0);
}
