import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  signal,
  type TemplateRef,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { ReplaySubject } from 'rxjs';
import { MissingPartComponent } from '../ui/nothing/missing-part.component';

/**
 * Shows a screen once the texts it needs are loaded, or a retry when they don't come: never keys. Those of "default"
 * need no wrapper.
 *
 *     <glossim ns="connexion,vuxo-core:country" [templateRef]="content" />
 *     <ng-template #content> … </ng-template>
 */
@Component({
  selector: 'glossim',
  imports: [NgTemplateOutlet, MissingPartComponent],
  template: `
    @if (loaded()) {
      <ng-container [ngTemplateOutlet]="templateRef()" />
    } @else if (failed()) {
      <app-missing-part [retry]="load" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GlossimComponent implements OnInit {
  private readonly glossim = inject(GLOSSIM_PROVIDER);

  /** Every namespace that the screen uses, separated by commas. Read once. */
  readonly ns = input('default');
  readonly templateRef = input.required<TemplateRef<unknown>>();
  /** Namespace to override -> the one whose texts replace its own; name the latter in `ns` too. Read once. */
  readonly surcharge = input<Readonly<Record<string, string>>>();

  readonly loadedNS = new ReplaySubject<boolean>(1);
  protected readonly loaded = toSignal(this.loadedNS);
  protected readonly failed = signal(false);

  ngOnInit(): void {
    this.load();
  }

  protected readonly load = (): void => {
    const namespaces = this.ns()
      .split(',')
      .map(name => name.trim());
    this.failed.set(false);
    this.glossim.loadNamespaces(namespaces, areThere => {
      if (!areThere) {
        this.failed.set(true);
        return;
      }
      for (const [namespace, by] of Object.entries(this.surcharge() ?? {})) {
        this.glossim.override(namespace, by);
      }
      this.loadedNS.next(true);
    });
  };
}
