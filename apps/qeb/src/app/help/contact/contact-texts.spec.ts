/*
 * Checks which telephone text is chosen, and whether hours are shown, for pairs of edition and
 * platform.
 */
import { phoneTexts } from './contact-texts';

// The "wuz" pair matters: the text stays the same while the platform alone decides the hours.
it.each([
  ['hux', null, 'hux', false],
  ['melvor', 'Orange', 'melvor', false],
  ['wuz', 'Orange', 'wuz', false],
  ['wuz', null, 'wuz', true],
  ['xiq', 'Orange', 'orange', false],
  ['xiq', undefined, 'standard', true],
])('edition %s on platform %s takes the text "%s"', (tcc, platform, variant, hasHours) => {
  expect(phoneTexts(tcc, platform)).toEqual({ key: `help#help.contact.phone.msg-${variant}`, hasHours });
});
