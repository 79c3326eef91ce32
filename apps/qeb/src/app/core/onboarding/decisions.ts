import { type Device, DevicePlatform, type Individu, type IndividuProfil, StatutCoord } from '@zuv/models';
import type { AuthSession } from '../security/security.model';
import type { OnboardingMarks } from './onboarding.state';

/** All that decides which steps of the first sign-in are due to a saver. No rule speaks of advisers: none is due to them. */
export interface OnboardingFacts {
  individu?: Pick<Individu, 'individuUserDto' | 'isEmailChangedFromProfile'>;
  profile: Partial<IndividuProfil>;
  /** The address, or the number, on file was sent again and its code is awaited. */
  mailConfirmed: boolean;
  telPortableConfirmed: boolean;
  devices: readonly Device[];
  /** The record of the device in hand. */
  device?: Device;
  session: Partial<AuthSession>;
  marks: OnboardingMarks;
  isPhone: boolean;
  pushEnabled: boolean;
  /** The account keeper tells trusted devices from others. */
  recognition: boolean;
  biometricsAvailable: boolean;
  hasStoredSession: boolean;
}

type Facts = OnboardingFacts;

/** Accepted after their last publication. A date that can't be read leaves them due. */
export function hasCGUSigned({ marks, individu, profile }: Facts): boolean {
  const accepted = Date.parse(individu?.individuUserDto?.dateAcceptationCGU ?? '');
  const published = profile.dateDernierDepotCGU ? Date.parse(profile.dateDernierDepotCGU) : 0;
  return !!marks.skipCgu || accepted > published;
}

export function hasNotSecuredPassword({ session }: Facts): boolean {
  return !session.isPwdSecure;
}

export function hasCustomPassword({ individu }: Facts): boolean {
  return !individu?.individuUserDto?.flagMdpProvisoire;
}

// The guards ask the plain questions about e-mail and mobile, the way in asks the strict ones.

/** The saver has to give an address of his own. */
function lacksEmail({ origineEmail, email, flagAdresseMailObligatoire }: Facts['profile']): boolean {
  return origineEmail === 'ENTREPRISE' || (!email && !!flagAdresseMailObligatoire);
}

export function hasEmailToBeUpdated({ marks, profile, mailConfirmed }: Facts): boolean {
  return !marks.skipEmail && (lacksEmail(profile) || (!!profile.flagConfirmEmail && !mailConfirmed));
}

export function hasEmailToBeUpdatedStrict({ marks, profile, mailConfirmed }: Facts): boolean {
  return !marks.skipEmail && (lacksEmail(profile) || !!profile.flagConfirmEmail || mailConfirmed);
}

/** True when no code is awaited. */
export function hasEmailConfirm({ individu, profile, mailConfirmed }: Facts): boolean {
  const waits = profile.statutEmail === StatutCoord.A_INTEG && !!profile.idPcoEmail;
  return (!waits || !!individu?.isEmailChangedFromProfile) && !mailConfirmed;
}

/** The saver has given an address of his own. */
export function hasEmailUpdate({ profile: { email, origineEmail, statutEmail } }: Facts): boolean {
  return !!email && origineEmail !== 'ENTREPRISE' && isGiven(statutEmail);
}

export function hasMobileToBeUpdatedStrict({ marks, profile, telPortableConfirmed }: Facts): boolean {
  const isMissing =
    !isGiven(profile.statutTelPortable) ||
    !profile.telPortable ||
    (!!profile.flagConfimTelPortable && !telPortableConfirmed);
  return !marks.skipMobile && isMissing && !!profile.flagTelPortableObligatoire;
}

export function hasMobileToBeUpdated(facts: Facts): boolean {
  return hasMobileToBeUpdatedStrict(facts) && !facts.profile.flagSuspensionMobileObligatoire;
}

export function hasMobileToBeConfirmed({ profile, telPortableConfirmed }: Facts): boolean {
  return profile.statutTelPortable === StatutCoord.A_INTEG || telPortableConfirmed;
}

/** Codes can be sent to it. */
export function hasUsableMobile({ profile }: Facts): boolean {
  return !!profile.telPortable && profile.statutTelPortable === StatutCoord.INTEG;
}

export function hasToUpdateBiometrics(facts: Facts): boolean {
  const { isPhone, marks, biometricsAvailable, hasStoredSession } = facts;
  return isPhone && !marks.touchIdBypassed && biometricsAvailable && !hasStoredSession;
}

export function hasSomeDeviceConfiance({ devices }: Facts): boolean {
  return devices.some(({ terminalDeConfiance }) => terminalDeConfiance);
}

export function hasToValidateDevice(facts: Facts): boolean {
  const { marks, recognition, device, profile } = facts;
  const isEligible =
    device?.platform === DevicePlatform.WEB ? !hasSomeDeviceConfiance(facts) : !device?.terminalDeConfiance;
  const hasValidPhone =
    !profile.flagSuspensionMobileObligatoire && profile.statutTelPortable === StatutCoord.INTEG;
  return !marks.ignoreDevice && recognition && isEligible && hasValidPhone;
}

export function approvesSignIns({ terminalDeConfiance, is2FAActive, hasFcmToken }: Device): boolean {
  return !!terminalDeConfiance && is2FAActive && hasFcmToken;
}

/** It is trusted, and approves no sign-ins yet. */
export function couldApprove(device?: Device): boolean {
  return !!device?.terminalDeConfiance && !device.is2FAActive;
}

export function isSingleSignOn({ session }: Facts): boolean {
  return !!(session.isSso || session.isSsoZere || session.isSsoTirvane);
}

export function hasToValidatePushRegistration(facts: Facts): boolean {
  const { marks, pushEnabled, isPhone, device, devices, profile } = facts;
  if (isSingleSignOn(facts) || marks.bypassedPush || !pushEnabled) return false;
  const isMissing = isPhone ? couldApprove(device) : !devices.some(approvesSignIns);
  return isMissing && !!(profile.flagActivation2fa || profile.flagObligation2fa);
}

export function hasToValidateSmsRegistration(facts: Facts): boolean {
  const { marks, pushEnabled, isPhone, device, devices, profile } = facts;
  if (isPhone || marks.bypassedSms || !pushEnabled) return false;
  const hasOne = devices.some(approvesSignIns) || device?.is2FAActive || profile.type2FA === 'SMS';
  return !hasOne && !!profile.flagActivation2fa && !!profile.flagObligation2fa;
}

export function isAnyStepDue(facts: Facts): boolean {
  return (
    !hasCGUSigned(facts) ||
    hasEmailToBeUpdatedStrict(facts) ||
    !hasEmailConfirm(facts) ||
    hasMobileToBeUpdatedStrict(facts) ||
    (hasMobileToBeConfirmed(facts) && !facts.marks.skipMobile) ||
    !hasCustomPassword(facts) ||
    hasNotSecuredPassword(facts) ||
    hasToUpdateBiometrics(facts) ||
    hasToValidateDevice(facts) ||
    hasToValidatePushRegistration(facts) ||
    hasToValidateSmsRegistration(facts)
  );
}

function isGiven(statut: string | null | undefined): boolean {
  return statut === StatutCoord.INTEG || statut === StatutCoord.A_INTEG;
}
