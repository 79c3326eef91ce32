import type { Interpolation } from '@zuv/comp';

/** How the buttons stand from 600 px; `Center` spreads them, the main one at the right. */
export enum ButtonsAlignment {
  Left = 'align-items-start',
  Center = 'align-items-center',
  Right = 'align-items-end',
}

export enum TextAlign {
  Left = 'text-left',
  Center = 'text-center',
  Right = 'text-right',
}

export interface DialogButton {
  /** Translation key or finished text. */
  label: string;
  /** Runs before the dialog closes; without it the button only closes. */
  do?: () => void;
  /** Classes of the button's wrapper. */
  class?: string;
  /** Permissions that whoever is signed in needs for this button. */
  appCloneurPerm?: string[];
  icon?: string;
}

export interface DialogMessage {
  key: string;
  interpolation?: Interpolation;
  align?: TextAlign;
}

/** What the generic dialog shows. A plain record in its place gets no defaults: no cross, no alignment. */
export class DialogModalConfig {
  title?: string;
  /** In place of `title`. */
  htmlTitle?: string;
  /** A cross at the top; without it only the buttons lead out. */
  closable = true;
  msg?: string | DialogMessage;
  /** In place of body and message. */
  htmlContent?: string;
  primaryBtn?: DialogButton;
  secondaryBtn?: DialogButton;
  tertiaryBtn?: DialogButton;
  buttonsAlign = ButtonsAlignment.Center;

  constructor(config: Partial<DialogModalConfig> = {}) {
    Object.assign(this, config);
  }
}

/** Data of a feature dialog that frames its body with `zuv-dialog`. */
export class ExtendedDialogModalConfig<
  Payload = Record<string, unknown>,
  Events = Record<string, (...args: never[]) => unknown>,
> extends DialogModalConfig {
  /** Which of its bodies the feature dialog shows. */
  dialog?: string;
  payload?: Payload;
  /** What the body calls back. */
  events?: Events;

  constructor(config: Partial<ExtendedDialogModalConfig<Payload, Events>> = {}) {
    super(config);
  }
}
