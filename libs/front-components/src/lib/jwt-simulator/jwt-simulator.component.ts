import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import type { Observable } from 'rxjs';
import { COMP_JWT_SIMULATOR_PROVIDER } from './jwt-simulator.provider';

/** A text field of the tool, or with `label` alone the head of a section. */
export interface JwtField {
  key?: string;
  label: string;
  help?: string;
  /** Shown when a required field is left empty. */
  message?: string;
  /** Takes a whole line. */
  wide?: boolean;
}

const JWT_FIELDS: readonly JwtField[] = [
  { label: 'ATTRIBUTS JWT' },
  {
    key: 'iss',
    label: 'Créateur (issuer)',
    help: 'Créateur de jeton.',
    message: 'Issuer est obligatoire pour générer le JWT',
  },
  {
    key: 'aud',
    label: 'Audience',
    help: 'Audience de jeton.',
    message: 'Audience est obligatoire pour générer le JWT',
  },
  { key: 'sub', label: 'Sujet', message: 'Sujet est obligatoire pour générer le JWT', wide: true },
];

const text = (...validators: (typeof Validators.required)[]) =>
  new FormControl('', { nonNullable: true, validators });

/** For developers: makes a token from claims and reads it again. No route leads here. */
@Component({
  selector: 'comp-jwt-simulator',
  imports: [ReactiveFormsModule],
  templateUrl: './jwt-simulator.component.html',
  styles: `
    form,
    section {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(240px, 1fr));
      gap: 20px;
    }
    h2,
    .wide,
    .btn,
    section > * {
      grid-column: 1 / -1;
    }
    pre {
      margin: 0;
      white-space: pre-wrap;
      overflow-wrap: anywhere;
    }
    section {
      margin-top: 28px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class JwtSimulatorComponent {
  private readonly simulator = inject(COMP_JWT_SIMULATOR_PROVIDER);

  /** The host's own claims. */
  readonly fields = input<readonly JwtField[]>([]);

  /** The token just made. */
  readonly dataCrypt = output<string>();
  /** The claims just read from it. */
  readonly dataDecrypt = output<unknown>();

  protected readonly descriptions = computed(() => [...this.fields(), ...JWT_FIELDS]);
  protected readonly form = new FormGroup<Record<string, FormControl<string>>>({
    iss: text(Validators.required),
    aud: text(Validators.required),
    sub: text(Validators.required),
  });
  protected readonly jwe = signal('');
  protected readonly payload = signal('');
  protected readonly hasFailed = signal(false);

  constructor() {
    effect(() => {
      for (const { key } of this.fields()) if (key) this.form.addControl(key, text());
    });
  }

  protected generate(): void {
    this.payload.set('');
    this.follow(this.simulator.generateJwt(this.form.getRawValue()), token => {
      this.jwe.set(token);
      this.dataCrypt.emit(token);
    });
  }

  protected decrypt(): void {
    this.follow(this.simulator.decryptJwt(this.jwe()), claims => {
      this.payload.set(JSON.stringify(claims, null, 2));
      this.dataDecrypt.emit(claims);
    });
  }

  private follow<T>(answer: Observable<T>, next: (answer: T) => void): void {
    this.hasFailed.set(false);
    answer.subscribe({ next, error: () => this.hasFailed.set(true) });
  }
}
