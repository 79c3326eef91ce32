import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngxs/store';
import type { Entreprise, Individu } from '@zuv/models';
import { GlobalReinit } from '../app/app.action';
import {
  PublishEventTag,
  SetRichnessCategory,
  SetTag,
  SetTagCloneurInfo,
  SetTagDispositifInfo,
  SetTagEntrepriseInfo,
  SetTagIndividuInfo,
  SetTagLangNameSite,
} from './tag.action';
import { TagService } from './tag.service';
import { TagState } from './tag.state';

const VIEW = { name: 'accueil', chapter1: 'tableau_de_bord', level2: '1' };
const SITE = { customVars: { site: { 6: 'XIQ', 7: 'FR' } } };
const saver = {
  id: 'I1',
  codeEntreprise: 'E100',
  individuProfilDto: { codeQuestionnaire: 'WEXIL-EQUILIBRE' },
} as Individu;

/** The analytics library as the tag manager brings it. */
class Tag {
  static readonly sent: [string, unknown?][] = [];
  private readonly as = (name: string) => (value?: unknown) => void Tag.sent.push([name, value]);
  readonly page = { set: this.as('page') };
  readonly customVars = { set: this.as('vars') };
  readonly identifiedVisitor = { set: this.as('visitor'), unset: this.as('no visitor') };
  readonly publisher = { send: this.as('publish') };
  readonly dispatch = this.as('dispatch');
}

describe('analytics tags', () => {
  let store: Store;
  const page = window as { ATInternet?: object; tc_vars?: object };

  beforeEach(() => {
    vi.useFakeTimers();
    Tag.sent.length = 0;
    TestBed.configureTestingModule({ providers: [provideStore([TagState], { developmentMode: true })] });
    store = TestBed.inject(Store);
  });
  afterEach(() => {
    delete page.ATInternet;
    vi.useRealTimers();
  });

  async function scriptArrives() {
    void TestBed.inject(TagService).awaitScript();
    page.ATInternet = { Tracker: { Tag } };
    await vi.advanceTimersByTimeAsync(500);
  }
  const varsSent = () => Tag.sent.filter(([name]) => name === 'vars').map(([, vars]) => vars);

  it('keeps what is asked before the script is there, and does it in order', async () => {
    const done = vi.fn();
    store.dispatch(new SetTag(VIEW)).subscribe(done);
    store.dispatch([new SetTagLangNameSite(SITE), new SetTagIndividuInfo(saver)]).subscribe(done);
    store.dispatch([new SetRichnessCategory(2000.01), new SetTag(VIEW)]).subscribe(done);
    expect(done).toHaveBeenCalledTimes(3);
    expect(Tag.sent).toEqual([]);

    await scriptArrives();
    expect(Tag.sent).toEqual([
      ['page', VIEW],
      ['vars', SITE.customVars],
      ['dispatch', undefined],
      ['visitor', { id: 'I1', category: '3' }],
      ['page', VIEW],
      ['vars', { site: { 2: 'Non_disponible', 4: 3, 6: 'XIQ', 7: 'FR', 8: 'E100' } }],
      ['dispatch', undefined],
    ]);
  });

  it('lays the variables of a page view over the stored ones, for this view only', async () => {
    await scriptArrives();
    store.dispatch([new SetTagLangNameSite(SITE), new SetTagDispositifInfo('[PEG]')]);
    store.dispatch(new SetTag({ ...VIEW, customVars: { site: { 1: '[PER]' } } }));
    store.dispatch(new SetTag(VIEW));

    expect(varsSent()).toEqual([
      { site: { 1: '[PER]', 6: 'XIQ', 7: 'FR' } },
      { site: { 1: '[PEG]', 6: 'XIQ', 7: 'FR' } },
    ]);
    expect(page.tc_vars).toMatchObject({ name: 'accueil' });
  });

  it('forgets the saver at sign-out, but neither site nor language', async () => {
    await scriptArrives();
    store.dispatch([new SetTagLangNameSite(SITE), new SetTagIndividuInfo(saver)]);
    store.dispatch([new SetTagEntrepriseInfo({} as Entreprise), new SetTagCloneurInfo(true)]);
    store.dispatch(new GlobalReinit());

    expect(Tag.sent.at(-1)).toEqual(['no visitor', undefined]);
    expect(store.selectSnapshot(TagState.customVars)).toEqual({ 6: 'XIQ', 7: 'FR' });
  });

  it('reports the progress of an upload', async () => {
    await scriptArrives();
    const upload = { typeUpload: '[a_priori]', etape: '[retour_serveur]', statutAppel: '[timeout]' } as const;
    store.dispatch(new PublishEventTag(upload));
    store.dispatch(
      new PublishEventTag({ ...upload, idLotUpload: 'LOT-1', file: { name: 'rib.pdf', size: 1536 } }),
    );

    const common = { campaignId: '[upload_fichier]', creation: '[retour_serveur]', variant: '[timeout]' };
    expect(Tag.sent).toEqual([
      ['publish', { impression: { ...common, format: '[sans_piece_jointe]' } }],
      [
        'publish',
        {
          impression: {
            ...common,
            format: '[a_priori]',
            generalPlacement: '[LOT-1]',
            detailedPlacement: '[rib.pdf]',
            advertiserId: '[1.5 KB]',
          },
        },
      ],
    ]);
  });

  it('does its work where an ad blocker has put an empty library', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    store.dispatch(new SetRichnessCategory(100));
    void TestBed.inject(TagService).awaitScript();
    page.ATInternet = { Tracker: { Tag: class {} } };
    await vi.advanceTimersByTimeAsync(500);

    const saved = vi.fn();
    store.dispatch([new SetTagLangNameSite(SITE), new SetTag(VIEW)]).subscribe(saved);
    expect(saved).toHaveBeenCalledOnce();
    expect(store.selectSnapshot(TagState.customVars)).toEqual(SITE.customVars.site);
  });

  it('gives up on a script that an ad blocker stopped', async () => {
    const ended = vi.fn();
    TestBed.inject(TagService).isEnabled$.subscribe({ complete: ended });
    void TestBed.inject(TagService).awaitScript();
    await vi.advanceTimersByTimeAsync(60_000);
    expect(ended).toHaveBeenCalledOnce();
  });
});
