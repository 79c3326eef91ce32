/*
 * Gathers what the menu depends on and recomputes its columns as the answers arrive. Only the
 * saver's own record is needed for the menu to show; the other three answers refine it with
 * entries and badges.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { catchError, of } from 'rxjs';
import { CONFIG_PROVIDER } from '../../core/config/config.provider';
import { DEMANDES_PROVIDER } from '../../core/demandes-service/demandes-service.provider';
import { isPhone, PLATFORM } from '../../core/device';
import { SharedModule } from '../../shared/shared.module';
import { LoadedDirective } from '../../shared/ui/loaded/loaded.directive';
import { ProfilProviderImpl } from '../profil-provider.impl';
import { BiometricsSwitchComponent } from './biometrics-switch.component';
import { profilMenu } from './profil-menu';

/** The profile's menu, with a badge where something waits. */
@Component({
  selector: 'app-profil',
  imports: [BiometricsSwitchComponent, LoadedDirective, RouterLink, SharedModule],
  templateUrl: './profil.component.html',
  styleUrl: './profil.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilComponent {
  private readonly profil = inject(ProfilProviderImpl);
  private readonly tcc = inject(CONFIG_PROVIDER).configTCC;

  protected readonly isPhone = isPhone(inject(PLATFORM));
  /**
   * Kept as a resource, so that its loading and failure stay visible to the template, unlike those
   * of the streams below.
   */
  protected readonly individu = rxResource({ stream: () => this.profil.getIndividu() });
  // The menu does without these three: each page tells of what it can't load.
  private readonly activations = toSignal(this.profil.getActivations().pipe(catchError(() => of({}))));
  /**
   * Undefined until the first answer, false after a failure; profilMenu treats both alike.
   */
  private readonly hasCotisations = toSignal(
    this.profil.fetchCotisationObligatoires().pipe(catchError(() => of(false))),
  );
  private readonly demandes = toSignal(
    inject(DEMANDES_PROVIDER)
      .getDemandesServices()
      .pipe(catchError(() => of({}))),
  );

  /**
   * An answer that hasn't come is undefined, so the default of that parameter in profilMenu
   * applies. The menu therefore shows early and then fills in. Without the record there are no
   * columns.
   */
  protected readonly columns = computed(() =>
    this.individu.hasValue()
      ? profilMenu(
          this.individu.value(),
          this.tcc,
          this.demandes(),
          this.activations(),
          this.hasCotisations(),
        )
      : [],
  );
}
