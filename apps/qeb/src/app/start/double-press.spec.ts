/*
 * Tests which second presses `DoublePress` lets through. Each case builds a small page of its own,
 * presses one element, changes what the case asks for, and presses again. The events are made by
 * hand, because the outcome hangs on their count, time and position, on touch support and on the
 * number of open dialogs.
 */
import { DOCUMENT } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DialogOpener } from '../shared/dialog/dialog-opener';
import { DoublePress } from './double-press';

/**
 * `send` has no type and so is a submit button, which is what keeps it from being pressed twice.
 * The two `keys` blocks stand for two keypads, and `scrim` is neither a link, a button nor a
 * label.
 */
const PAGE = `
  <button type="button" id="before"></button><button type="button" id="key"></button>
  <form><button id="send"></button></form>
  <label id="label" for="field"></label><input id="field" />
  <div id="scrim"></div>
  <div class="keys"><button type="button" id="digit"></button></div>
  <div class="keys"><button type="button" id="next"></button></div>`;

interface Second {
  /** As the browser counts it. */
  detail?: number;
  /** How much later than the first press, and how far from it. */
  after?: number;
  /**
   * In pixels. With 50 the press is too far off to be a second one; with 20 it is near enough, and
   * only the first key still being in its place makes it count.
   */
  beside?: number;
  onTouch?: boolean;
  /** Dialogs that the first press has opened. */
  opened?: number;
  /** What the first press fell on is still there. */
  isStillThere?: boolean;
}

// The boolean tells whether the second press counts. Unless a case says otherwise it has a
// `detail` of 2 and comes 200 ms later on the same spot without touch. The third press of the
// arrow counts since 660 ms is past the limit of 500 and its `detail` is no longer 2.
it.each<[string, string, string, boolean, Second?]>([
  ['a key pressed fast', 'key', 'key', true],
  ['what has come into a button’s place', 'before', 'key', false],
  ['the scrim of a new dialog', 'before', 'scrim', false],
  ['a button whose dialog still loads', 'key', 'key', false, { opened: 1 }],
  ['a form that was just sent', 'send', 'send', false],
  ['another button, without haste', 'before', 'key', true, { detail: 1 }],
  ['a second tap that Safari doesn’t count', 'before', 'key', false, { detail: 1, onTouch: true }],
  ['the keypad of the next field', 'digit', 'next', true],
  ['a tap without haste', 'before', 'key', true, { detail: 1, onTouch: true, after: 800 }],
  ['the key beside, where Android counts on', 'before', 'key', true, { onTouch: true, beside: 50 }],
  ['the key beside, near its edge', 'before', 'key', true, { onTouch: true, beside: 20, isStillThere: true }],
  [
    'an arrow that each page draws anew, after a third press',
    'before',
    'key',
    true,
    { detail: 3, after: 660 },
  ],
  ['the field of a tapped label', 'label', 'field', true, { detail: 1, onTouch: true, after: 0 }],
  ['a press by the keyboard', 'before', 'key', true, { detail: 0, onTouch: true }],
])('%s', (_what, first, second, counts, more = {}) => {
  const { detail = 2, after = 200, beside = 0, onTouch, opened = 0, isStillThere } = more;
  // A new document for each case, so that the click listener of an earlier one can't hear these
  // presses.
  const page = document.implementation.createHTMLDocument();
  page.body.innerHTML = PAGE;
  // Answers what now lies where the first press fell, as the test page has no layout to work it
  // out from.
  page.elementFromPoint = () => page.getElementById(isStillThere ? first : second);
  const dialogs = { count: 0 };
  TestBed.configureTestingModule({
    providers: [
      { provide: DOCUMENT, useValue: page },
      { provide: DialogOpener, useValue: dialogs },
    ],
  });
  vi.stubGlobal('navigator', { maxTouchPoints: onTouch ? 5 : 0 });
  TestBed.inject(DoublePress).follow();
  const press = (id: string, init: MouseEventInit, timeStamp: number) => {
    const event = new MouseEvent('click', { bubbles: true, cancelable: true, ...init });
    // An event's own `timeStamp` is read-only and set by the clock, so it is covered by a fixed
    // value.
    Object.defineProperty(event, 'timeStamp', { value: timeStamp });
    const heard = vi.fn();
    page.getElementById(id)!.addEventListener('click', heard, { once: true });
    // A press counts if its default action wasn't prevented and it also reached the element: a
    // blocked one is stopped at the document, in the capture phase.
    return page.getElementById(id)!.dispatchEvent(event) && heard.mock.calls.length === 1;
  };

  expect(press(first, { detail: 1, clientX: 100 }, 5000)).toBe(true);
  // Set between the presses, as if the first had opened the dialogs.
  dialogs.count = opened;
  expect(press(second, { detail, clientX: 100 + beside }, 5000 + after)).toBe(counts);
  vi.unstubAllGlobals();
});
