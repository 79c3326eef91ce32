import { inject } from '@angular/core';
import { type ActivatedRouteSnapshot, type CanActivateFn, Router } from '@angular/router';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import { ContexteMotDePasse } from '@zuv/models';
import { APP_PROVIDER } from '../core/app/app.provider';
import { couldApprove } from '../core/onboarding/decisions';
import { OnboardingProgress } from '../core/onboarding/onboarding-progress';
import { OnboardingRoutes } from './onboarding-routes';
import { ONBOARDING_PROVIDER } from './onboarding.provider';
import type { OnboardingProviderImpl } from './onboarding-provider.impl';

/*
 * The guards are the wizard's order: each shows its step when it is due, and else names the next one to ask.
 * Only the terms and the password send a saver back.
 */

const { CGU, PASSWORD, EMAIL, EMAIL_VALIDATE, MOBILE, MOBILE_VALIDATE, TOUCHID_ACTIVATE } = OnboardingRoutes;
const { DEVICE, DEVICE_WEB, PUSH, PUSH_WEB, SMS, DASHBOARD } = OnboardingRoutes;

/** True shows the step. */
type Rule = (onboarding: OnboardingProviderImpl, route: ActivatedRouteSnapshot) => true | string;

function guard(rule: Rule): CanActivateFn {
  return route => {
    const answer = rule(inject(ONBOARDING_PROVIDER), route);
    return answer === true || inject(Router).parseUrl(answer);
  };
}

/** For a step behind terms and password: whoever types its address gets past neither. */
function laterGuard(rule: Rule): CanActivateFn {
  return guard((onboarding, route) =>
    onboarding.hasCGUSigned() && !isPasswordDue(onboarding) ? rule(onboarding, route) : CGU,
  );
}

/** The page that the saver wanted; it is pending no more. */
function wantedPage(): string {
  const app = inject(APP_PROVIDER);
  const page = app.redirectUrl || DASHBOARD;
  app.setRedirectUrl(null);
  return page;
}

const isForced = ({ queryParamMap }: ActivatedRouteSnapshot) => !!queryParamMap.get('forceRedirect');

function isPasswordDue(onboarding: OnboardingProviderImpl): boolean {
  return !onboarding.hasCustomPassword() || onboarding.hasNotSecuredPassword();
}

/** A browser invites to finish on a trusted phone. Push that is due and can't be offered so is passed over. */
function offersPushInBrowser(onboarding: OnboardingProviderImpl): boolean {
  if (!onboarding.hasToValidatePushRegistration()) return false;
  const { isPhone, devices } = onboarding.facts;
  const isOffered = !isPhone && devices.some(couldApprove) && !devices.some(({ is2FAActive }) => is2FAActive);
  if (!isOffered) onboarding.bypassPushNotification();
  return isOffered;
}

/** Before any step: what the decisions read, and the texts. Without a record the home page says what has failed. */
export const onboardingGuard: CanActivateFn = async () => {
  const router = inject(Router);
  const [canDecide] = await Promise.all([
    inject(OnboardingProgress).load(),
    inject(GLOSSIM_PROVIDER)._i18n.loadNamespaces(['onboarding', 'shared']),
  ]);
  return canDecide || router.parseUrl(DASHBOARD);
};

export const onboardingCguGuard = guard(onboarding => {
  if (!onboarding.hasCGUSigned()) return true;
  if (onboarding.hasNotSecuredPassword()) return `${PASSWORD}?contexte=${ContexteMotDePasse.A_SECURISER}`;
  return onboarding.hasCustomPassword() ? EMAIL : `${PASSWORD}?contexte=${ContexteMotDePasse.PROVISOIRE}`;
});

export const OnboardingPasswordGuard = guard(onboarding => {
  if (!onboarding.hasCGUSigned()) return CGU;
  return isPasswordDue(onboarding) || (onboarding.getCurrentRedirectUrl() ? wantedPage() : EMAIL);
});

export const onboardingEmailGuard = laterGuard(
  (onboarding, route) => onboarding.hasEmailToBeUpdated() || isForced(route) || EMAIL_VALIDATE,
);

export const onboardingEmailValidateGuard = laterGuard(onboarding => !onboarding.hasEmailConfirm() || MOBILE);

export const onboardingMobileGuard = laterGuard((onboarding, route) => {
  if (onboarding.hasMobileToBeUpdated() || isForced(route)) return true;
  return onboarding.isMobileStepSkipped() ? TOUCHID_ACTIVATE : MOBILE_VALIDATE;
});

export const onboardingMobileValidateGuard = laterGuard(
  onboarding =>
    (onboarding.hasMobileToBeConfirmed() && !onboarding.isMobileStepSkipped()) || TOUCHID_ACTIVATE,
);

export const onboardingTouchidGuard = laterGuard(onboarding => onboarding.hasToUpdateBiometrics() || DEVICE);

export const onboardingDevicesGuard = laterGuard(onboarding => {
  const { isPhone, device } = onboarding.facts;
  return (
    (isPhone && !!device && onboarding.hasToValidateDevice() && onboarding.hasUsableMobile()) || DEVICE_WEB
  );
});

export const onboardingDevicesWebGuard = laterGuard((onboarding, route) => {
  if (!onboarding.facts.isPhone && (onboarding.hasToValidateDevice() || isForced(route))) return true;
  if (onboarding.hasUsableMobile()) return PUSH;
  onboarding.bypassPushNotification();
  return SMS;
});

export const onboardingPushGuard = laterGuard(onboarding => {
  if (!onboarding.hasToValidatePushRegistration()) return SMS;
  return onboarding.facts.isPhone || PUSH_WEB;
});

export const onboardingPushWebGuard = laterGuard(onboarding => offersPushInBrowser(onboarding) || SMS);

export const smsGuard = laterGuard(onboarding => {
  if (onboarding.isOnboarding() && onboarding.hasToValidateSmsRegistration()) return true;
  onboarding.doneWithOnboarding();
  return wantedPage();
});

export const totpGuard = laterGuard(onboarding => offersPushInBrowser(onboarding) || wantedPage());
