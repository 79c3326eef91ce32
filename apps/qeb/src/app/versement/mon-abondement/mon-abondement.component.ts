import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  signal,
  viewChildren,
} from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { OavDisponible } from '@zuv/models';
import { forkJoin, map, switchMap } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { AbondementProvider } from '../../core/entreprise/abondement/abondement.provider';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { planLook } from '../../shared/dispositifs/plan-look';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import { HelpWidgetComponent } from '../../shared/help/help-widget/help-widget.component';
import { RecapLinesComponent } from '../../shared/journey/recap-lines.component';
import { reglesAbondement } from '../../shared/regles-abondement/regles-abondement';
import { SharedModule } from '../../shared/shared.module';
import { SubnavComponent } from '../../shared/subnav/subnav.component';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { NothingComponent } from '../../shared/ui/nothing/nothing.component';
import { bilanOf } from './bilan-abondement';

/** The matching that the saver has received, what is left of it, its ceilings and its rules, company by company. */
@Component({
  selector: 'app-mon-abondement',
  imports: [
    AmountTextPipe,
    HelpWidgetComponent,
    LoadedDirective,
    NothingComponent,
    RecapLinesComponent,
    SharedModule,
    SubnavComponent,
  ],
  templateUrl: './mon-abondement.component.html',
  styleUrl: './mon-abondement.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MonAbondementComponent {
  private readonly app = inject(APP_PROVIDER);
  private readonly versement = inject(VERSEMENT_PROVIDER);
  private readonly matching = inject(AbondementProvider);
  private readonly showRules = reglesAbondement();
  private readonly blocks = viewChildren<ElementRef<HTMLElement>>('block');

  /** From the address: the plan to scroll to. */
  readonly codedispositifMetier = input<string>();

  protected readonly planLook = planLook;
  /** The saver's own company, until he chooses another. Who comes back from his payment finds the one that he pays for. */
  protected readonly chosen = signal(
    this.versement.choixOperation === 'abondement' ? this.versement.idEntrepriseChoisie : null,
  );
  protected readonly listeEntreprises = signal<{ idEntreprise: string; libelleEntreprise: string }[]>([]);
  protected readonly idEntrepriseChoisie = computed(
    () => this.chosen() ?? (this.listeEntreprises().length ? this.versement.idEntreprise : ''),
  );

  protected readonly bilan = rxResource({
    params: () => ({ chosen: this.chosen() }),
    stream: ({ params: { chosen } }) =>
      this.versement.load().pipe(
        switchMap(() => {
          this.listeEntreprises.set(
            this.versement.getSalaries().filter(({ statut }) => statut === 'PRESENT'),
          );
          return this.rechargeAbondement(chosen ?? this.versement.idEntreprise);
        }),
      ),
  });

  constructor() {
    const scrolling = afterRenderEffect(() => {
      const anchor = this.blocks().find(
        ({ nativeElement }) => nativeElement.id === this.codedispositifMetier(),
      );
      if (!anchor) return;
      const isCalm = matchMedia('(prefers-reduced-motion: reduce)').matches;
      anchor.nativeElement.scrollIntoView({ behavior: isCalm ? 'auto' : 'smooth', block: 'nearest' });
      scrolling.destroy();
    });
  }

  protected showRegle(
    { origine: oav, idDispositif, cadre, trigger }: OavDisponible,
    idEnt: string,
    titreDispositif: string,
  ): void {
    this.showRules({ idEnt, idDispositif, oav, cadre, trigger, titreDispositif });
  }

  protected pay(idEntreprise: string): void {
    this.versement.addTypeChoice('abondement', idEntreprise);
    this.app.navigate(['/versement/versement-dispositif']);
  }

  private rechargeAbondement(idEnt: string) {
    return forkJoin({
      recu: this.matching.getAbondement(idEnt),
      dispositifs: this.matching.getDispositifsAbondables(idEnt),
      optimisation: this.versement.getOptVersement('abondement', idEnt),
    }).pipe(
      map(answers => ({
        idEnt,
        hideJauge: idEnt !== this.versement.idEntreprise,
        ...bilanOf(answers, this.versement.getEntrepriseById(idEnt), this.versement.getSalarieEnt(idEnt)),
      })),
    );
  }
}
