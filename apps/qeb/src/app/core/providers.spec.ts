import { TestBed } from '@angular/core/testing';
import { firstValueFrom, type Observable } from 'rxjs';
import { localBackEnd } from '../../testing/local-back-end';
import { type SaverStore, saverStore } from '../../testing/saver-store';
import { GlobalReinit } from './app/app.action';
import { IndividuState } from './individu/individu.state';
import { ACCUSE_RECEPTION_MAIL_PROVIDER } from './individu/accuse-reception-mail/accuse-reception-mail.provider';
import { BO_MODIFIER_PROVIDER } from './operation/bo-modifier/bo-modifier.provider';
import { CALL_BACK_PROVIDER } from './call-back/call-back.provider';
import { EMAIL_PROVIDER } from './individu/email-change/email-change.provider';
import { IBAN_PROVIDER } from './individu/iban-change/iban-change.provider';
import { MOBILE_CHANGE_PROVIDER } from './individu/mobile-change/mobile-change.provider';
import { TutorialHelpProvider } from './tutorial-help/tutorial-help.provider';

describe('the facades of widgets', () => {
  const backEnd = localBackEnd();
  let saver: SaverStore;
  const profile = () => saver.store.selectSnapshot(IndividuState.individuProfilDto)!;
  /** What the stream gives next, after this call. */
  const after = <T>(stream: Observable<T>, call: () => void): Promise<T> => {
    const next = firstValueFrom(stream);
    call();
    return next;
  };

  beforeEach(async () => (saver = await saverStore(backEnd)));

  it('change the e-mail address: sent again, confirmed, taken back', async () => {
    const mail = TestBed.inject(EMAIL_PROVIDER);
    await firstValueFrom(mail.updateEmail('une@exemple.fr'));
    expect(mail.flagEmailconfirm).toBe(true);
    await firstValueFrom(mail.updateEmail('une@exemple.fr'));
    expect(saver.store.selectSnapshot(IndividuState.individuMailConfirmed)).toBe(true);
    await after(mail.operationSuccess(), () => mail.validateOperation('111111'));
    expect(profile()).toMatchObject({ email: 'une@exemple.fr', statutEmail: 'INTEG' });

    await firstValueFrom(mail.updateEmail('autre@exemple.fr'));
    await firstValueFrom(TestBed.inject(ACCUSE_RECEPTION_MAIL_PROVIDER).cancelMail());
    await vi.waitFor(() => expect(mail.mail).toBe('une@exemple.fr'));
  });

  it('change the mobile, and tell that a French number is one from overseas', async () => {
    const mobile = TestBed.inject(MOBILE_CHANGE_PROVIDER);
    await after(mobile.majSuccess(), () => mobile.majTelPortable('+33692123456', false));
    expect(profile().telPortable).toBe('+262692123456');
    expect(await firstValueFrom(mobile.domTelRecognized())).toBe(true);
    await saver.dispatch(new GlobalReinit());
    expect(await firstValueFrom(mobile.domTelRecognized())).toBe(false);

    const [first, ...others] = await firstValueFrom(mobile.getPhonesPrefixes());
    expect(first).toEqual({ name: '+33', value: '+33', optionName: 'France (+33)' });
    expect(others).toContainEqual({ name: '+262', value: '+262', optionName: 'La Réunion (+262)' });
  });

  it('read a form, and open it again unless it is over', async () => {
    const forms = TestBed.inject(BO_MODIFIER_PROVIDER);
    expect(await firstValueFrom(forms.getNumberBulletinsOptions())).toBe(2);
    expect(await firstValueFrom(forms.getDetailsOi('OI-5003'))).toMatchObject({ casDeGestion: 'ECHLEG' });
    expect(await firstValueFrom(forms.getOperationsConcomitantes('OI-5001'))).toHaveLength(1);
    const plans = await firstValueFrom(forms.getAllDispositifs('E200'));
    expect(plans.map(({ idDispositif }) => idDispositif)).toEqual(['S301', 'S302']);
    saver.sent.length = 0;
    // another window was first
    expect(await firstValueFrom(forms.putRemiseEnCours('OI-5003', 'echeanceLegale'))).toBeDefined();
    expect(saver.sent[0]).toBe('PUT ./api/operation/OI-5003/remiseEnCours?cas=echeanceLegale');
    await backEnd.ask('POST', '/local/operations/OI-4096');
    await expect(firstValueFrom(forms.putRemiseEnCours('OI-4096'))).rejects.toMatchObject({ status: 409 });
  });

  it('move a call-back to a free slot only, and reach no other resource', async () => {
    const calls = TestBed.inject(CALL_BACK_PROVIDER);
    const slots = await firstValueFrom(calls.getDispo());
    const book = ({ dateRdv, numCreneau }: (typeof slots)[number]) => {
      const date = dateRdv.split('-').reverse().join('/');
      return firstValueFrom(
        calls.modifierRdv({ id: 'RDV-2', rendezVousData: { date, numCreneau, action: 'enregistrer' } }),
      );
    };
    const isFull = (slot: (typeof slots)[number]) => slot.nbRdvPris >= slot.nbRdvPossible;
    expect(await book(slots.find(isFull)!)).toMatchObject({ success: false });
    expect(await book(slots.find(slot => !isFull(slot))!)).toMatchObject({ success: true });
    expect(await firstValueFrom(calls.getInfoRdv('RDV-2'))).toMatchObject([{ sousStatut: 'EN_ATTENTE' }]);

    saver.sent.length = 0;
    await firstValueFrom(calls.deleteRdv('../iban/mandat/M-1'));
    expect(saver.sent).toEqual(['DELETE ./api/deleteRdv/..%2Fiban%2Fmandat%2FM-1?canalAnnulation=ANNULE']);
  });

  it('know whose savings are blocked, and what has to be proved', async () => {
    const calls = TestBed.inject(CALL_BACK_PROVIDER);
    expect(await firstValueFrom(calls.hasZuvIndispo())).toBe(true);
    expect(await firstValueFrom(calls.hasRcIndispo())).toBe(true);
    expect(calls.isMono83()).toBe(false);
    const basis = await firstValueFrom(
      TestBed.inject(IBAN_PROVIDER).getBaseJuridiqueDto('MIV_GED_MAJREF_IBAN'),
    );
    expect(basis.listePacks[0]?.listePiecesJointes[0]?.code).toBe('RIB');
  });

  it('tell which help there is; none while the knowledge base is closed', async () => {
    const help = TestBed.inject(TutorialHelpProvider);
    expect(help.displayHelpTabs).toBeUndefined();
    expect(await firstValueFrom(help.getConfigPageContact())).toHaveLength(3);
    expect(help.displayHelpTabs).toMatchObject({ flagMasquerFichePratique: false });
    expect(await firstValueFrom(help.hasArticlesForFaqType('K9RW_ARB'))).toBe(true);
    expect(help.getIndividuCase()).toBe('ZUV_PER');
    await backEnd.turn({ failures: [{ path: '/api/kb/*', status: 503 }] });
    expect(await firstValueFrom(help.hasArticlesForFaqType('K9RW_VV'))).toBe(false);
  });
});
