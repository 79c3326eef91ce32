/*
 * Declares the wizard's addresses and ties each step to its guard and its lazily loaded component.
 * The order of the list isn't the order of the wizard: a guard either shows its step or answers
 * with the address of another, whose guard is asked in turn. A step added here is therefore
 * reached by address alone until a guard or a component leads to it.
 */
import { NgModule } from '@angular/core';
import { type CanActivateFn, type Route, RouterModule, type Routes } from '@angular/router';
import * as guards from './onboarding.guards';

const data = { title: 'onboarding#title', displayNavbar: false, displayAct: false };

/** Names of the page views, by step. */
const TAGS: Readonly<Record<string, string>> = {
  cgu: 'validation_cgu',
  'mobile-validate': 'validation_mobile',
  'devices-web': 'validate_terminal',
  push: 'push_device',
  'push-web': 'consent_push',
};

/**
 * Builds one child route. A path listed in `TAGS` gets a tag: `cgu` becomes `{ name:
 * 'validation_cgu', chapter1: 'onboarding', level2: 3 }`. For `email`, which isn't listed, `tag`
 * is undefined. The shared `data` is spread into a new object, so steps don't overwrite each
 * other's tag.
 */
const step = (path: string, guard: CanActivateFn, loadComponent: Route['loadComponent']): Route => ({
  path,
  canActivate: [guard],
  // The way in leads through the step that is still on the screen, and has just been settled.
  runGuardsAndResolvers: 'always',
  loadComponent,
  data: { ...data, tag: TAGS[path] && { name: TAGS[path], chapter1: 'onboarding', level2: 3 } },
});

/**
 * The parent guard keeps the router's default and so runs on entering the wizard, not between
 * steps. The redirect to `cgu` needs `pathMatch: 'full'`, since an empty path is a prefix of every
 * address.
 */
const routes: Routes = [
  {
    path: '',
    canActivate: [guards.onboardingGuard],
    loadComponent: () => import('./frame/onboarding.component').then(m => m.OnboardingComponent),
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'cgu' },
      step('cgu', guards.onboardingCguGuard, () =>
        import('./cgu/onboarding-cgu.component').then(m => m.OnboardingCguComponent),
      ),
      step('password', guards.OnboardingPasswordGuard, () =>
        import('./password/onboarding-password.component').then(m => m.OnboardingPasswordComponent),
      ),
      step('email', guards.onboardingEmailGuard, () =>
        import('./email/onboarding-email.component').then(m => m.OnboardingEmailComponent),
      ),
      step('email-validate', guards.onboardingEmailValidateGuard, () =>
        import('./email/onboarding-email-validate.component').then(m => m.OnboardingEmailValidateComponent),
      ),
      step('mobile', guards.onboardingMobileGuard, () =>
        import('./mobile/onboarding-mobile.component').then(m => m.OnboardingMobileComponent),
      ),
      step('mobile-validate', guards.onboardingMobileValidateGuard, () =>
        import('./mobile/onboarding-mobile-validate.component').then(
          m => m.OnboardingMobileValidateComponent,
        ),
      ),
      step('touchid', guards.onboardingTouchidGuard, () =>
        import('./touchid/onboarding-touchid.component').then(m => m.OnboardingTouchidComponent),
      ),
      step('devices', guards.onboardingDevicesGuard, () =>
        import('./devices/onboarding-devices.component').then(m => m.OnboardingDevicesComponent),
      ),
      step('devices-web', guards.onboardingDevicesWebGuard, () =>
        import('./devices/onboarding-devices-web.component').then(m => m.OnboardingDevicesWebComponent),
      ),
      step('push', guards.onboardingPushGuard, () =>
        import('./push/onboarding-push.component').then(m => m.OnboardingPushComponent),
      ),
      step('push-web', guards.onboardingPushWebGuard, () =>
        import('./push/onboarding-push-web.component').then(m => m.OnboardingPushWebComponent),
      ),
      step('sms', guards.smsGuard, () =>
        import('./sms/onboarding-sms.component').then(m => m.OnboardingSmsComponent),
      ),
      step('totp', guards.totpGuard, () =>
        import('./push/onboarding-totp.component').then(m => m.OnboardingTotpComponent),
      ),
    ],
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class OnboardingRoutingModule {}
