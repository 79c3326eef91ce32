import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TradComponent } from '../../shared/glossim/trad.component';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';

/** Stands in a step whose address names a contract or a compartment that the saver doesn't have. */
@Component({
  selector: 'app-compartiment-inconnu',
  imports: [NothingComponent, RouterLink, TradComponent],
  template: `
    <app-nothing class="card" kind="unmatched" title="panachage#inconnu.titre" text="panachage#inconnu.texte">
      <a class="btn" [routerLink]="backTo()"><trad key="panachage#inconnu.retour" /></a>
    </app-nothing>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CompartimentInconnuComponent {
  readonly backTo = input.required<string>();
}
