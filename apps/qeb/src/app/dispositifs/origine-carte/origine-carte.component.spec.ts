import { TestBed } from '@angular/core/testing';
import { provideTexts } from '../../../testing/texts';
import { APP_PROVIDER } from '../../core/app/app.provider';
import type { CompartimentOrigine, Origine } from '../../core/dispositifs/origines';
import { OrigineCarteComponent } from './origine-carte.component';

const navigate = vi.fn();
const compartment = (fields: Partial<CompartimentOrigine> = {}): CompartimentOrigine => ({
  codePocheEpargneRetraite: 'etp',
  montant: 100,
  libelleSpecifiquePocheEpargneRetraite: '',
  idCompartiment: 'S1',
  modeGestion: 'LIBRE',
  college: null,
  ...fields,
});
const integral = compartment({ college: 'RESERVE', modeGestion: 'INTEGRAL' });
const versements = { vvdf: 90, vvndf: 55, vvdfPMV: 10, vvndfPMV: -5 };

async function render(inputs: Partial<Origine> & Record<string, unknown>) {
  TestBed.configureTestingModule({
    providers: [provideTexts(), { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR', navigate } }],
  });
  const fixture = TestBed.createComponent(OrigineCarteComponent);
  const all = { mtBrut: 150, naturePoche: 'CO', codeDispositifMetier: 'PEE', ...inputs };
  for (const [name, value] of Object.entries(all)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return {
    rows: Array.from(page.querySelectorAll('.rows > li'), row =>
      Array.from(row.children, cell => cell.textContent.replace(/\s+/g, ' ').trim()).join(' '),
    ),
    open: () => page.querySelector<HTMLButtonElement>('.rows button')?.click(),
  };
}

it.each([
  [
    'both kinds of voluntary payments, whatever they hold',
    { naturePoche: 'VVMerged', versements, compartArt83: [compartment()] },
    [/^Versements déductibles.* 10,00 € 90,00 €$/, /^Versements non déductibles.* −5,00 € 55,00 €$/],
  ],
  [
    'a whole left to somebody else',
    { naturePoche: 'VVMerged', versements, isDiscretionnaire: true, compartArt83: [integral] },
    [/^Cotisations obligatoires -- Réserve \(Gestion intégrale\) 100,00 €/, /^Le reste 50,00 €$/],
  ],
  [
    'what was paid into such a whole without a compartment',
    { naturePoche: 'VVMerged', versements, isDiscretionnaire: true },
    [/^Versements déductibles.* 90,00 €$/, /^Versements non déductibles.* 55,00 €$/],
  ],
  [
    'words for a compartment without a code, and for any college',
    {
      college: 'CADRE',
      compartArt83: [
        compartment({ codePocheEpargneRetraite: '', college: 'CADRE' }),
        compartment({ idCompartiment: 'S2', college: 'Navigants' }),
      ],
    },
    [/^Cotisations obligatoires -- Cadres \(/, / -- Navigants \(/],
  ],
  ['contributions without a college', { mtPmv: 20 }, [/^Montant versé.* 20,00 € 130,00 €$/]],
  ['no payments without a gain that is known', {}, []],
  ['gains that the company hides', { mtPmv: 20, displayPmv: false }, []],
  [
    'compartments, one of them empty, one with a name of its own',
    {
      isArt83: true,
      compartArt83: [
        compartment({ montant: 0 }),
        compartment(),
        compartment({ idCompartiment: 'S2', libelleSpecifiquePocheEpargneRetraite: 'Réserve A' }),
      ],
    },
    [/^Cotisations obligatoires 100,00 €/, /^Réserve A 100,00 €/],
  ],
  ['a single compartment', { isArt83: true, compartArt83: [compartment()] }, [/^Mode de gestion LIBRE /]],
  ['none', { isArt83: true }, []],
])('shows %s', async (_case, inputs, expected) => {
  const { rows } = await render(inputs);
  expect(rows).toHaveLength(expected.length);
  expected.forEach((text, row) => expect(rows[row]).toMatch(text));
});

it.each([
  [{ partPilote: 100 }, [['/dispositif', 'PEE', 'pilotee', 'S1']]],
  [{}, [['/dispositif', 'PEE', 'nonPilotee'], { type: 'S1' }]],
])('leads from a compartment with %j to its own page', async (fields, target) => {
  const { open } = await render({ isArt83: true, compartArt83: [compartment(fields)] });
  open();
  expect(navigate).toHaveBeenLastCalledWith(...target);
});
