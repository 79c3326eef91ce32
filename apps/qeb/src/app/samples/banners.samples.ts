/*
 * Puts one banner component through four uses: two service messages given as traficInfo, then a
 * single alert and a whole list given as alerte. The data is constant, and a builder fills the
 * fields that the alerts have in common.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { Alerte } from '@zuv/models';
import { TraficInfoComponent } from '../shared/alertes/trafic-info/trafic-info.component';

/**
 * The title doubles as the code, so two alerts with the same title would share a code. The data
 * field is a JSON string, not an object, and its date key is the one named by the placeholder in
 * the first alert below.
 */
function alert(type: string | null, title: string, body: string): Alerte {
  return {
    code: title,
    codeMaquetteAlerte: 'none',
    categorie: 'TABLEAU_DE_BORD',
    contexte: null,
    type,
    title,
    body: `<div>${body}</div>`,
    data: '{"date":"14/03/2026"}',
    actionUrl: null,
    idEvenement: null,
  };
}

/** Service information, one alert, and alerts grouped by kind. */
@Component({
  imports: [TraficInfoComponent],
  template: `
    <h1>Banners</h1>
    <div class="stack">
      <app-trafic [traficInfo]="service" />
      <app-trafic [traficInfo]="update" />
      <app-trafic [alerte]="alerts[0]" />
      <app-trafic [alerte]="alerts" />
    </div>
  `,
  styles: `
    .stack {
      display: grid;
      gap: 20px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BannersSamples {
  protected readonly service = {
    title: 'Interruption de service <b>samedi 21 mars</b> de 8 h à 12 h, pour la maintenance de nos serveurs',
    body: '<p>Vos opérations en cours ne sont pas touchées.</p>',
  };
  /**
   * Translation keys stand here in place of text, and the key flag tells this object apart from
   * the one above.
   */
  protected readonly update = {
    title: 'ui.component.trafic_info.app_update.title',
    body: 'ui.component.trafic_info.app_update.body',
    key: true,
  };
  /**
   * Angular does not interpolate the date placeholder, because it sits in a class string and not
   * in the template: it reaches the component as written. The first entry is also shown alone, and
   * the third covers a null type.
   */
  protected readonly alerts = [
    alert('WARNING', 'Un document à compléter', 'Ajoutez un justificatif d’identité avant le {{date}}.'),
    alert(
      'INFO',
      'Sélune Obligations change d’indice',
      'Vos parts ne bougent pas. <a href="#/samples">En savoir plus</a>',
    ),
    alert(null, 'Votre relevé annuel est prêt', 'Retrouvez-le dans vos documents.'),
    alert('DANGER', 'Votre adresse n’est plus valable', 'Un courrier nous est revenu.'),
  ];
}
