/*
 * Turns a text key into dialog settings: a centred message and one OK button without an action.
 */
import { ButtonsAlignment, type DialogModalConfig, TextAlign } from '../../shared/dialog/dialog-modal.config';

/** A dialog that only tells something. */
export function notice(key: string): Partial<DialogModalConfig> {
  return {
    msg: { key, align: TextAlign.Center },
    primaryBtn: { label: 'OK' },
    buttonsAlign: ButtonsAlignment.Right,
  };
}
