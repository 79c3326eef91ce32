import { TestBed } from '@angular/core/testing';
import { log } from '../../../core/utils/log';
import { SelectOptionsComponent } from './select-options.component';

const options = [
  { value: 12, name: '1 an', optionName: 'Un an' },
  { value: 36, name: '3 ans' },
];

async function render(value: unknown) {
  const fixture = TestBed.createComponent(SelectOptionsComponent);
  fixture.componentRef.setInput('options', options);
  fixture.componentRef.setInput('value', value);
  await fixture.whenStable();
  const host = fixture.nativeElement as HTMLElement;
  document.body.append(host);
  const head = host.querySelector('button')!;
  return {
    fixture,
    head,
    entries: () => Array.from(host.querySelectorAll<HTMLElement>('[role=option]')),
    press: async (key: string) => {
      document.activeElement!.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
      await fixture.whenStable();
    },
  };
}

it('is used from the keyboard alone', async () => {
  const { fixture, head, entries, press } = await render(12);
  const chosen = vi.fn();
  fixture.componentInstance.valueChange.subscribe(chosen);
  head.focus();
  await press('ArrowDown');
  expect(entries().map(entry => entry.textContent.trim())).toEqual(['Un an', '3 ans']);
  await press('ArrowDown');
  await press('Enter');
  expect(chosen.mock.calls).toEqual([[36]]);
  expect(entries()).toEqual([]);
  expect(head.textContent.trim()).toBe('3 ans');
  expect(document.activeElement).toBe(head);
});

it('keeps its text when a value is not among its options', async () => {
  const error = vi.spyOn(log, 'error').mockImplementation(() => undefined);
  const { fixture, head } = await render(12);
  for (const [value, reported] of [
    ['', 0],
    [null, 1],
    [7, 2],
  ] as const) {
    fixture.componentRef.setInput('value', value);
    await fixture.whenStable();
    expect(head.textContent.trim()).toBe('1 an');
    expect(error).toHaveBeenCalledTimes(reported);
  }
});
