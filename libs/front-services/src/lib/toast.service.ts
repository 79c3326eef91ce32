import { inject, Injectable } from '@angular/core';
import {
  MatSnackBar,
  type MatSnackBarConfig,
  type MatSnackBarRef,
  type TextOnlySnackBar,
} from '@angular/material/snack-bar';

@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly snackBar = inject(MatSnackBar);

  /** Without a duration the toast stays until it is dismissed or replaced. */
  showSnackBar(message: string, action = '', opts: MatSnackBarConfig = {}): MatSnackBarRef<TextOnlySnackBar> {
    return this.snackBar.open(message, action, { ...opts, duration: opts.duration ?? 0 });
  }

  hideSnackBar(): void {
    this.snackBar.dismiss();
  }
}
