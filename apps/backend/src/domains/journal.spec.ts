/*
 * Tests operations, events, bonus forms and documents over HTTP, mostly with the default saver.
 * Several tests switch user within one visit through `become`, so the second user meets the state
 * left by the first. That is how they show that a resource exists for its owner and is closed to
 * others, or that an adviser's rights fall short.
 */
import type { Evenement, Operation } from '@zuv/models';
import { describe, expect, it } from 'vitest';
import { visit } from '../../testing/visit';
import { ADVISER_PERMISSIONS } from '../run/session';

const ids = (operations: Operation[]) => operations.map(({ idOpeInd }) => idOpeInd);

describe('the journal', () => {
  // `offset` counts pages, not rows: 24 operations give 10, 10, 4 and 0, and 35 events give 10,
  // 10, 10 and 5. The total stays 24 even on the page past the end.
  it('gives 24 operations and 35 events in pages of ten, newest first', async () => {
    const { get } = await visit();
    const counts: [number, number][] = [];
    for (const page of [0, 1, 2, 3]) {
      const { operationsIndividuelles: some, nbOperationsIndividuelles } = await get(
        `/api/individu/operations?metier=ZUV&offset=${page}`,
      );
      expect(nbOperationsIndividuelles).toBe(24);
      const events = (await get(`/api/individu/evenements?offset=${page}`)).evenementsDto;
      counts.push([some.length, events.length]);
    }
    expect(counts).toEqual([
      [10, 10],
      [10, 10],
      [4, 10],
      [0, 5],
    ]);
  });

  it('has one withdrawal and one switch in progress', async () => {
    const { get } = await visit();
    // In progress means either of two statuses here. The figure is the total for the filter, so it
    // doesn't depend on the page size.
    const inProgress = async (types: string) =>
      (await get(`/api/individu/operations?metier=ZUV&typeOI=${types}&statut=FIN_SAISIE,VALIDE`))
        .nbOperationsIndividuelles;
    expect([await inProgress('RACH_AE,RACH_HE'), await inProgress('ARB')]).toEqual([1, 1]);
  });

  it('leads from each bonus alert to the event of its operation', async () => {
    const { get } = await visit();
    const events: Evenement[] = (await get('/api/individu/evenements?typeOp=SOUS')).evenementsDto;
    const { alertes } = await get('/api/alertes?categories=ACCUEIL_PRIME');
    // `data` is JSON kept as text, so it is parsed to reach the operation's id. The alert points
    // to an event, and that event must name the same operation.
    for (const { idEvenement, data } of alertes) {
      const event = events.find(({ id }) => id === idEvenement);
      expect(event?.idEntiteDeclenchement).toBe(JSON.parse(data).opeIndId);
    }
  });

  it('tells a form that waits from one whose time has passed', async () => {
    const { get } = await visit('10000073');
    const events: Evenement[] = (await get('/api/individu/evenements')).evenementsDto;
    // The list holds exactly one event of each kind, and the product code is what tells them
    // apart.
    expect(events.map(({ codeProduit }) => codeProduit)).toEqual([
      'EVT-IND-PRIME-A-CHOISIR',
      'EVT-IND-PRIME-SANS-REPONSE',
    ]);
  });

  it('lets the saver answer a bonus with his second factor, take the answer back, and no longer reminds him', async () => {
    const { ask, get, become } = await visit('10000001');
    // Reads the forms still waiting for an answer; the steps below follow this list as it shrinks
    // and grows back.
    const open = async () => ids((await get('/api/individu/bulletinOptions')).operationsIndividuelles);
    const answer = (code: string, codeVerify: string) =>
      ask('POST', '/api/operation/bulletinOptions/OI-5001?valeurExterne=false', {
        valType: 'montant',
        reglement: 573.57,
        instructions: [{ idDispositif: 'S101', idFonds: 'F01', valeur: 1000 }],
        numeroOperation: 1,
        securityType: 'sms',
        code,
        codeVerify,
      });
    expect(await open()).toEqual(['OI-5002', 'OI-5001']);
    const { idEvenement } = (
      await ask('POST', '/api/individu/confirmOperation', {
        canal: 'WEBSAL',
        listOperations: ['BO_PERCEPTION'],
      })
    ).body;
    // A wrong code is refused and both forms stay open. The same confirmation then works with the
    // right code, so one failed try doesn't use it up.
    expect((await answer('000000', idEvenement)).status).toBe(403);
    expect(await open()).toHaveLength(2);
    expect((await answer('111111', idEvenement)).body).toEqual({ referenceOp: 'OI-5001' });
    expect(await open()).toEqual(['OI-5002']);
    // Answering one of the two bonuses leaves a single reminder.
    expect((await get('/api/alertes?categories=ACCUEIL_PRIME')).alertes).toHaveLength(1);

    const url = '/api/operation/OI-5001/remiseEnCours';
    // The adviser's permissions don't allow an answer to be taken back. The saver's own session
    // does it next, and the form returns to the open list.
    become('10000001', { permissions: ADVISER_PERMISSIONS });
    expect((await ask('PUT', url)).status).toBe(403);
    become('10000001');
    expect((await ask('PUT', url)).body).toMatchObject({ statut: 'EN_COURS' });
    expect(await open()).toHaveLength(2);
  });

  it('cancels what is not accounted yet, for its own saver alone', async () => {
    const { ask, get, become } = await visit();
    const [withdrawal] = (await get('/api/individu/operations?typeOI=RACH_AE')).operationsIndividuelles;
    const [payment] = (await get('/api/individu/operations?typeOI=SOUS&statut=CPTA')).operationsIndividuelles;
    const cancel = async (id: string) => (await ask('DELETE', `/api/operation/${id}`)).status;
    // The other saver tries first, while the withdrawal can still be cancelled, so his 404 comes
    // from ownership and not from its status.
    become('10000002');
    expect(await cancel(withdrawal.idOpeInd)).toBe(404);
    become('10000001');
    // The calls in the array run one after the other: the first cancels, the second finds the
    // withdrawal already cancelled, and the third meets a payment that is accounted.
    expect([
      await cancel(withdrawal.idOpeInd),
      await cancel(withdrawal.idOpeInd),
      await cancel(payment.idOpeInd),
    ]).toEqual([204, 409, 409]);
    expect((await get(`/api/operation/${withdrawal.idOpeInd}`))[0].statut).toBe('ANNULE');
  });
});

describe('documents', () => {
  // The last column is the first five characters of the file. The XLS export is XML text served
  // under the Excel type.
  it.each([
    ['XLS', 'application/vnd.ms-excel', '<?xml'],
    ['PDF', 'application/pdf', '%PDF-'],
  ])('exports the operations of a period as %s; the token serves once', async (typeDoc, type, start) => {
    const { ask, get } = await visit();
    // An export takes three steps: the request answers a list with a document id, the id gives a
    // token, and the token gives the file. The second download with the same token gets 410.
    const [id] = await get(
      `/api/documents/exportOperations?idInd=I-0001&dtDebut=01/01/2026&dtFin=14/03/2026&typeDoc=${typeDoc}`,
    );
    const { jeton } = await get(`/api/documents/ru/${id}`);
    const file = await ask('GET', `/api/documents/telecharger?jeton=${jeton}`);
    expect(file.headers['content-type']).toContain(type);
    expect(file.body.slice(0, 5)).toBe(start);
    expect((await ask('GET', `/api/documents/telecharger?jeton=${jeton}`)).status).toBe(410);
  });

  it('answers an empty list for a period without operations', async () => {
    const { get } = await visit();
    // With nothing to export there is no document id, so the chain of token and download never
    // starts.
    expect(
      await get('/api/documents/exportOperations?dtDebut=01/01/2019&dtFin=31/12/2019&typeDoc=PDF'),
    ).toEqual([]);
  });

  it('gives the inserts of a company’s message to the saver whom they were sent to', async () => {
    const { ask, become } = await visit('10000023');
    const read = (id: string) => ask('GET', `/api/documents/encart/${id}`);
    // In a PDF page tree `/Count` gives the number of pages, so this insert has three; the second
    // insert is an image.
    expect((await read('CIB-2301')).body).toContain('/Count 3');
    expect((await read('CIB-2302')).headers['content-type']).toBe('image/png');
    become('10000001');
    expect((await read('CIB-2301')).status).toBe(404);
  });

  it('keeps documents to their saver', async () => {
    const { ask, get, become } = await visit();
    const { documents } = await get(
      '/api/documents/contractuels?type=FICHEFONDSEURO&statut=ACTIF&idContrat=C-3001&metier=ERE&categorie=',
    );
    expect(documents).toHaveLength(1);
    const own = [`/api/documents/contractuels/${documents[0].idDocument}`, '/api/documents/ru/RU-10'];
    // The owner opens both addresses first, which proves that they exist, so the 404 below can
    // only come from the change of saver. The second argument of `expect` names the address when a
    // check fails.
    for (const url of own) expect((await ask('GET', url)).status, url).toBe(200);
    become('10000002');
    for (const url of own) expect((await ask('GET', url)).status, url).toBe(404);
  });
});
