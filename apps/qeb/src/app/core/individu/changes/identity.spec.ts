/*
 * Checks against a local back end how changes of address, name, tax data and terms end, for good
 * and for bad. Changes that need a proof first run a confirmation, whose event id goes into the
 * request itself. The tests then look at three things: the actions done, the errors kept and the
 * record in the store. They also tell a refused change, which is kept as an error, from a failed
 * reload or confirmation, which rejects the dispatch.
 */
import { ConfirmOperationEnum } from '@zuv/models';
import { localBackEnd } from '../../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../../testing/saver-store';
import { PublishEventTag } from '../../atinternet';
import { DemandesRequest } from '../../demandes-service/demandes-service.action';
import {
  IndividuCGUDecision,
  IndividuConfirmOperation,
  IndividuConfirmOperationSuccess,
  IndividuDonneesFiscalesRequest,
  IndividuDonneesFiscalesSuccess,
  IndividuEtatCivilRequest,
  IndividuMajPaysFiscalRequest,
  IndividuUpdateAdressRequest,
  IndividuUpdateAdressSuccess,
} from '../individu.action';
import { IndividuState } from '../individu.state';
import { IndividuRequest, IndividuSuccess } from '../record.action';

describe('the identity of a saver', () => {
  const backEnd = localBackEnd();
  let saver: SaverStore;
  // Compares by class, for tests where it matters that an action ran and not what it carried.
  const names = () => saver.done.map(({ constructor }) => constructor);
  // Runs the confirmation through the store and turns its answer into the fields that a proved
  // change must carry.
  const confirmation = async (kind: ConfirmOperationEnum) => {
    await saver.dispatch(new IndividuConfirmOperation([kind]));
    // Second from the end: the confirming action finishes only after the success it has
    // dispatched, and so comes last.
    const { payload } = saver.done.at(-2) as IndividuConfirmOperationSuccess;
    // Empties the same array in place, so later checks see only what the change itself sets off.
    saver.done.length = 0;
    return { ...payload, securityType: 'sms' as const, code: '111111', codeVerify: payload.idEvenement };
  };

  beforeEach(async () => (saver = await saverStore(backEnd)));

  it('moves house: the change becomes a request', async () => {
    const adresse = { voie: '1 rue Neuve', codePostal: '44000', ville: 'NANTES', pays: 'FRANCE' };
    const proof = await confirmation(ConfirmOperationEnum.MAJ_COORD_POSTALE);
    await saver.dispatch(new IndividuUpdateAdressRequest({ ...adresse, ...proof }));
    expect(names()).toContain(IndividuUpdateAdressSuccess);
    const requests = (await backEnd.ask('GET', '/api/demande')) as object[];
    // The new address must be found in the last request at the back end, not merely in the store.
    expect(requests.at(-1)).toMatchObject({ activites: [{ adresseIndividu: adresse }] });
    // Filled by the reference information that the handler asks for after the change.
    expect(saver.store.selectSnapshot(IndividuState.informationReferentiel)?.rum).toBeTruthy();
  });

  it('keeps why the back end has refused another name, for the dialog to say', async () => {
    await saver.dispatch(new IndividuEtatCivilRequest({ civilite: 'MME', nom: 'DURAND', prenom: 'Camille' }));
    const message = 'Ce changement se demande auprès de votre entreprise.';
    // The inner `error` is the body of the answer, which must survive whole for its message to be
    // shown.
    expect(saver.errorOf('Etat_civil_error')).toMatchObject({ status: 422, error: { error: { message } } });
  });

  it.each([
    [408, '[timeout]'],
    [503, '[timeout]'],
    [500, '[nok]'],
  ])('tells analytics of an address that ended in %i: %s, and keeps what it had', async (status, told) => {
    // From here on the address call fails with the status of the row: 408 and 503 count as a
    // timeout, 500 as a plain refusal.
    await backEnd.turn({ failures: [{ path: '/api/individu/adresse', status }] });
    const before = saver.store.selectSnapshot(IndividuState.individu);
    await saver.dispatch(new IndividuUpdateAdressRequest({ idLotUpload: 'LOT-1' }));
    const tags = saver.done.filter(action => action instanceof PublishEventTag);
    // Two tags are due even for a failure: one for the sending, which is ok in each row, and one
    // for what came back.
    expect(tags.map(({ payload }) => payload)).toEqual([
      { idLotUpload: 'LOT-1', typeUpload: '[a_priori]', statutAppel: '[ok]', etape: '[envoi]' },
      { idLotUpload: 'LOT-1', typeUpload: '[a_priori]', statutAppel: told, etape: '[retour_serveur]' },
    ]);
    expect(saver.errorOf('AdressePostale')).toMatchObject({ status });
    // Compares the reference, so even a reload that brought equal data would break this.
    expect(saver.store.selectSnapshot(IndividuState.individu)).toBe(before);
  });

  it.each([
    [
      { dateNaissance: '1984-05-17', villeNaissance: 'ANGERS', codePaysNaissance: 'FRA', nationalite: 'FRA' },
      true,
    ],
    [{ residenceFiscale: 'RESNS' }, false],
  ])('after tax data %j asks for its request: %s', async (fields, asked) => {
    const proof = await confirmation(ConfirmOperationEnum.MAJ_OFAC);
    await saver.dispatch(new IndividuDonneesFiscalesRequest({ ...fields, ...proof }));
    expect(names()).toContain(IndividuDonneesFiscalesSuccess);
    // The birth date in the first row makes the handler ask for the requests and the record again;
    // the second row, with a tax residence alone, must ask for neither.
    expect(names().includes(DemandesRequest)).toBe(asked);
    expect(names().includes(IndividuRequest)).toBe(asked);
  });

  it.each([
    ['Y', true],
    [true, true],
    ['N', false],
    [null, false],
  ])('reads the mark of returned letters %j as %s', (estNPAIIndividu, returned) => {
    const individu = saver.store.selectSnapshot(IndividuState.individu)!;
    // Dispatched as if the back end had answered, with the rest of the record unchanged. Both 'Y'
    // and true must read as returned, 'N' and null as not.
    saver.store.dispatch(new IndividuSuccess({ ...individu, estNPAIIndividu }));
    expect(saver.store.selectSnapshot(IndividuState.estNPAIIndividu)).toBe(returned);
  });

  it('does not take a failed reload for a refused change', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    // Only the GET of the record fails, so the change of country itself goes through.
    await backEnd.turn({ failures: [{ method: 'GET', path: '/api/individu', status: 500 }] });
    // The failure of the reload reaches the caller, but must not be stored under the error of the
    // tax country, as the check below shows.
    await expect(saver.dispatch(new IndividuMajPaysFiscalRequest('BEL'))).rejects.toMatchObject({
      status: 500,
    });
    expect(saver.errorOf('UpdatePaysFiscalError')).toBeUndefined();
  });

  it('loads the record again once the terms are accepted', async () => {
    await saver.dispatch(new IndividuCGUDecision());
    expect(names()).toContain(IndividuSuccess);
    const { individuUserDto, individuProfilDto } = saver.store.selectSnapshot(IndividuState.individu)!;
    // Both dates come from the reloaded record: the acceptance has to be later than the last
    // deposit of the terms.
    expect(individuUserDto!.dateAcceptationCGU! > individuProfilDto!.dateDernierDepotCGU!).toBe(true);
  });

  it('lets a confirmation that could not begin fail, so that its journey can end', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    await backEnd.turn({ failures: [{ path: '/api/individu/confirmOperation', status: 503 }] });
    const begin = saver.dispatch(new IndividuConfirmOperation([ConfirmOperationEnum.ARBITRAGE]));
    // The handler turns this failure into no error action, so it arrives here unchanged.
    await expect(begin).rejects.toMatchObject({ status: 503 });
  });
});
