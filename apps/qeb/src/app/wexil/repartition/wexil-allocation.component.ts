import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import { frenchDay } from '@zuv/utils';
import { map } from 'rxjs';
import { APP_PROVIDER } from '../../core/app/app.provider';
import type { CarteWexil } from '../../core/wexil/wexil-journey.model';
import { TranslatePipe } from '../../shared/glossim/translate.pipe';
import { buildConeChart } from '../cone/charts';
import { WexilConeComponent } from '../cone/wexil-cone.component';
import { WEXIL_PROVIDER } from '../wexil.provider';
import type { Period, RepartitionWexil } from './repartition';
import { RepartitionSecteurComponent } from './repartition-secteur.component';
import { WexilPlacementsComponent } from './wexil-placements.component';
import { WexilSwitchComponent } from './wexil-switch.component';

/** The current and the suggested allocation, and what the second may bring: for the proposal and the consultation. */
@Component({
  selector: 'app-wexil-allocation',
  imports: [RepartitionSecteurComponent, WexilConeComponent, WexilPlacementsComponent, WexilSwitchComponent],
  template: `
    @let data = wexilData();
    <app-wexil-switch (switchChange)="period.set($event)" />
    <app-repartition-secteur
      [pieData]="data.pieData"
      [sectActivite]="data.sectActivite"
      [zonesGeo]="data.zonesGeo"
      [period]="period()"
    />
    <app-wexil-placements [placements]="data.placements" [carte]="carte()" [period]="period()" />
    <app-wexil-cone [chart]="cone" />
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WexilAllocationComponent {
  private readonly wexil = inject(WEXIL_PROVIDER);
  private readonly texts = { locale: inject(APP_PROVIDER).activeLng, translate: inject(TranslatePipe) };

  readonly wexilData = input.required<RepartitionWexil>();
  readonly carte = input.required<CarteWexil>();
  /** Until the horizon, in years. */
  readonly duree = input.required<number>();

  protected readonly period = signal<Period>('before');
  protected readonly cone = rxResource({
    params: this.duree,
    stream: ({ params: duree }) =>
      this.wexil.getDataRendementCone(duree).pipe(map(cone => buildConeChart(cone, frenchDay(), this.texts))),
  });
}
