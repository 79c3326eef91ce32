/*
 * Checks the onboarding rules with a table of savers. Each row changes a few facts of a saver who
 * owes nothing and names the steps that should then be due. The facts helper merges the change
 * into the defaults, due turns the individual rules into a string of step names, and the same
 * facts are given to isAnyStepDue, which must agree on whether anything is left.
 */
import type { Device, IndividuProfil, IndividuUser } from '@zuv/models';
import * as rules from './decisions';

/**
 * Changes to user and profile are merged field by field; the other facts are replaced whole. A row
 * that changes the session must therefore repeat isPwdSecure, or the password step would become
 * due as well.
 */
type Change = Partial<Omit<rules.OnboardingFacts, 'individu'>> & { user?: Partial<IndividuUser> };

/**
 * Trusted, but not yet approving sign-ins. Its presence in the default devices keeps the device
 * step from being due in a browser.
 */
const PHONE = {
  platform: 'android',
  terminalDeConfiance: true,
  is2FAActive: false,
  hasFcmToken: false,
} as Device;
/**
 * Meets the three conditions of approvesSignIns, so neither push nor sms is due in a browser once
 * it is among the devices.
 */
const APPROVING = { ...PHONE, is2FAActive: true, hasFcmToken: true };
const BROWSER = { platform: 'web', terminalDeConfiance: null } as Device;
/**
 * The same instant as 2024-12-31T23:00:00Z, the acceptance date in one row. Acceptance has to be
 * later than publication, so equal instants leave the terms due.
 */
const PUBLISHED = '2025-01-01T00:00:00+01:00';
/**
 * Either flag is enough for the push step, while the sms step needs both. Hence OFFERED gives push
 * and COMPULSORY gives push and sms.
 */
const OFFERED = { flagActivation2fa: true };
const COMPULSORY = { ...OFFERED, flagObligation2fa: true };
/**
 * The status with idPcoEmail makes the code awaited, and flagConfirmEmail makes the address itself
 * due. Setting mailConfirmed lifts the second but not the first, which leaves emailCode.
 */
const WAITING_EMAIL: Partial<IndividuProfil> = {
  statutEmail: 'A_INTEG',
  idPcoEmail: '1',
  flagConfirmEmail: true,
};
/**
 * A_INTEG counts as a given number, so the mobile step is due through the flag alone;
 * telPortableConfirmed lifts it and leaves mobileCode.
 */
const WAITING_MOBILE: Partial<IndividuProfil> = { statutTelPortable: 'A_INTEG', flagConfimTelPortable: true };

/** A saver in a browser who owes nothing, unless changed. */
const facts = ({ user, profile, ...more }: Change): rules.OnboardingFacts => ({
  individu: {
    isEmailChangedFromProfile: false,
    individuUserDto: {
      dateAcceptationCGU: '2025-02-01T09:00:00Z',
      flagMdpProvisoire: false,
      ...user,
    } as IndividuUser,
  },
  profile: {
    dateDernierDepotCGU: PUBLISHED,
    email: 'a@exemple.fr',
    origineEmail: 'SALARIE',
    statutEmail: 'INTEG',
    flagAdresseMailObligatoire: true,
    telPortable: '+33612345678',
    statutTelPortable: 'INTEG',
    flagTelPortableObligatoire: true,
    ...profile,
  },
  mailConfirmed: false,
  telPortableConfirmed: false,
  devices: [PHONE, BROWSER],
  device: BROWSER,
  session: { isPwdSecure: true },
  marks: {},
  isPhone: false,
  pushEnabled: true,
  recognition: true,
  biometricsAvailable: false,
  hasStoredSession: false,
  ...more,
});

/**
 * Names the due steps in the order of the object below, which the expected strings must follow.
 * Rules that answer true when a step is done are negated. E-mail and mobile use the plain rules
 * here, not the strict ones.
 */
function due(all: rules.OnboardingFacts): string {
  const steps = {
    terms: !rules.hasCGUSigned(all),
    password: !rules.hasCustomPassword(all) || rules.hasNotSecuredPassword(all),
    email: rules.hasEmailToBeUpdated(all),
    emailCode: !rules.hasEmailConfirm(all),
    mobile: rules.hasMobileToBeUpdated(all),
    mobileCode: rules.hasMobileToBeConfirmed(all),
    biometrics: rules.hasToUpdateBiometrics(all),
    device: rules.hasToValidateDevice(all),
    push: rules.hasToValidatePushRegistration(all),
    sms: rules.hasToValidateSmsRegistration(all),
  };
  // An empty array vanishes in flatMap, so steps that are not due leave no gap and a saver who
  // owes nothing gives an empty string.
  return Object.entries(steps)
    .flatMap(([name, isDue]) => (isDue ? name : []))
    .join(' ');
}

describe('the steps of a first sign-in', () => {
  // Both facts are needed: isPhone steers the biometrics, push and sms rules, while the device
  // rule looks at the platform and trust of the device.
  const onPhone = { isPhone: true, device: PHONE };

  // Some rows rest on less obvious conditions. The row without a number has no devices either, yet
  // no device step, since that step needs a number with status INTEG. A second phone is judged by
  // its own trust, although another trusted one is listed. Single sign-on lifts push but not sms,
  // and codes by SMS lift sms but not push.
  it.each<[string, Change, string]>([
    ['who owes nothing', {}, ''],
    ['terms never accepted', { user: { dateAcceptationCGU: null } }, 'terms'],
    [
      'terms accepted as they were published',
      { user: { dateAcceptationCGU: '2024-12-31T23:00:00Z' } },
      'terms',
    ],
    ['terms without a date of publication', { profile: { dateDernierDepotCGU: null } }, ''],
    ['a date that is none', { profile: { dateDernierDepotCGU: 'hier' } }, 'terms'],
    ['terms just accepted', { user: { dateAcceptationCGU: null }, marks: { skipCgu: true } }, ''],
    ['a provisional password', { user: { flagMdpProvisoire: true } }, 'password'],
    ['a weak password', { session: { isPwdSecure: false } }, 'password'],
    ['the company’s address', { profile: { origineEmail: 'ENTREPRISE' } }, 'email'],
    ['the same, skipped', { profile: { origineEmail: 'ENTREPRISE' }, marks: { skipEmail: true } }, ''],
    ['no address', { profile: { email: null } }, 'email'],
    ['no address where none is needed', { profile: { email: null, flagAdresseMailObligatoire: false } }, ''],
    ['an address that waits', { profile: WAITING_EMAIL }, 'email emailCode'],
    ['the same, sent again', { profile: WAITING_EMAIL, mailConfirmed: true }, 'emailCode'],
    ['no number', { profile: { telPortable: null, statutTelPortable: null }, devices: [] }, 'mobile'],
    ['a number that waits', { profile: WAITING_MOBILE }, 'mobile mobileCode'],
    ['the same, sent again', { profile: WAITING_MOBILE, telPortableConfirmed: true }, 'mobileCode'],
    ['a phone with a sensor', { ...onPhone, biometricsAvailable: true }, 'biometrics'],
    ['one that holds a sign-in', { ...onPhone, biometricsAvailable: true, hasStoredSession: true }, ''],
    ['a browser with a sensor', { biometricsAvailable: true }, ''],
    ['no trusted device', { devices: [BROWSER] }, 'device'],
    ['the same without recognition', { devices: [BROWSER], recognition: false }, ''],
    ['a second phone', { ...onPhone, device: { ...PHONE, terminalDeConfiance: null } }, 'device'],
    ['a second factor on offer', { profile: OFFERED }, 'push'],
    ['a compulsory one', { profile: COMPULSORY }, 'push sms'],
    ['the same on a phone', { ...onPhone, profile: COMPULSORY }, 'push'],
    [
      'the same by single sign-on',
      { profile: COMPULSORY, session: { isPwdSecure: true, isSsoZere: true } },
      'sms',
    ],
    ['the same with codes by SMS', { profile: { ...COMPULSORY, type2FA: 'SMS' } }, 'push'],
    ['the same with an approving phone', { profile: COMPULSORY, devices: [APPROVING] }, ''],
    ['the same without push messages', { profile: COMPULSORY, pushEnabled: false }, ''],
    ['the same, passed over', { profile: COMPULSORY, marks: { bypassedPush: true, bypassedSms: true } }, ''],
  ])('for %s', (_, change, expected) => {
    expect(due(facts(change))).toBe(expected);
    // isAnyStepDue applies the strict e-mail and mobile rules, so this also checks that they agree
    // with the plain ones on whether anything is due.
    expect(rules.isAnyStepDue(facts(change))).toBe(expected !== '');
  });
});
