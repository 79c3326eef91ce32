import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { ModalInfosDeblocageComponent } from './modal-infos-deblocage.component';

const TABLE = `
  <div class="all pee">Wedding</div>
  <div class="all pee perco percol">Home</div>
  <div class="all percol">Closure</div>`;

async function render(typeDispositif: string, libelleDispositifMetier: string, failures = 0) {
  const loadExternalContent = () => (failures-- > 0 ? throwError(() => new Error('down')) : of(TABLE));
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR', loadExternalContent } },
      { provide: DIALOG_DATA, useValue: { typeDispositif, libelleDispositifMetier } },
      { provide: DialogRef, useValue: { config: {} } },
    ],
  });
  const fixture = TestBed.createComponent(ModalInfosDeblocageComponent);
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  const cases = () =>
    Array.from(page.querySelectorAll<HTMLElement>('.all'))
      .filter(row => row.style.display !== 'none')
      .map(row => row.textContent);
  return { fixture, page, cases };
}

describe('the early-release cases of a plan', () => {
  it.each([
    ['PEG', 'PEG', ['Wedding', 'Home']],
    ['PERCO', 'PERCO', ['Home']],
    ['PERCO', 'PER COL', ['Home', 'Closure']],
    ['ART 83', 'Contrat', ['Wedding', 'Home', 'Closure']],
    ['HES', 'Actions', []],
  ])('of type %s, named %s', async (type, libelle, expected) => {
    expect((await render(type, libelle)).cases()).toEqual(expected);
  });

  it('can be asked for again after a failure', async () => {
    const { fixture, page, cases } = await render('PEG', 'PEG', 1);
    expect(cases()).toEqual([]);
    Array.from(page.querySelectorAll('button'))
      .find(button => button.textContent.includes('Réessayer'))!
      .click();
    await fixture.whenStable();
    expect(cases()).toHaveLength(2);
  });
});
