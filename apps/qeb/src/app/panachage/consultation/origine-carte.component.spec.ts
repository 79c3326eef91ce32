import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import type { PositionDispositif } from '@zuv/models';
import { provideTexts } from '../../../testing/texts';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { originesOf } from '../../core/dispositifs/origines';
import { DialogOpener } from '../../shared/dialog/dialog-opener';
import { CONTRACT_RULES } from './origin-rules';
import { OrigineCarteComponent } from './origine-carte.component';

const part = (
  idDispositif: string,
  naturePoche: string,
  mode: string,
  more: Partial<PositionDispositif> = {},
) =>
  ({
    idDispositif,
    naturePoche,
    codePocheEpargneRetraite: naturePoche,
    modeGestionDispositif: mode,
    mtBrut: 100,
    flagDeployePacte: true,
    positionsSalarieFondsDto: [{ idFonds: idDispositif, mtBrut: 100, mtPMV: 10 }],
    ...more,
  }) as PositionDispositif;
const insured = { dispositifAssurance: 'O' };

/** The rows on the card of the first origin, each with the end of its link. */
async function render(parts: PositionDispositif[]) {
  TestBed.configureTestingModule({
    providers: [
      provideTexts(),
      provideRouter([]),
      { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR' } },
      { provide: CONFIG_PROVIDER, useValue: {} },
      { provide: DialogOpener, useValue: {} },
    ],
  });
  const fixture = TestBed.createComponent(OrigineCarteComponent);
  fixture.componentRef.setInput('origine', originesOf(parts, CONTRACT_RULES)[0]);
  fixture.componentRef.setInput('codeDispositifMetier', '42');
  await fixture.whenStable();
  return Array.from((fixture.nativeElement as HTMLElement).querySelectorAll('.rows > li'), row => {
    const link = row.querySelector('a')?.getAttribute('href')?.replace('/panachage/42/origine/', '') ?? '';
    return `${row.textContent.replace(/\s+/g, ' ').trim()} ${link}`.trim();
  });
}

it.each<[string, PositionDispositif[], RegExp[]]>([
  [
    'contributions with and without a college, one of them without a pocket code',
    [
      part('S1', 'CO', 'PILOTE', { college: 'CADRE' }),
      part('S2', 'CO', 'LIBRE', { codePocheEpargneRetraite: null }),
    ],
    [
      /-- Cadres \(Gestion pilotée\).*S1\/pilote$/,
      /^Cotisations obligatoires -- \(Gestion libre\).*S2\/libre$/,
    ],
  ],
  ['employee savings', [part('S1', 'ES', 'LIBRE')], [/^Montant versé.*10,00 €.*90,00 €$/, /S1\/libre$/]],
  ['a single compartment', [part('S1', 'VVDF', 'PILOTE')], [/^Mode de gestion ?PILOTE.*S1\/pilote$/]],
  [
    'the voluntary payments of an insurer, a compartment for each pocket whoever manages it',
    [
      part('S1', 'VVDF', 'PILOTE', insured),
      part('S2', 'VVDF', 'INTEGRAL', insured),
      part('S3', 'VVNDF', 'LIBRE'),
    ],
    [/^Versements déductibles.*200,00 €.*S1\/pilote$/, /non déductibles.*100,00 €.*S3\/libre$/],
  ],
  [
    'other voluntary payments, by what was paid in',
    [part('S1', 'VVDF', 'LIBRE'), part('S2', 'VVNDF', 'LIBRE')],
    [/^Versements déductibles.*90,00 €$/, /^Versements non déductibles.*90,00 €$/],
  ],
])('shows %s', async (_case, parts, expected) => {
  expect(await render(parts)).toEqual(expected.map(text => expect.stringMatching(text) as unknown));
});
