import { Injectable } from '@angular/core';
import { Selector, State } from '@ngxs/store';

export const VERSION_INITIAL_STATE = 1;

/** Identifies the alert that the application itself raises when the installed phone application is too old. */
export const oldAppVersionAlertId = 'alerteOldAppVersion';

@State<number>({ name: 'VersionState', defaults: VERSION_INITIAL_STATE })
@Injectable()
export class VersionState {
  @Selector()
  static getVersion(version: number): number {
    return version;
  }
}
