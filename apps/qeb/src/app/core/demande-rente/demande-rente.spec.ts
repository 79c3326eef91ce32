/*
 * Checks, against the local back end, what the annuity service sends and what it gets back.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { localBackEnd } from '../../../testing/local-back-end';
import { saverStore } from '../../../testing/saver-store';
import { DemandeRenteService } from './demande-rente.service';

describe('an annuity request', () => {
  const backEnd = localBackEnd();

  it('names all three choices, those refused too', async () => {
    const { sent } = await saverStore(backEnd);
    const service = TestBed.inject(DemandeRenteService);
    const contract = { idContrat: 'C-3001', numAffilie: 'A-3001' };
    // Written in another order than the service uses: the address expected below begins with
    // `flagAdherentCfe` all the same. The two false values must appear as `=false` and not be
    // dropped.
    const flags = { flagReversion: true, flagResFisc: false, flagAdherentCfe: false };
    expect(await firstValueFrom(service.getSousTypeRente(contract, flags))).toEqual({
      sousType: 'GED_RENTE_REVERSION',
    });
    const body = { ...flags, canal: 'INTERNET', periodicite: 'M', commentaire: '' };
    expect(await firstValueFrom(service.postDemandeRente(contract, body))).toHaveProperty('referenceOp');
    // Index 0 is the sub-type query, as it was awaited before the post.
    expect(sent[0]).toBe(
      'GET ./api/individu/per/C-3001/A-3001/soustyperente?flagAdherentCfe=false&flagResFisc=false&flagReversion=true',
    );
  });
});
