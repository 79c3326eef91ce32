import { type AfterViewInit, Directive, ElementRef, inject, input } from '@angular/core';
import { Session } from '../../core/security/session';

/**
 * Disables a button when whoever is signed in lacks a permission; for advisers these are fewer than for savers.
 * It looks once. A state that changes needs a binding: `#perm="cloneurPerm" [disabled]="perm.unAuthorized() || busy()"`.
 */
@Directive({ selector: '[appCloneurPerm]', exportAs: 'cloneurPerm' })
export class CloneurPermDirective implements AfterViewInit {
  private readonly host = inject<ElementRef<HTMLButtonElement>>(ElementRef);
  private readonly held = inject(Session).permissions;

  readonly appCloneurPerm = input<readonly string[]>([]);

  unAuthorized(): boolean {
    return this.appCloneurPerm().some(permission => !this.held.includes(permission));
  }

  ngAfterViewInit(): void {
    if (this.unAuthorized()) this.host.nativeElement.disabled = true;
  }
}
