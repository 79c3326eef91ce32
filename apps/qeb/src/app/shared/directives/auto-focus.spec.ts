import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AutoFocusDirective } from './auto-focus.directive';

@Component({
  imports: [AutoFocusDirective],
  template: `
    <main tabindex="-1">
      <input id="field" appAutoFocus />
      <input id="next" />
    </main>
    <div id="dialog" tabindex="-1"></div>
  `,
})
class PageComponent {}

afterEach(() => vi.useRealTimers());

it.each([
  ['main', 'field'],
  ['#next', 'next'],
  ['#dialog', 'dialog'],
])('with the focus on %s meanwhile, it ends on the %s', (meanwhile, end) => {
  vi.useFakeTimers();
  const page = TestBed.createComponent(PageComponent);
  page.detectChanges();
  page.nativeElement.querySelector(meanwhile).focus();
  vi.runAllTimers();
  expect(document.activeElement?.id).toBe(end);
});
