import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { environment } from '../../../../environments/environment';
import { TradComponent } from '../../glossim/trad.component';
import { IconComponent } from '../../ui/icon/icon.component';

/**
 * One option of a choice. The host listens to the clicks and says which card is active:
 *
 *     <div class="choices">
 *       <app-carte-choix text="versement#…" imageLink="rib_grey.svg" [active]="mode() === 'PRELEV'" (click)="…" />
 */
@Component({
  selector: 'app-carte-choix',
  imports: [IconComponent, NgTemplateOutlet, RouterLink, TradComponent],
  templateUrl: './cartes-choix.component.html',
  styleUrl: './cartes-choix.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartesChoixComponent {
  readonly text = input.required<string>();
  /** File name in the icon folder. */
  readonly imageLink = input<string | null>();
  readonly descriptionKey = input<string | null>();
  readonly active = input(false);
  readonly disabledCard = input(false);
  /** Why the option can't be chosen, in place of its icon. */
  readonly blockProfilKey = input<string | null>();
  /** Family of the plan: "c-peg", "c-per" or "c-hes". */
  readonly colorThemeClass = input('');
  readonly redirectLink = input<string | null>();

  protected readonly icon = computed(() => {
    const file = this.imageLink();
    return file && !this.disabledCard() ? `url(${environment.path.icon}${file})` : null;
  });

  /** The keyboard does what the pointer does, for the host and for the link around the card. */
  protected press(event: Event): void {
    event.preventDefault();
    (event.currentTarget as HTMLElement).click();
  }
}
