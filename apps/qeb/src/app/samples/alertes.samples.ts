/*
 * Shows alert cards in two sliders, then fund widgets fed with fixed values, then buttons that
 * open the frozen-fund dialog. Two small builders turn short strings into the shapes the
 * components take. A click hands one fund or the whole list to the dialog, and the value it closes
 * with comes back through a signal into the live region of the template.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import type { AlerteRendue } from '../core/alerte/alerte.model';
import type { FondEnRecyclage } from '../shared/fonds/alerte-fond-recyclage/alerte-fond-recyclage.component';
import { AlerteFondComponent } from '../shared/fonds/alerte-vl/alerte-fond.component';
import { AlerteVlComponent } from '../shared/fonds/alerte-vl/alerte-vl.component';
import { AlertesSliderComponent } from '../shared/alertes/alertes-slider/alertes-slider.component';
import { dialogOpener } from '../shared/dialog/dialog-opener';

/**
 * The text enters the HTML string as it is, so a sample may carry markup, and a literal ampersand
 * has to be written as an entity.
 */
const alerte = (title: string, text: string): AlerteRendue => ({
  title,
  body: `<div>${text} <a href="#/samples">Lire l’article</a></div>`,
  codeMaquette: 'COMM',
});
/**
 * One name fills both label fields. Dates are year-month-day strings, such as 2026-03-24.
 */
const fonds = (libelleFonds: string, dateFinTrtII: string): FondEnRecyclage => ({
  libelleFonds,
  libelle: libelleFonds,
  dateFinTrtII,
});

/** Alerts as cards, and the widgets around a fund. What they send needs a saver who is signed in. */
@Component({
  imports: [AlerteFondComponent, AlerteVlComponent, AlertesSliderComponent],
  template: `
    <h1>Alerts</h1>
    <app-alertes-slider
      [alertes]="alertes"
      [options]="{ slidesPerView: 'auto', spaceBetween: 20, centeredSlides: true }"
    />
    <br />
    <app-alertes-slider [alertes]="[alertes[0]!]" />
    <br />
    <section class="card">
      <h2>Orvane Actions Monde, 142,37 €</h2>
      <app-alerte-vl theme="blue" [fond]="{ idFonds: 'F01', vl: 142.37 }" />
    </section>
    <br />
    <section class="card">
      <app-alerte-fond [displayBackButton]="true">Sélune Obligations Monde change d’indice.</app-alerte-fond>
    </section>
    <br />
    <div class="row">
      <button type="button" class="btn" (click)="recycle(funds[0])">One frozen fund</button>
      <button type="button" class="btn" (click)="recycle(funds)">Three frozen funds</button>
      <span aria-live="polite">{{ result() }}</span>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlertesSamples {
  private readonly dialog = dialogOpener();
  /**
   * A signal, because the component is OnPush: setting it when the dialog closes is what gets the
   * text redrawn.
   */
  protected readonly result = signal('');

  /**
   * The second slider reads the first entry with a non-null assertion, so the list must not become
   * empty.
   */
  protected readonly alertes = [
    alerte('Préparer sa retraite pas à pas', 'Trois gestes simples, à faire cette année.'),
    alerte('Vos fonds et le climat', 'Ce que financent vos placements.'),
    alerte(
      'Cinq ans, et après\u00a0?',
      'Ce que deviennent vos sommes quand elles se débloquent, expliqué en trois minutes.',
    ),
  ];
  /**
   * The first button passes the first object and the second the whole array, so the dialog
   * receives two shapes of data. The second label says three, which ties it to the length of this
   * list.
   */
  protected readonly funds = [
    fonds('Sélune Obligations Monde', '2026-03-24'),
    fonds('Hestrel Diversifié', '2026-03-31'),
    fonds('Norlune Climat', '2026-04-02'),
  ];

  protected recycle(data: unknown): void {
    // The component is imported on click, and the type taken from the same module at the top is
    // erased when compiled, so it does not load the dialog early. A dialog closed without a value
    // shows "Closed with undefined", since String accepts undefined.
    this.dialog
      .open(
        () =>
          import('../shared/fonds/alerte-fond-recyclage/alerte-fond-recyclage.component').then(
            m => m.AlerteFondRecyclageComponent,
          ),
        data,
        { disableClose: true },
      )
      .closed.subscribe(result => this.result.set(`Closed with ${String(result)}`));
  }
}
