import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { APP_PROVIDER } from '../core/app/app.provider';
import { SIMULATEUR_PROVIDER } from '../core/simulateur-retraite/simulateur.provider';
import { SharedModule } from '../shared/shared.module';

/** The partner's terms and privacy policy, where the configuration names them. */
@Component({
  selector: 'app-liens-sapiendo',
  imports: [SharedModule],
  template: `
    <footer class="end">
      @for (link of links; track link.label) {
        <a [href]="link.url" (click)="open($event, link.url)"><trad [key]="link.label" /></a>
      }
    </footer>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LiensSapiendoComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly simulateur = inject(SIMULATEUR_PROVIDER);

  protected readonly links = [
    { label: 'simulateur#liens.cgu', url: this.simulateur.sapiendoUrlCgu ?? '' },
    { label: 'simulateur#liens.confidentialite', url: this.simulateur.sapiendoUrlConfidentialite ?? '' },
  ].filter(({ url }) => url);

  protected open(event: Event, url: string): void {
    event.preventDefault();
    this.app.navigateExternal(url);
  }
}
