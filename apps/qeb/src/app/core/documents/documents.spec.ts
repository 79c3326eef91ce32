import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of, Subject } from 'rxjs';
import { localBackEnd } from '../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../testing/saver-store';
import { FILES } from '../device';
import { ProfilContrats } from '../individu/profil/profil-contrats';
import {
  CheckPiecesJustificativesRequest,
  DocsDemandeRenteSuccess,
  DocumentAttacheRequest,
  DocumentAttacheSuccess,
  DocumentsContractuelsRequest,
  DocumentsContractuelsSuccess,
  DocumentsTarificationRequest,
} from './documents.action';
import { DocumentsService } from './documents.service';
import { DocumentsState } from './documents.state';

describe('the documents of a saver', () => {
  const backEnd = localBackEnd();
  let saver: SaverStore;
  const held = () => saver.store.selectSnapshot(DocumentsState.documentsContractuels);

  beforeEach(async () => (saver = await saverStore(backEnd)));

  it('of several contracts stand side by side, and go to him under their names', async () => {
    const sheet = {
      type: 'FICHEFONDSEURO',
      statut: 'ACTIF',
      idContrat: 'C-3001',
      metier: 'ERE',
      categorie: '',
    };
    await saver.dispatch(new DocumentsContractuelsRequest({ idEnt: 'E200', parameters: sheet }));
    const other = { ...sheet, idContrat: 'C-4001' };
    await saver.dispatch(new DocumentsContractuelsRequest({ idEnt: 'E100', parameters: other }));
    expect(held()).toMatchObject([{ contrats: ['C-3001'] }]);

    const save = vi.spyOn(TestBed.inject(FILES), 'appSaveAs').mockResolvedValue();
    const { idDocument, nomFichier: fileName } = held()![0]!;
    await saver.dispatch(new DocumentAttacheRequest({ idDocument, fileName, entiteAttachement: 'contrat' }));
    expect(save).toHaveBeenCalledWith(fileName, expect.objectContaining({ type: 'application/pdf' }));
    expect(saver.done).toContainEqual(new DocumentAttacheSuccess());
  });

  it('fail each for itself, though another one arrives meanwhile', async () => {
    vi.spyOn(TestBed.inject(FILES), 'appSaveAs').mockResolvedValue();
    const late = new Subject<Blob>();
    vi.spyOn(TestBed.inject(DocumentsService), 'getDocumentContractuel')
      .mockReturnValueOnce(late)
      .mockReturnValueOnce(of(new Blob()));
    const contrats = TestBed.inject(ProfilContrats);
    const first = firstValueFrom(contrats.getDocumentAttache('1', 'first.pdf'));
    await firstValueFrom(contrats.getDocumentAttache('2', 'second.pdf'));
    late.error(new Error('cut off'));
    await expect(first).rejects.toThrow('cut off');
  });

  it('for an annuity request go to that journey alone', async () => {
    await saver.dispatch(new DocumentsContractuelsRequest({ idEnt: 'E200', forDemandeRente: true }));
    const successes = saver.done.map(action => action.constructor);
    expect(successes).toContain(DocsDemandeRenteSuccess);
    expect(successes).not.toContain(DocumentsContractuelsSuccess);
    expect(held()).toBeUndefined();
  });

  it('tell what each employer’s plans cost', async () => {
    await saver.dispatch(new DocumentsTarificationRequest({ idEnt: 'E100' }));
    await saver.dispatch(new DocumentsTarificationRequest({ idEnt: 'E200' }));
    const titles = ['E100', 'E200'].map(
      id => saver.store.selectSnapshot(DocumentsState.getDocumentTarificationById(id))?.[0]?.titre,
    );
    expect(titles).toEqual(['Guide tarifaire Cardoval', 'Guide tarifaire Ostrevane']);
  });

  it('that prove something are what they say', async () => {
    const file = (content: string) => new File([content], 'rib.pdf', { type: 'application/pdf' });
    await saver.dispatch(new CheckPiecesJustificativesRequest([file('%PDF-1.4'), file('GIF89a')]));
    await expect(
      saver.dispatch(new CheckPiecesJustificativesRequest([file('%PDF-1.4'), file('<html>')])),
    ).rejects.toThrow('rib.pdf');
  });
});
