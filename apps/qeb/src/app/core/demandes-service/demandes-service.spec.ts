import type { DemandeService } from '@zuv/models';
import { TestBed } from '@angular/core/testing';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import type { Ask } from '../../../testing/sign-in';
import { FILES } from '../device';
import {
  CancelDSRequest,
  DemandeJetonRequest,
  DemandeJetonSuccess,
  DemandeRetraiteRequest,
  DemandesRequest,
  DemandeUploadRequest,
  DemandeUploadSuccess,
} from './demandes-service.action';
import { demandesByKind, DemandeObj } from './demandes-service.model';
import { DemandesState } from './demandes-service.state';

describe('the service requests of a saver', () => {
  const backEnd = localBackEnd();

  it('are asked, proved, read and cancelled', async () => {
    const { store, dispatch, done, errorOf } = await saverStore(backEnd);
    const save = vi.spyOn(TestBed.inject(FILES), 'appSaveAs').mockResolvedValue();
    const requests = () => store.selectSnapshot(DemandesState.getDemandes);
    expect(store.selectSnapshot(DemandesState.demandesLoaded)).toBe(false);

    await dispatch(new DemandeRetraiteRequest({ dateRetraite: '2024-06-01', idLotUpload: null }));
    await dispatch(new DemandesRequest());
    const { id, idRu, codeProduit } = requests()!.at(-1)!;
    expect(demandesByKind(requests()!)).toMatchObject({ rachat: { state: 2 }, dateRetraite: { state: 1 } });

    await dispatch(new DemandeUploadRequest({ idDs: id, idLotUpload: 'LOT-0' }));
    expect(errorOf('AttachLotError')).toMatchObject({ status: 404 });
    expect(done.some(action => action instanceof DemandeUploadSuccess)).toBe(false);

    await dispatch(new DemandeJetonRequest({ idDs: id, idRu, fileName: codeProduit }));
    expect(save).toHaveBeenCalledWith(codeProduit, expect.any(Blob));
    expect(done).toContainEqual(new DemandeJetonSuccess());

    await dispatch(new CancelDSRequest(id));
    await dispatch(new DemandesRequest());
    expect(requests()?.some(request => request.id === id)).toBe(false);
  });

  it.each<[string, number, ...Parameters<Ask>]>([
    ['accepted', 409, 'POST', '/local/demandes/DS-7803', { accepte: true }],
    ['cancelled', 404, 'DELETE', '/api/demande/DS-7803'],
  ])('that were %s meanwhile are not cancelled, and the record is read anew', async (_, status, ...there) => {
    const { store, dispatch, sent } = await saverStore(backEnd, '10000078');
    await dispatch(new DemandesRequest());
    await backEnd.ask(...there);
    await expect(dispatch(new CancelDSRequest('DS-7803'))).rejects.toMatchObject({ status });
    expect(store.selectSnapshot(DemandesState.getDemandes)!.map(({ id }) => id)).not.toContain('DS-7803');
    expect(sent.filter(request => request === 'GET ./api/individu')).toHaveLength(1);
  });

  it.each([
    ['INIT', false, 1],
    ['ATT_CAPS', true, 2],
    ['A_TRAITER', false, 2],
    ['ATT_PJ', true, 3],
    ['TERMINE', true, undefined],
  ])('with the status %s and proofs received %s are in the state %s', (statut, flagUpload, state) => {
    expect(new DemandeObj({ statut, flagUpload } as DemandeService).state).toBe(state);
  });
});
