import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { GlossimComponent } from '../../shared/glossim/glossim.component';
import { type NavInformation, SubnavComponent } from '../../shared/subnav/subnav.component';
import { ContentBlockComponent } from '../../shared/ui/content-block/content-block.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { CasDeblocageComponent } from '../cas-deblocage/cas-deblocage.component';
import { FamilySwitchComponent } from '../family-switch.component';
import { FiscaliteComponent } from '../fiscalite/fiscalite.component';
import { INFOS_PROVIDER } from '../infos.provider';
import { InformationsSecuriteComponent } from './informations-securite.component';

export type Sections = Partial<Record<'deblocages' | 'securite' | 'fiscalite', boolean>>;

/** Shows the sections that its route asks for; without any, how to make a complaint. */
@Component({
  selector: 'app-a-propos',
  imports: [
    CasDeblocageComponent,
    ContentBlockComponent,
    FamilySwitchComponent,
    FiscaliteComponent,
    GlossimComponent,
    InformationsSecuriteComponent,
    LoadedDirective,
    SubnavComponent,
  ],
  templateUrl: './a-propos.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AProposComponent {
  private readonly infos = inject(INFOS_PROVIDER);

  readonly datas = input.required<Sections>();
  readonly navInformation = input<NavInformation>();
  /** A saver who holds both families may switch between their contents. */
  readonly boutonToggleActive = input(false);

  protected readonly families = rxResource({ stream: () => this.infos.getFamilies() });
  protected readonly suffix = linkedSignal(() => this.families.value()?.first ?? '');

  protected onSwitch(isZuv: boolean): void {
    this.suffix.set(isZuv ? '' : '-jyx');
  }
}
