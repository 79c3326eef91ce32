import { ChangeDetectionStrategy, Component } from '@angular/core';
import { NothingComponent } from '../shared/ui/nothing/nothing.component';
import { RingsComponent } from '../shared/ui/rings/rings.component';

/** What stands where data would be, and the rings that count years. */
@Component({
  imports: [NothingComponent, RingsComponent],
  template: `
    <h1>Nothing</h1>
    <div class="grid">
      <app-nothing class="card" kind="failed" />
      <app-nothing class="card" kind="empty">
        <a class="btn" href="#/samples">Faire un versement</a>
      </app-nothing>
      <app-nothing class="card" kind="unmatched" button="ui.button.retour" />
      <div class="card state"><app-rings [count]="6" [grown]="true" /></div>
    </div>
  `,
  styles: `
    .grid {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(300px, 1fr));
      gap: 20px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NothingSamples {}
