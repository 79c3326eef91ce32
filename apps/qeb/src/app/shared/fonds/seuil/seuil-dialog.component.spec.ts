import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { TestBed } from '@angular/core/testing';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { SeuilDialogComponent } from './seuil-dialog.component';
import type { SeuilDialogData } from './seuil.model';

const PART = { id: 'I1', type: 'VPP', libelle: '', sensPlancher: true };
const ACTION = { id: 'I2', type: 'ACTION', libelle: 'Cardoval', sensPlancher: false, devise: 'USD' };

async function render(data: Partial<SeuilDialogData> = {}) {
  const close = vi.fn();
  const fond = { instrumentsDeclenchement: [PART, ACTION] };
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR' } },
      { provide: DIALOG_DATA, useValue: { fond, typeDispositif: 'PEG', ...data } },
      { provide: DialogRef, useValue: { close, config: {} } },
    ],
  });
  const fixture = TestBed.createComponent(SeuilDialogComponent);
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  const apply = async (text: string) => {
    const input = page.querySelector('input')!;
    input.value = text;
    input.dispatchEvent(new Event('input'));
    page.querySelector('form')!.dispatchEvent(new Event('submit'));
    await fixture.whenStable();
  };
  return { fixture, page, close, apply };
}

describe('the threshold dialog', () => {
  it('asks for a price above 0 in the currency of the chosen instrument', async () => {
    const { fixture, page, close, apply } = await render();
    const select = page.querySelector('select')!;
    expect([select.selectedIndex, page.querySelector('.unit')!.textContent]).toEqual([-1, '€']);
    select.selectedIndex = 1;
    select.dispatchEvent(new Event('change'));
    await fixture.whenStable();
    expect(page.querySelector('.unit')!.textContent).toBe('USD');

    await apply('0');
    expect(page.textContent).toContain('Saisissez un prix supérieur à 0.');
    await apply('36,5');
    expect(close.mock.calls).toEqual([[{ seuil: { instrument: ACTION, seuil: 36.5 } }]]);
  });

  it('needs a price alone where there is one instrument, and tells the deadline', async () => {
    const fond = { instrumentsDeclenchement: [PART] };
    const { page, close, apply } = await render({ fond, dateDelai: '2026-09-14' });
    expect(page.textContent).toMatch(/Prix de la part du fonds supérieur ou égal à[^]*14\/09\/2026/);
    expect(page.textContent).not.toContain('Supprimer le seuil');
    await apply('150');
    expect(close).toHaveBeenCalledWith({ seuil: { instrument: PART, seuil: 150 } });
  });

  it('shows an existing threshold and removes it', async () => {
    const { page, close } = await render({ seuil: { instrument: { ...ACTION }, seuil: 12.3456 } });
    expect([page.querySelector('select')!.selectedIndex, page.querySelector('input')!.value]).toEqual([
      1,
      '12,3456',
    ]);
    page.querySelector<HTMLElement>('footer [type=button]')!.click();
    expect(close).toHaveBeenCalledWith({ delete: true });
  });
});
