import type { AbstractControl } from '@angular/forms';

export const PasswordValidation = {
  /**
   * A rule of the group that tells its error on `confirmPassword`, and takes it off when the new password changes.
   * A confirmation of another length is still being typed.
   */
  MatchPassword(group: AbstractControl): null {
    const confirmation = group.get('confirmPassword')!;
    const [first, second] = [group.get('newPassword')!.value as string, confirmation.value as string];
    const differs = first.length === second.length && first !== second;
    if (differs !== confirmation.hasError('MatchPassword')) {
      const { MatchPassword: _, ...others } = confirmation.errors ?? {};
      const errors = differs ? { ...others, MatchPassword: true } : others;
      confirmation.setErrors(Object.keys(errors).length ? errors : null);
    }
    return null;
  },
};
