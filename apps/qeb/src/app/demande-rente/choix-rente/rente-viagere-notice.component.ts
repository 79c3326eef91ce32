import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TradComponent } from '../../shared/glossim/trad.component';
import { CardInfoComponent } from '../../shared/ui/card-info/card-info.component';

@Component({
  selector: 'app-rente-viagere-reversible-notice',
  imports: [CardInfoComponent, TradComponent],
  template: `
    <app-card-info>
      <trad body key="demande-rente#demande_rente.main_page.choix_rente.kwel.rente_viagere_reversible" />
    </app-card-info>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RenteViagereNoticeComponent {}
