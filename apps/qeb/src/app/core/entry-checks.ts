/** What a saver may have to do before any page, in one file that loads with the home page. */
export { acquittementDue } from './alerte/open-step';
export { onboardingDue } from './onboarding/onboarding-progress';
