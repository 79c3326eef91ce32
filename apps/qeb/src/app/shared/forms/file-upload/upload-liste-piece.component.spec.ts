import { TestBed } from '@angular/core/testing';
import { provideTexts } from '../../../../testing/texts';
import { APP_PROVIDER } from '../../../core/app/app.provider';
import { MAX_PROOF_SIZE } from '../../../core/documents/proof-file';
import { type EnvoiJustif, UploadListePieceComponent } from './upload-liste-piece.component';

const packs = () => ['A', 'B'].map(id => ({ id, listePiecesJointes: [{ id: `piece-${id}`, code: 'RIB' }] }));

function file(name: string, type = 'application/pdf', size = 8, content = '%PDF-1.4'): File {
  return Object.defineProperty(new File([content], name, { type }), 'size', { value: size });
}

async function render(inputs: Record<string, unknown> = {}) {
  TestBed.configureTestingModule({
    providers: [provideTexts(), { provide: APP_PROVIDER, useValue: { activeLng: 'fr-FR' } }],
  });
  const fixture = TestBed.createComponent(UploadListePieceComponent);
  const page: HTMLElement = fixture.nativeElement;
  const sent: EnvoiJustif[] = [];
  fixture.componentInstance.envoiJustif.subscribe(envoi => sent.push(envoi));
  const set = (values: Record<string, unknown>) => {
    Object.entries(values).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    return fixture.whenStable();
  };
  await set({ packs: packs(), ...inputs });
  return {
    fixture,
    page,
    set,
    sent,
    send: () => page.querySelector<HTMLButtonElement>('app-send-proofs-button button')!.click(),
    choose(pack: number, ...files: File[]) {
      const chooser = page.querySelectorAll('input[type=file]')[pack]!;
      Object.defineProperty(chooser, 'files', { value: files, configurable: true });
      chooser.dispatchEvent(new Event('change'));
      return fixture.whenStable();
    },
  };
}

describe('the list of proofs', () => {
  it('sends once each pack has a file and the date is given, and keeps them when its packs come again', async () => {
    const { page, choose, set, send, sent } = await render({ typeDS: 'DSI-DEMANDE-WEB-OFAC' });
    const [first, second] = [file('a.pdf'), file('b.pdf')];
    await choose(0, first);
    await choose(0, first);
    send();
    await choose(1, second);
    send();
    expect(sent).toEqual([]);

    const date = page.querySelector<HTMLInputElement>('app-day-field input')!;
    date.value = '01/03/2099';
    date.dispatchEvent(new Event('input'));
    await set({ packs: packs() });
    send();
    expect(sent).toMatchObject([
      { dateValidite: '2099-03-01', pieces: [{ file: [first] }, { file: [second] }] },
    ]);

    await set({
      uploadPending: true,
      uploadProgress: { currentFileIndex: 1, filesCount: 2, progressPercentage: 40 },
    });
    const progress = page.querySelector('app-upload-progress')!;
    expect(progress.textContent).toMatch(/fichier 1 sur 2.*40\s%/);
    await set({ isMelvorVersement: true });
    expect(progress.textContent).not.toMatch(/\d/);
  });

  it.each([
    [file('photo.heic', 'image/heic'), 'Le format .heic est refusé'],
    [file('scan.pdf', 'application/pdf', MAX_PROOF_SIZE + 1), 'Ce fichier dépasse 10'],
    [file('page.pdf', 'application/pdf', 6, '<html>'), 'Ce fichier est illisible'],
  ])('sends nothing until a refused file is removed: %#', async (refused, sentence) => {
    const { fixture, page, choose, send, sent } = await render();
    await choose(0, file('a.pdf', 'application/pdf', MAX_PROOF_SIZE));
    await choose(1, file('b.png', 'image/png'), refused);
    await vi.waitFor(() => expect(page.querySelector('.is-error')?.textContent).toContain(sentence));
    send();
    expect(sent).toEqual([]);

    page.querySelector<HTMLButtonElement>('.is-error button')!.click();
    await fixture.whenStable();
    send();
    expect(sent).toHaveLength(1);
  });
});
