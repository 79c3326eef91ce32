import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  type OnInit,
  output,
} from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { Tcc } from '@zuv/models';
import { defer, map, type Observable, shareReplay, switchMap, timer } from 'rxjs';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { isEpargneRetraite } from '../../core/utils/plan-family';
import type { GroupeDispositifs } from '../../core/utils/plan-groups';
import { dispositifChoisi, isAssureur, positionsPayees } from '../../core/versement-rachat/dispositif-choisi';
import { isAbondable } from '../../core/versement-rachat/dispositifs-ouverts';
import type { Devis, DispositifChoisi } from '../../core/versement-rachat/versement.model';
import { VERSEMENT_PROVIDER } from '../../core/versement-rachat/versement.provider';
import { SaidDirective } from '../../shared/directives/said.directive';
import { infosDeblocage } from '../../shared/dispositifs/infos-deblocage/infos-deblocage';
import { dureeBlocageText } from '../../shared/dispositifs/plan-head.component';
import { AmountFieldComponent } from '../../shared/forms/amount/amount-field.component';
import { AmountTextPipe } from '../../shared/forms/amount/amount-text.pipe';
import type { Message } from '../../shared/glossim/message';
import { MessagePipe } from '../../shared/glossim/message.pipe';
import { beforeNext } from '../../shared/journey/step-checks';
import { reglesAbondement } from '../../shared/regles-abondement/regles-abondement';
import { SharedModule } from '../../shared/shared.module';
import { VersementPlanCardComponent } from '../versement-plan-card.component';

/** No request leaves while the saver types. */
const PAUSE_MS = 300;

/** A sentence under the amount; with a tone, it stands in a note. */
interface Outcome {
  text: Message;
  tone?: 'warning' | 'danger';
}

interface Question {
  montant: number;
  deductible: boolean;
}

let drawn = 0;

/** The amount of one plan, with what belongs to it: its pocket, its fees, the insurer's check, its matching. */
@Component({
  selector: 'app-montant-dispositif',
  imports: [
    AmountFieldComponent,
    AmountTextPipe,
    MessagePipe,
    VersementPlanCardComponent,
    ReactiveFormsModule,
    SaidDirective,
    SharedModule,
  ],
  templateUrl: './montant-dispositif.component.html',
  styleUrl: './montant-dispositif.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MontantDispositifComponent implements OnInit {
  private readonly versement = inject(VERSEMENT_PROVIDER);
  private readonly frequence = this.versement.frequenceVersement;
  private readonly message = inject(MessagePipe);
  private readonly amountText = inject(AmountTextPipe);
  private readonly showRules = reglesAbondement();
  private readonly openInfosDeblocageModal = infosDeblocage({ alwaysDialog: true });
  protected readonly isWuz = inject(CONFIG_PROVIDER).configTCC === Tcc.WUZ;

  readonly plan = input.required<GroupeDispositifs & { college?: string }>();
  /** Which pockets the pact plans of this payment have open, taken together. */
  readonly pockets = input.required<{ isVVDF: boolean; isVVNDF: boolean }>();
  readonly max = input<number | null>();
  /** The field has taken the focus. */
  readonly entered = output();
  readonly typed = output();

  protected readonly name = `deductible-${++drawn}`;
  protected readonly control = new FormControl<number | null>(null);
  private readonly value = toSignal(this.control.valueChanges, { initialValue: null });
  /** 0 while the field holds none. */
  readonly montant = computed(() => this.value() ?? 0);
  private readonly isInBounds = computed(
    () =>
      this.montant() > 0 &&
      this.montant() >= this.plan().seuilSouscriptionParFonds &&
      this.montant() <= (this.max() ?? Infinity),
  );

  protected readonly blocage = computed(() => dureeBlocageText(this.plan()));
  protected readonly isRetraite = computed(() => isEpargneRetraite(this.plan().typeDispositif));

  protected readonly hasSwitch = computed(() => {
    const plan = this.plan();
    const { isVVDF, isVVNDF } = this.pockets();
    if (!plan.flagDeployePacte) return false;
    return isAssureur(plan)
      ? plan.isAssurantiel || this.versement.getActivationVvNonDefiscPer()
      : isVVDF && isVVNDF;
  });
  /** An insurer deducts unless he is told otherwise; on any other plan the saver has to choose. */
  protected readonly switchZuv = linkedSignal<boolean | null>(() => isAssureur(this.plan()) || null);
  protected readonly deductible = computed(() =>
    this.hasSwitch() ? this.switchZuv() : isAssureur(this.plan()) || this.pockets().isVVDF,
  );
  private readonly positions = computed(() => {
    const deductible = this.deductible();
    return deductible === null
      ? this.plan().listDispos
      : positionsPayees(this.plan(), deductible, this.frequence);
  });
  /** The fee is then the keeper's, for the deducted pocket; an insurer takes his on any payment. */
  private readonly hasOwnPocketFee = computed(() => this.deductible() && !isAssureur(this.plan()));
  protected readonly lacksPocket = computed(() => !this.positions().length);

  /** What fees and check depend on; absent while it can't be asked. */
  readonly question = computed<Question | undefined>(() => {
    const deductible = this.deductible();
    return this.isInBounds() && deductible !== null && !this.lacksPocket()
      ? { montant: this.montant(), deductible }
      : undefined;
  });
  private asked?: { question: Question; answer: Observable<Devis> };
  protected readonly devis = rxResource({
    params: this.question,
    stream: ({ params }) => timer(PAUSE_MS).pipe(switchMap(() => this.ask(params))),
  });
  private readonly known = computed(() => (this.devis.hasValue() ? this.devis.value() : undefined));

  protected readonly matchedLine = computed(() => {
    const position = this.positions().find(isAbondable);
    const idFonds = position?.positionsSalarieFondsDto.find(
      ({ flagAbondableVV }) => flagAbondableVV,
    )?.idFonds;
    return position && idFonds ? { idDispositif: position.idDispositif, idFonds } : undefined;
  });
  protected readonly abondement = rxResource({
    params: () => {
      const line = this.matchedLine();
      return line && this.isInBounds() ? { ...line, valeur: this.montant() } : undefined;
    },
    stream: ({ params }) =>
      timer(PAUSE_MS).pipe(switchMap(() => this.versement.postSimulationAbondement([params]))),
  });

  /** What comes with this amount. It changes while the saver types. */
  protected readonly outcomes = computed(() => {
    const { montantFrais, checkLCBFT: check } = this.known() ?? {};
    const plan = this.plan().libelleDispositifMetier;
    const fee = this.hasOwnPocketFee() ? 'versement#montants.frais_deductible' : 'versement#montants.frais';
    const lines: (Outcome | false)[] = [
      this.montant() > 0 &&
        this.lacksPocket() && {
          text: { key: 'versement#montants.poche_absente', interpolation: { plan } },
          tone: 'warning',
        },
      !!this.devis.error() && { text: 'versement#montants.frais_echec', tone: 'danger' },
      !!montantFrais && {
        text: { key: fee, interpolation: { montant: this.amountText.transform(montantFrais) } },
      },
      !!check?.blocageVv && { text: 'versement#montants.bloque', tone: 'danger' },
      !!check?.lcbft && !check.blocageVv && { text: 'versement#montants.lcbft', tone: 'warning' },
    ];
    return lines.filter(line => !!line);
  });
  /** The same for the ear, after what the company adds. */
  protected readonly spoken = computed(() => {
    const lines = this.outcomes().map(({ text }) => this.message.transform(text));
    if (this.abondement.hasValue()) {
      const added = this.amountText.transform(this.abondement.value().mtAbondementBrut);
      lines.unshift(`${this.message.transform('versement#montants.entreprise_ajoute')} ${added}.`);
    }
    return lines.join(' ');
  });

  /** Why this plan's amount can't go on. */
  readonly reason = computed(() => {
    const about = (key: string) => ({ key, interpolation: { plan: this.plan().libelleDispositifMetier } });
    if (!this.isInBounds()) return about('versement#montants.corrigez');
    if (this.deductible() === null) return about('versement#montants.choisissez_deduction');
    if (this.lacksPocket()) return about('versement#montants.poche_absente');
    if (this.devis.error()) return about('versement#montants.attend_frais');
    return this.known()?.checkLCBFT?.blocageVv ? about('versement#montants.corrigez') : undefined;
  });

  constructor() {
    beforeNext(() => {
      this.dropZero();
      this.control.markAsTouched();
      return this.control.valid;
    });
  }

  /** The saver has come back to this step. */
  ngOnInit(): void {
    const { codeDispositifMetier, college } = this.plan();
    const chosen: (DispositifChoisi & { college?: string }) | undefined =
      this.versement.getDispositifById(codeDispositifMetier);
    if (!chosen || chosen.college !== college) return;
    this.fill(chosen.montantSaisi);
    this.switchZuv.set(chosen.switchPacte);
  }

  fill(montant: number | null): void {
    this.control.setValue(montant);
  }

  /** The plan with what is entered now, as soon as its fees and check are known. */
  choose(): Observable<DispositifChoisi> {
    const question = this.question()!;
    return this.ask(question).pipe(
      map(devis => dispositifChoisi(this.plan(), { ...question, devis }, this.frequence)),
    );
  }

  /** A zero is no amount, and not one that is too small. */
  protected dropZero(): void {
    if (this.control.value === 0) this.fill(null);
  }

  /** The cases of a "PER COL" are found by the plan's own name: the card's may end with the company. */
  protected openCasDeblocage(): void {
    const { typeDispositif, libelleDispositifMetier, listDispos } = this.plan();
    this.openInfosDeblocageModal(
      typeDispositif,
      listDispos[0]?.libelleDispositifMetier || libelleDispositifMetier,
    );
  }

  protected afficherRegles(idDispositif: string): void {
    const { idEntreprise: idEnt, libelleDispositifMetier: titreDispositif } = this.plan();
    this.showRules({ idEnt, idDispositif, oav: 'VV', trigger: 'VV', titreDispositif });
  }

  /** One request for a question, whether the pause or the main button comes first; one that failed leaves again. */
  private ask(question: Question): Observable<Devis> {
    if (this.asked?.question !== question) {
      const { montant, deductible } = question;
      const answer = defer(() => this.versement.getDevis(this.plan(), montant, deductible)).pipe(
        shareReplay(1),
      );
      this.asked = { question, answer };
    }
    return this.asked.answer;
  }
}
