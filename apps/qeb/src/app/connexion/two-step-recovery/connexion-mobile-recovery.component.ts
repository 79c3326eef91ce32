/*
 * Fills in the steps of `TwoStepRecovery` for a lost mobile: the identity goes out with a solved
 * captcha, the event of the answer opens the second step, and the code is then sent together with
 * the first form. How it ends depends on whether somebody is signed in.
 */
import { ChangeDetectionStrategy, Component, viewChild } from '@angular/core';
import { type Observable, switchMap, take } from 'rxjs';
import { ConnexionCaptchaComponent } from '../captcha/connexion-captcha.component';
import type { RecoveryEvent } from './recovery.model';
import { RECOVERY_IMPORTS, TwoStepRecovery } from './two-step-recovery';

/** Gives a saver who has lost the mobile that his codes go to another one. */
@Component({
  selector: 'app-connexion-mobile-recovery',
  imports: [RECOVERY_IMPORTS],
  templateUrl: './two-step-recovery.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConnexionMobileRecoveryComponent extends TwoStepRecovery {
  private readonly captcha = viewChild.required(ConnexionCaptchaComponent);

  protected readonly slice = 'MobileRecoveryForms';
  protected readonly titleKey = 'connexion#connexion.mobile-perdu-titre';
  protected readonly introKey = 'connexion#connexion.mobile-perdu-intro';
  protected override readonly withCaptcha = true;

  protected validate(): Observable<RecoveryEvent> {
    const form = this.connexion.mobileValidationForm;
    // A copy with the prefix joined on, so the form itself stays as typed: "+33" and "612345678"
    // give "+33612345678".
    const identity = { ...form, mobile: form.prefix + form.mobile };
    // Solved at each call, so for a renewed code too. The captcha has to be on the page by then,
    // or the required query throws.
    return this.captcha()
      .solve()
      .pipe(switchMap(captcha => this.connexion.mobileRecoveryValidation({ ...identity, ...captcha })));
  }

  protected openStep2(idEvenement: string, numeroOperation: number): void {
    this.connexion.resetMobileConfirmationForm(idEvenement, numeroOperation);
  }

  protected confirm(): Observable<unknown> {
    return this.connexion.mobileRecoveryConfirmation({
      ...this.connexion.mobileValidationForm,
      ...this.connexion.mobileConfirmationForm,
    });
  }

  /** A saver who is signed in enters his number anew; the others sign in first. */
  protected conclude(): void {
    if (this.app.isAuthenticated) {
      // Navigates only when the reset has answered, and once at most.
      this.connexion
        .resetPhoneLocally()
        .pipe(take(1))
        .subscribe(() => this.app.navigate(['/accueil/mobile']));
    } else {
      this.app.navigate(['/connexion'], { logout: true });
      this.app.showSnackBar({ message: 'connexion#connexion.mobile-change', opts: { duration: 10_000 } });
    }
  }
}
