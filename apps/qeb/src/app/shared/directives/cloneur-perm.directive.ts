import { type AfterViewInit, Directive, ElementRef, inject, input } from '@angular/core';
import { Store } from '@ngxs/store';
import { AuthState } from '../../core/security/auth.state';

/**
 * Disables a button when whoever is signed in lacks a permission; for advisers these are fewer than for savers.
 * It looks once. A state that changes needs a binding: `#perm="cloneurPerm" [disabled]="perm.unAuthorized() || busy()"`.
 */
@Directive({ selector: '[appCloneurPerm]', exportAs: 'cloneurPerm' })
export class CloneurPermDirective implements AfterViewInit {
  private readonly host = inject<ElementRef<HTMLButtonElement>>(ElementRef);
  private readonly held = inject(Store).selectSnapshot(AuthState.authentication)?.permissions ?? [];

  readonly appCloneurPerm = input<readonly string[]>([]);

  unAuthorized(): boolean {
    return this.appCloneurPerm().some(permission => !this.held.includes(permission));
  }

  ngAfterViewInit(): void {
    if (this.unAuthorized()) this.host.nativeElement.disabled = true;
  }
}
