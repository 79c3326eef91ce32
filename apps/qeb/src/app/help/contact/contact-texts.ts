import { Tcc } from '@zuv/models';

/** Which text carries the telephone number, and whether opening hours can be shown. */
export function phoneTexts(tcc: string | undefined, plageHorairePlateforme: string | null | undefined) {
  const isOrange = plageHorairePlateforme === 'Orange';
  const hasOwnPlatform = tcc === Tcc.HUX || tcc === Tcc.MELVOR;
  const variant = hasOwnPlatform || tcc === Tcc.WUZ ? tcc : isOrange ? 'orange' : 'standard';
  return { key: `help#help.contact.phone.msg-${variant}`, hasHours: !hasOwnPlatform && !isOrange };
}
