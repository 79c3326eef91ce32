import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { DialogModalConfig } from '../../shared/dialog/dialog-modal.config';
import { dialogOpener } from '../../shared/dialog/dialog-opener';
import { SharedModule } from '../../shared/shared.module';

/** An account elsewhere: the way to link it, then what it holds. */
@Component({
  selector: 'app-cartes-visionagregee',
  imports: [SharedModule],
  templateUrl: './cartes-visionagregee.component.html',
  styleUrl: './cartes-visionagregee.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartesVisionAgregeeComponent {
  private readonly dialog = dialogOpener();

  readonly nomEntreprise = input('');
  /** Empty until an account is linked. */
  readonly loginVisionAgregee = input('');
  /** It stands beside the card of a plan: its invitation takes the same shape. */
  readonly isTall = input(false);
  readonly montantVisionAgregee = input<number | null>();
  /** The amount could not be loaded. */
  readonly hasFailed = input(false);
  /** The linked account can be opened from here. */
  readonly hasSite = input(false);

  /** An account has just been linked: its identifier. */
  readonly reloadUser = output<string>();
  readonly ssoJyx = output();
  readonly retry = output();

  protected link(): void {
    this.dialog
      .open<string | false>(
        () =>
          import('../connexion-visionagregee/connexion-visionagregee.component').then(
            m => m.ConnexionVisionagregeeComponent,
          ),
        new DialogModalConfig({ title: 'dashboard#dashboard.ailleurs.relier' }),
      )
      .closed.subscribe(login => {
        if (login) this.reloadUser.emit(login);
      });
  }
}
