import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { TestBed } from '@angular/core/testing';
import type { Encart, Operation, PositionDispositif } from '@zuv/models';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import { APP_PROVIDER } from '../../core/app/app.provider';
import { FILES } from '../../core/device';
import { BoModifierComponent } from './bo-modifier/bo-modifier.component';
import { defaultOptionsText } from './message-saisie-prime/default-options';
import { PresidentWordContentComponent } from './president-word/president-word-content.component';

const backEnd = localBackEnd();
const formOf = async (id: string) => ((await backEnd.ask('GET', `/api/operation/${id}`)) as Operation[])[0]!;

describe('the default options of a bonus', () => {
  const fund = (libelleFonds: string, pourcentageINT: number, flagINT = true) => ({
    libelleFonds,
    flagINT,
    pourcentageINT,
    flagRSP: true,
    pourcentageRSP: 100 - pourcentageINT,
  });
  const free = (...positionsSalarieFondsDto: object[]) => ({
    libelleDispositifMetier: 'PEG',
    modeGestionDispositif: 'LIBRE',
    positionsSalarieFondsDto,
  });
  const managed = (more: object) => ({ ...free(fund('A', 0)), modeGestionDispositif: 'PILOTE', ...more });
  const grillesPilotageDto = [{ profilDeRisque: 'PRUDENT' }];

  it.each<[string, string, object[], string]>([
    ['the fund that takes all', 'INT', [free(fund('A', 0), fund('B', 100))], 'fonds(B,PEG,mode_libre()).'],
    [
      'the other share for any other case',
      'RSP',
      [free(fund('A', 0), fund('B', 100))],
      'fonds(A,PEG,mode_libre()).',
    ],
    ['no fund of a split', 'INT', [free(fund('A', 60), fund('B', 40))], ''],
    ['no fund that is not eligible', 'INT', [free(fund('A', 100, false))], ''],
    ['no profile that she hasn’t chosen', 'INT', [managed({ grillesPilotageDto })], 'no_profil(PEG)'],
    [
      'the saver’s own profile',
      'INT',
      [managed({ grillesPilotageDto, profilePilotageDto: { profilDeRisque: 'DYNAMIQUE' } })],
      'profil_risque(dynamique,PEG)',
    ],
    [
      'each plan in turn, decoded',
      'INT',
      [free(fund('A &amp; B &amp; C', 100)), free(), managed({ grillesPilotageDto: [] })],
      'fonds(A & B & C,PEG,mode_libre()). no_profil(PEG)',
    ],
    ['one sentence for value sharing', 'PPV', [], 'ppv()'],
  ])('name %s', (_, casDeGestion, plans, expected) => {
    const operation = { casDeGestion, operationCollective: { cadre: casDeGestion } } as Operation;
    const translate = (key: string, values = {}) =>
      `${key.split('.').at(-1)}(${Object.values(values).join()})`;
    expect(defaultOptionsText(operation, plans as PositionDispositif[], translate, code => code)).toBe(
      expected,
    );
  });
});

describe('the dialog that opens a form again', () => {
  async function open(idOp: string) {
    const close = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: DIALOG_DATA, useValue: { idOp } },
        { provide: DialogRef, useValue: { config: {}, close } },
      ],
    });
    const { sent } = await saverStore(backEnd, '10000023');
    const navigate = vi.spyOn(TestBed.inject(APP_PROVIDER), 'navigate').mockReturnValue();
    const dialog = TestBed.createComponent(BoModifierComponent).nativeElement as HTMLElement;
    const says = (text: string) => vi.waitFor(() => expect(dialog.textContent).toContain(text));
    const button = () => vi.waitUntil(() => dialog.querySelector<HTMLElement>('.btn-main'), 15_000);
    return { dialog, says, button, close, navigate, sent };
  }

  it.each([
    ['OI-2301', 'selon votre profil équilibre', '/prime/OI-2301', ''],
    ['OI-2303', 'valider un nouveau', '/amed/OI-2303', '?cas=echeanceLegale'],
    ['OI-2304', 'valider un nouveau', '/transfert-cet/OI-2304', ''],
  ])('opens %s, once, and leads to its journey', async (id, text, path, query) => {
    const { says, button, close, navigate, sent } = await open(id);
    await says(text);
    (await button()).click();
    (await button()).click();
    await vi.waitFor(() => expect(navigate).toHaveBeenCalledWith([path]));
    expect(close).toHaveBeenCalledBefore(navigate);
    expect(
      sent.filter(request => request.startsWith('PUT')).map(request => /\?.*|$/.exec(request)?.[0]),
    ).toEqual([query]);
    expect((await formOf(id)).statut).toBe('EN_COURS');
  });

  it('stays open, and says so, when the deadline has passed', async () => {
    const { says, button, close } = await open('OI-2305');
    (await button()).click();
    await says('La date limite est passée');
    expect(close).not.toHaveBeenCalled();
  });

  it('offers nothing to confirm for a form that is unknown', async () => {
    const { dialog, says } = await open('OI-0');
    await says('Réessayer');
    expect(dialog.querySelector('.btn-main')).toBeNull();
  });
});

describe('the message of a company', () => {
  async function render(encarts?: Encart[]) {
    const appSaveAs = vi.fn(async (_name: string, _file: Blob) => undefined);
    TestBed.configureTestingModule({ providers: [{ provide: FILES, useValue: { appSaveAs } }] });
    await saverStore(backEnd, '10000023');
    const fixture = TestBed.createComponent(PresidentWordContentComponent);
    fixture.componentRef.setInput(
      'encarts',
      encarts ?? (await formOf('OI-2301')).operationCollective?.encarts,
    );
    const block = fixture.nativeElement as HTMLElement;
    await vi.waitUntil(() => block.querySelector('li'), 15_000);
    return { block, appSaveAs, buttons: Array.from(block.querySelectorAll('button')) };
  }

  it('lists its inserts by rank, with a preview for a PDF alone', async () => {
    const ranks = { 'a/b.pdf': 2, 'c.PDF': 10, 'd.png': 1 };
    const { block } = await render(
      Object.entries(ranks).map(([url, ordreAffichage]) => ({ id: url, url, titre: url, ordreAffichage })),
    );
    const rows = Array.from(block.querySelectorAll('li'), row => [
      row.textContent,
      row.querySelectorAll('button').length,
    ]);
    expect(rows).toEqual([
      ['d.png', 1],
      ['a/b.pdf', 2],
      ['c.PDF', 1],
    ]);
  });

  it('hands a picture over under its name', async () => {
    const { buttons, appSaveAs } = await render();
    buttons.at(-1)!.click();
    await vi.waitFor(() =>
      expect(appSaveAs).toHaveBeenCalledWith(
        'Encart_affiche.png',
        expect.objectContaining({ type: 'image/png' }),
      ),
    );
  });

  it('leaves no ring when a preview fails', async () => {
    const { block, buttons } = await render();
    await backEnd.turn({ failures: [{ path: '/api/documents/encart/*', status: 503 }] });
    buttons[0]!.click();
    await vi.waitFor(() => expect(block.textContent).toContain('Réessayer'));
    expect(TestBed.inject(APP_PROVIDER).loading).toBe(false);
  });
});
