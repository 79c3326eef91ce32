import {
  ChangeDetectionStrategy,
  Component,
  computed,
  Directive,
  effect,
  inject,
  input,
  inputBinding,
  outputBinding,
  type Resource,
  TemplateRef,
  untracked,
  ViewContainerRef,
} from '@angular/core';
import { NothingComponent } from '../nothing/nothing.component';

/** What `rxResource` gives. */
export type Load<T> = Pick<Resource<T | undefined>, 'value' | 'status'> & { reload(): unknown };

@Component({
  selector: 'app-wait',
  template: '',
  host: { class: 'wait', style: 'display: block', '[style.height.px]': 'height()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class WaitComponent {
  readonly height = input.required<number>();
}

/**
 * A block that loads: a pale place while it waits, "could not load" with a retry, "nothing yet", or its data.
 *
 *     <ul *appLoaded="echeances; let groupes; empty: 'echeances#…'; height: 240">…</ul>
 *
 * A reload keeps the data on the screen until its answer comes. A load that is idle shows nothing.
 */
@Directive({ selector: '[appLoaded]' })
export class LoadedDirective<T> {
  private readonly template = inject(TemplateRef);
  private readonly place = inject(ViewContainerRef);

  readonly appLoaded = input.required<Load<T>>();
  /** Key of the title that stands in place of an empty list. Without it, the block gets the empty list. */
  readonly appLoadedEmpty = input<string>();
  /** Key of the title that says what could not be loaded. */
  readonly appLoadedFailed = input<string>();
  /** Of the waiting place, in pixels: about the data's, so that the page keeps its shape. */
  readonly appLoadedHeight = input(160);

  private readonly state = computed(() => {
    const status = this.appLoaded().status();
    if (status === 'idle') return 'idle';
    if (status === 'error') return 'failed';
    const value = this.appLoaded().value();
    if (status === 'loading' || (status === 'reloading' && value === undefined)) return 'waiting';
    if (value === undefined) return 'failed';
    return Array.isArray(value) && !value.length && this.appLoadedEmpty() ? 'empty' : 'data';
  });

  constructor() {
    effect(() => {
      const state = this.state();
      untracked(() => this.show(state));
    });
  }

  static ngTemplateContextGuard<T>(_: LoadedDirective<T>, _context: unknown): _context is { $implicit: T } {
    return true;
  }

  private show(state: ReturnType<typeof this.state>): void {
    this.place.clear();
    if (state === 'data') {
      const load = this.appLoaded;
      this.place.createEmbeddedView(this.template, {
        get $implicit() {
          return load().value();
        },
      });
    } else if (state === 'waiting') {
      this.place.createComponent(WaitComponent, { bindings: [inputBinding('height', this.appLoadedHeight)] });
    } else if (state !== 'idle') {
      this.place.createComponent(NothingComponent, {
        bindings: [
          inputBinding('kind', () => state),
          inputBinding('title', state === 'empty' ? this.appLoadedEmpty : this.appLoadedFailed),
          outputBinding('press', () => this.appLoaded().reload()),
        ],
      });
    }
  }
}
