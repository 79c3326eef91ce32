/*
 * Shows the page of useful information, a title bar over the content block `infos_utiles`. Both
 * stand in a template that is handed to `glossim` with the namespace `help`, because an
 * `ng-template` draws nothing where it is written.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { GlossimComponent } from '../shared/glossim/glossim.component';
import { SubnavComponent } from '../shared/subnav/subnav.component';
import { ContentBlockComponent } from '../shared/ui/content-block/content-block.component';

@Component({
  selector: 'app-info-utiles',
  imports: [ContentBlockComponent, GlossimComponent, SubnavComponent],
  template: `
    <glossim ns="help" [templateRef]="page" />
    <ng-template #page>
      <main class="page view column stack">
        <app-subnav [navInfo]="{ text: { key: 'help#infos.title.utiles' } }" />
        <app-content-block class="card" name="infos_utiles" />
      </main>
    </ng-template>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoUtilesComponent {}
