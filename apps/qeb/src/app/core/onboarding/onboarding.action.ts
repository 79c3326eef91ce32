/** The saver goes on without a mobile number, or without its code. */
export class SkipMobile {
  static readonly type = '[Onboarding] Skip Mobile';
}
