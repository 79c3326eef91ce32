/*
 * Lays out a page of elements that are drawn by styles, with the markup in a template file of its
 * own. The class holds nothing but two constant lists for that template to read, and the cards
 * flow in columns without being split across them.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SharedModule } from '../shared/shared.module';

/** The elements that are style sheet alone. */
@Component({
  imports: [SharedModule],
  templateUrl: './elements.samples.html',
  styles: `
    .kit {
      columns: 320px;
      column-gap: 20px;
    }
    .card {
      break-inside: avoid;
      margin-bottom: 20px;
    }
    h2 {
      margin-bottom: 20px;
    }
    .family {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 12px;
    }
    .mark {
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
      border-radius: var(--qeb-radius-m);
      background: var(--plan);
      color: #fff;
    }
    .stack {
      display: grid;
      gap: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ElementsSamples {
  /**
   * The members are protected, so the template can read them but other classes cannot. Renaming a
   * field here means looking at the template file too.
   */
  protected readonly families = [
    { type: 'PEE', name: 'Épargne salariale', icon: 'plan_savings' },
    { type: 'PERCO', name: 'Épargne retraite', icon: 'plan_retirement' },
    { type: 'HES', name: 'Autre épargne', icon: 'plan_other' },
  ];
  /**
   * The look is a class name and does not match the icon name: the warning look goes with the
   * "danger" icon, and the danger look with "alert".
   */
  protected readonly notes = [
    { look: '', icon: 'info', text: 'Votre demande sera traitée sous 3 jours ouvrés.' },
    { look: 'note-warning', icon: 'danger', text: 'Ce versement vous rapproche du plafond annuel.' },
    { look: 'note-danger', icon: 'alert', text: 'Ce code ne correspond pas. Saisissez le dernier SMS reçu.' },
    { look: 'note-success', icon: 'check-solid', text: 'Votre adresse est à jour.' },
  ];
}
