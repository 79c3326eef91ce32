import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { AlerteRendue } from '../core/alerte/alerte.model';
import { AlertesSliderComponent } from '../shared/alertes-slider/alertes-slider.component';

const alerte = (title: string, text: string): AlerteRendue => ({
  title,
  body: `<div>${text} <a href="#/samples">Lire l’article</a></div>`,
  codeMaquette: 'COMM',
});

/** Alerts as cards. */
@Component({
  imports: [AlertesSliderComponent],
  template: `
    <h1>Alerts</h1>
    <app-alertes-slider
      [alertes]="alertes"
      [options]="{ slidesPerView: 'auto', spaceBetween: 20, centeredSlides: true }"
    />
    <br />
    <app-alertes-slider [alertes]="[alertes[0]!]" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlertesSamples {
  protected readonly alertes = [
    alerte('Préparer sa retraite pas à pas', 'Trois gestes simples, à faire cette année.'),
    alerte('Vos fonds et le climat', 'Ce que financent vos placements.'),
    alerte(
      'Cinq ans, et après\u00a0?',
      'Ce que deviennent vos sommes quand elles se débloquent, expliqué en trois minutes.',
    ),
  ];
}
