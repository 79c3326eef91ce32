import { type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Observable } from 'rxjs';

/** One thing the saver can do: it leads to a page of ours or of the web portal, or opens a further sheet. */
export interface ActEntry {
  icon: string;
  label: string;
  detail?: string;
  address?: string;
  ssoUrl?: string;
  open?: () => void;
}

/** What the further-requests sheet is opened with. */
export interface RequestsData {
  activationRente$: Observable<boolean>;
  activationDemandeTransfert$: Observable<boolean>;
}

/** What the tools sheet is opened with. */
export interface ToolsData extends RequestsData {
  canAccessRetraite$: Observable<boolean>;
  canConsultRobo$: Observable<boolean>;
  canApplyRobo$: Observable<boolean>;
  canAccessKorvex$: Observable<boolean>;
  canAccessVrel$: Observable<boolean>;
  canAccessCalculettes: boolean;
  activationSimulateur$: Observable<boolean>;
}

/** Nothing is offered before its stream has said yes. */
export function switchedOn(stream: Observable<boolean>): Signal<boolean> {
  return toSignal(stream, { initialValue: false });
}

/** Leaves out the entries that are switched off. */
export function offered(entries: (ActEntry | false)[]): ActEntry[] {
  return entries.filter(entry => entry !== false);
}

export function roboEntry(consult: boolean, apply: boolean): ActEntry | false {
  return (
    (consult || apply) && {
      icon: 'robot',
      label: `navbar#ui.cmp.navbar.menu_agir.robo_${consult ? 'consult' : 'apply'}`,
      detail: 'navbar#ui.cmp.navbar.menu_agir.robo_detail',
      address: '/wexil',
    }
  );
}
