/*
 * Checks what becomes of a write when nobody can tell from its answer whether it was recorded. The
 * first group works on a local back end: the write is carried out there, its answer is thrown
 * away, and the expected action has to follow all the same. The second sends operations straight
 * through their services to a stubbed network, whose answers are successful but name no reference.
 * In the first group the loss must be armed after all preparation, because it strikes the next
 * request that is not a GET.
 */
import { HttpErrorResponse, HttpResponse, HttpXhrBackend } from '@angular/common/http';
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideStates } from '@ngxs/store';
import { PATHS } from '@zuv/models';
import { AmedService, isUnanswered } from '@zuv/services';
import { firstValueFrom, map, type Observable, of } from 'rxjs';
import { AppModule } from '../../app.module';
import { PostAlertesFondRequest, PostAlertesFondSuccess } from '../alerte/alerte.action';
import { ArbitrageService } from '../arbitrage/arbitrage.service';
import { DemandeRenteService } from '../demande-rente/demande-rente.service';
import { DemandeTransfertEntrantService } from '../demande-transfert-entrant/demande-transfert-entrant.service';
import { OperationService } from '../operation/operation.service';
import { IndividuPanachageService } from '../panachage/panachage.service';
import { RachatService } from '../rachat/rachat.service';
import { PerServices } from '../versement-rachat/per.service';
import { VersementService } from '../versement-rachat/versement.service';
import { WexilJourneyService } from '../wexil/wexil-journey.service';
import { localBackEnd } from '../../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../../testing/saver-store';
import { DemandeRenteRequest, DemandeRenteSuccess } from '../demande-rente/demande-rente.action';
import { DemandeRenteState } from '../demande-rente/demande-rente.state';
import {
  IndividuAddEmail,
  IndividuAddEmailSuccess,
  IndividuCancelOperationRequest,
  IndividuCancelOperationSuccess,
  IndividuConfirmMobile,
  IndividuMajPaysFiscalRequest,
  IndividuMajPaysFiscalSuccess,
  IndividuMajTelPortableRequest,
  IndividuMajTelPortableSucess,
  IndividuValidateEmailConfirmationSuccess,
} from '../individu/individu.action';
import { IndividuState } from '../individu/individu.state';
import { CancelOperationRequest, CancelOperationSuccess } from '../operation/journal/journal.action';
import { AuthChangePassword, AuthChangePasswordSuccess } from '../security/password.action';
import { AuthChangePasswordUnanswered } from '../security/password-outcome.action';
import {
  DeleteVVPRequest,
  DeleteVVPSuccess,
  GetVVPRequest,
} from '../versement-rachat/versement-rachat.action';
import { VersementRachatState } from '../versement-rachat/versement-rachat.state';

/** Carries out the next write, and loses its answer on the way back. */
function loseNextAnswer(): void {
  // The last step of the HTTP client: a loss simulated here passes back through the interceptors,
  // as one on the network would.
  const network = TestBed.inject(HttpXhrBackend);
  // Taken and bound before the spy takes its place; calling network.handle inside the mock would
  // only call the mock again.
  const handle = network.handle.bind(network);
  let isLost = false;
  vi.spyOn(network, 'handle').mockImplementation(request => {
    // Reads go through, since they are how a recorded change can be found. After one loss writes
    // go through as well, so a second attempt gets its answer.
    if (isLost || request.method === 'GET') return handle(request);
    isLost = true;
    return handle(request).pipe(
      map(event => {
        // The full response comes only after the back end has done its work, so the change exists
        // by now. Status 0 is what Angular reports when no answer arrived.
        if (event instanceof HttpResponse) throw new HttpErrorResponse({ status: 0 });
        return event;
      }),
    );
  });
}

describe('a change that is recorded, though its answer gets lost,', () => {
  const backEnd = localBackEnd();
  // Reads the state at the moment of the call: the rows below need idPcoEmail as it stands after
  // an address was added.
  const profile = ({ store }: SaverStore) => store.selectSnapshot(IndividuState.individuProfilDto)!;
  const password = async (): Promise<AuthChangePassword> => {
    const { id } = (await backEnd.ask('GET', PATHS.virtualKeyboard)) as { id: string };
    const { digits } = (await backEnd.ask('GET', `/local/keypads/${id}`)) as { digits: string };
    // A password is sent as positions on the keypad, not as digits. With the digits laid out as
    // 3150624789, '123456' becomes 150624: the 1 is at position 1, the 2 at 5, the 3 at 0, and so
    // on.
    const typed = (text: string) => Array.from(text, digit => digits.indexOf(digit)).join('');
    // One keypad serves both passwords, so both carry its id and are typed with the same layout.
    return new AuthChangePassword({
      idKeyboardOld: id,
      oldPassword: typed('123456'),
      idKeyboardNew: id,
      newPassword: typed('246810'),
      type: 'individu',
      contexte: '',
      dtNaissance: '',
    });
  };

  // Each row gives its title, the login, a function that prepares the saver and returns the
  // action, and the class of the expected outcome. The constructor type with never[] accepts
  // action classes whatever their parameters are.
  it.each<
    [string, string, (saver: SaverStore) => object | Promise<object>, abstract new (...a: never[]) => object]
  >([
    [
      'a new address',
      '10000001',
      () => new IndividuAddEmail({ mail: 'A@exemple.fr' }),
      IndividuAddEmailSuccess,
    ],
    [
      'the code of an address',
      '10000001',
      async saver => {
        // A code confirms a pending operation, so an address is added first; its idPco can be read
        // from the profile only after that.
        await saver.dispatch(new IndividuAddEmail({ mail: 'a@exemple.fr' }));
        const idPco = profile(saver).idPcoEmail!;
        return new IndividuConfirmMobile({ code: '111111', idPco, isConfirmedMail: true });
      },
      IndividuValidateEmailConfirmationSuccess,
    ],
    [
      'a cancelled address',
      '10000001',
      async saver => {
        // There has to be a pending address before it can be cancelled. This write still gets its
        // answer, as the loss is armed later.
        await saver.dispatch(new IndividuAddEmail({ mail: 'a@exemple.fr' }));
        return new IndividuCancelOperationRequest(profile(saver).idPcoEmail);
      },
      IndividuCancelOperationSuccess,
    ],
    [
      'a new number',
      '10000001',
      () => new IndividuMajTelPortableRequest({ mobile: '+33692123456' }),
      IndividuMajTelPortableSucess,
    ],
    [
      'a tax country',
      '10000001',
      () => new IndividuMajPaysFiscalRequest('BEL'),
      IndividuMajPaysFiscalSuccess,
    ],
    [
      'a deleted schedule',
      '10000033',
      async ({ store, dispatch }) => {
        // The id of the schedule comes from the state, so the schedules are loaded first. This
        // login must have at least one, or reading idOperation would throw.
        await dispatch(new GetVVPRequest());
        return new DeleteVVPRequest(store.selectSnapshot(VersementRachatState.vvp)![0]!.idOperation);
      },
      DeleteVVPSuccess,
    ],
    [
      'an alert on a fund',
      '10000001',
      () => new PostAlertesFondRequest([{ idFonds: 'F01', type: 'REPORT' }]),
      PostAlertesFondSuccess,
    ],
    [
      'a cancelled operation',
      '10000001',
      () => new CancelOperationRequest('OI-4100'),
      CancelOperationSuccess,
    ],
    [
      'an annuity',
      '10000001',
      () => {
        // Registers the state in the store that is already running, through a child injector, so
        // that the request below finds its handler.
        createEnvironmentInjector([provideStates([DemandeRenteState])], TestBed.inject(EnvironmentInjector));
        return new DemandeRenteRequest({
          pathParams: { idContrat: 'C-3001', numAffilie: 'A-3001', idInd: '' },
          bodyParams: {
            flagReversion: true,
            flagResFisc: false,
            flagAdherentCfe: false,
            canal: 'INTERNET',
            periodicite: 'M',
            commentaire: '',
          },
        });
      },
      DemandeRenteSuccess,
    ],
    ['the first own password', '10000010', password, AuthChangePasswordSuccess],
    ['a password in place of a weak one', '10000008', password, AuthChangePasswordSuccess],
    ['a password that no record tells of', '10000001', password, AuthChangePasswordUnanswered],
  ])('is found: %s', async (_what, login, request, outcome) => {
    const saver = await saverStore(backEnd, login);
    // Awaited before the loss is armed: several rows write while they prepare, and the first of
    // those writes would lose its answer in place of the one under test.
    const action = await request(saver);
    loseNextAnswer();
    await saver.dispatch(action);
    // An outcome that is reported twice fails the test as much as one that is missing.
    expect(saver.done.filter(one => one instanceof outcome)).toHaveLength(1);
  });

  it('is found by the second attempt, when nothing could be read after the first', async () => {
    const saver = await saverStore(backEnd);
    await saver.dispatch(new IndividuAddEmail({ mail: 'a@exemple.fr' }));
    const code = { code: '111111', idPco: profile(saver).idPcoEmail!, isConfirmedMail: true };
    // Makes the profile unreadable once, with a 503, so the first attempt can't learn from it
    // whether the code was accepted. The address was added before this, while reads still worked.
    await backEnd.turn({ failures: [{ method: 'GET', path: '/api/individu', status: 503, times: 1 }] });
    loseNextAnswer();
    await saver.dispatch(new IndividuConfirmMobile(code));
    // The record keeps status 0 of the lost write, not the 503 of the read that came after it.
    expect(saver.errorOf('ValidateOperationError')).toMatchObject({ status: 0 });
    // The same code goes out again. The one loss and the one failed read are both used up, so
    // nothing is held back this time.
    await saver.dispatch(new IndividuConfirmMobile(code));
    expect(saver.done.some(one => one instanceof IndividuValidateEmailConfirmationSuccess)).toBe(true);
  });
});

/**
 * Identifiers are all these calls are given; most bodies are empty objects cast to never, as the
 * stub answers alike whatever is sent.
 */
const CONTRACT = { idContrat: 'C', numAffilie: 'A' };
const COMPARTMENT = { idAffiliation: 'A', codeCompartiment: 'C' };

// The services are injected inside functions because the table is built before any test runs.
// Injecting at that point would create the injector before AppModule is configured.
it.each<[string, () => Observable<unknown>]>([
  ['a payment', () => TestBed.inject(VersementService).createVVE({} as never)],
  ['a scheduled payment', () => TestBed.inject(VersementService).createVVP({} as never)],
  ['a payment that an insurer keeps', () => TestBed.inject(VersementService).createVPeruPercola({} as never)],
  [
    'a payment into a contract',
    () => TestBed.inject(PerServices).postVersementPerFiabilisation({} as never, CONTRACT as never),
  ],
  [
    'a payment into a compartment',
    () => TestBed.inject(IndividuPanachageService).postVersement(COMPARTMENT, {} as never),
  ],
  ['a switch', () => TestBed.inject(ArbitrageService).postArbitragesEtendus({} as never)],
  ['a switch in a contract', () => TestBed.inject(ArbitrageService).postPerArbitrage('C', 'A', {} as never)],
  [
    'a switch in a compartment',
    () => TestBed.inject(IndividuPanachageService).postRepartition(COMPARTMENT, {}),
  ],
  ['a withdrawal', () => TestBed.inject(RachatService).postDemandeRachat({} as never)],
  ['a scheduled withdrawal', () => TestBed.inject(RachatService).postDemandeRachatProg({} as never)],
  [
    'a withdrawal from a contract',
    () => TestBed.inject(RachatService).postDemandeRachatArt83({ pathParams: CONTRACT } as never),
  ],
  ['a bonus, or days of leave', () => TestBed.inject(OperationService).postBulletinOptions('B', {} as never)],
  ['a maturity', () => TestBed.inject(AmedService).validateAmed('O', {} as never)],
  ['a managed allocation', () => TestBed.inject(WexilJourneyService).validationWexil({} as never)],
  ['an annuity', () => TestBed.inject(DemandeRenteService).postDemandeRente(CONTRACT, {})],
  ['an incoming transfer', () => TestBed.inject(DemandeTransfertEntrantService).postDemande({} as never)],
])('an answer that names no reference leaves open whether %s is recorded', async (_operation, send) => {
  TestBed.configureTestingModule({ imports: [AppModule] });
  const answer = vi.spyOn(TestBed.inject(HttpXhrBackend), 'handle');
  // Three forms of a success without a reference: no body, an empty object, and one whose fields
  // are present but empty.
  for (const body of [null, {}, { data: {}, message: {}, operationsIndividuellesDto: [] }]) {
    answer.mockReturnValue(of(new HttpResponse({ status: 200, body })));
    // The rejection is turned into a value. A call that wrongly succeeds also ends up in failure,
    // and is then caught by the check of its class.
    const failure: unknown = await firstValueFrom(send()).catch((error: unknown) => error);
    // The network delivered a 200, so this error can only have been made on the client's side, out
    // of the answer's content.
    expect(failure).toBeInstanceOf(HttpErrorResponse);
    // It must count as unanswered rather than refused, since the operation may well have been
    // recorded.
    expect(isUnanswered(failure as HttpErrorResponse)).toBe(true);
  }
});
