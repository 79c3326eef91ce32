import { computed, inject, signal } from '@angular/core';
import { OrganisationEnum } from '@zuv/models';
import { frenchDay } from '@zuv/utils';
import { type Observable, of } from 'rxjs';
import { RachatProgPositionEligibleRequest, SetFormProgramme } from '../../core/rachat/rachat.action';
import { type FormsProgramme, TypeParcoursRachat } from '../../core/rachat/rachat.model';
import { labelTradMoisAnnee } from '../../core/utils/duration-label';
import { CodeTextPipe } from '../../shared/glossim/code-text.pipe';
import { TranslatePipe } from '../../shared/glossim/translate.pipe';
import { type Duree, limitesOf, pochesOf, rachatProgParamsOf } from '../calculs/programme';
import { getFlagRachatProgrammesAutorisee } from '../calculs/situation';
import { RachatSituation } from './rachat-situation';

/** Ten years, where the account keeper sets no end: the months to choose from are a list. */
const DUREE_MAX = 120;

/** The part of the facade for withdrawals in instalments. */
export class RachatEcheances extends RachatSituation {
  private readonly codeText = inject(CodeTextPipe);
  private readonly translate = inject(TranslatePipe);

  readonly typeParcours = computed(() => this.state().typeParcours);
  readonly isProgramme = computed(() => this.typeParcours() === TypeParcoursRachat.DISPO_PROG);
  readonly positionsEligiblesProg = computed(() => this.state().positionsEligiblesProg ?? []);
  /** The saver is asked whether he withdraws once or in instalments. */
  readonly hasChoixFrequence = computed(
    () => this.typeParcours() !== TypeParcoursRachat.INDISPO && this.positionsEligiblesProg().length > 0,
  );

  readonly frequenceForm = computed(() => this.state().frequenceForm);
  /** The chosen pocket, with what is available in it. */
  readonly souhaitEpargneForm = computed(() =>
    this.poches().find(({ naturePoche }) => naturePoche === this.state().souhaitEpargneForm?.naturePoche),
  );
  readonly montantPeriodeForm = computed(() => this.state().montantPeriodeForm);
  readonly montantPercuForm = computed(() => this.state().montantPercuForm);

  readonly periodicite = computed(() => this.frequenceForm()?.periodicite ?? 'mensuelle');
  readonly poches = computed(() => pochesOf(this.positionsEligiblesProg(), this.state()));
  /** A limit of "0" sets none. */
  readonly limites = computed(() =>
    limitesOf(
      this.periodicite(),
      this.keeper.limit(OrganisationEnum.MONTANT_MIN_RACHAT_PROG) || 1,
      this.keeper.limit(OrganisationEnum.DUREE_MIN_RACHAT_PROG) || 1,
      this.keeper.limit(OrganisationEnum.DUREE_MAX_RACHAT_PROG) || DUREE_MAX,
    ),
  );
  /** The day of his last answer or refusal: what he confirms is what he has read, also when a 15th has come since. */
  private readonly today = signal(frenchDay());
  readonly rachatProgParams = computed(() => rachatProgParamsOf(this.state(), this.limites(), this.today()));

  /** Loads `positionsEligiblesProg`, for a saver who may schedule withdrawals. */
  getPositionsEligiblesProg(): Observable<unknown> {
    const individu = this.individu();
    const isRetired = individu?.flagRetraiteJustifiee || individu?.rachatProgrammeAgeLegal;
    return isRetired && getFlagRachatProgrammesAutorisee(this.entreprises())
      ? this.store.dispatch(new RachatProgPositionEligibleRequest())
      : of(null);
  }

  /** The first withdrawal moves on to the next 15th, once this one has come. */
  readToday(): void {
    this.today.set(frenchDay());
  }

  /** An answer that differs from the one before empties the later steps. */
  setFormProgramme(answer: FormsProgramme): void {
    this.readToday();
    this.store.dispatch(new SetFormProgramme(answer));
  }

  /** What a pocket of a retirement plan is called. */
  nomPoche(naturePoche: string): string {
    return this.codeText.transform(naturePoche, 'ui.label.nature_poche.');
  }

  affichageDuree(duree: Duree): string {
    const key = duree.annee || duree.mois ? labelTradMoisAnnee(duree) : 'ui.label.x_mois';
    return this.translate.transform(key, { ...duree, count: duree.mois });
  }
}
