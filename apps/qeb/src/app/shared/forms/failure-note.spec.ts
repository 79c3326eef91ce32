import { inputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTexts } from '../../../testing/texts';
import { FailureNoteComponent } from './failure-note.component';

it('a failure comes into view once there is one: a bar may cover its place', async () => {
  TestBed.configureTestingModule({ providers: [provideTexts()] });
  const scroll = vi.spyOn(Element.prototype, 'scrollIntoView');
  const text = signal('');
  const fixture = TestBed.createComponent(FailureNoteComponent, {
    bindings: [inputBinding('text', text)],
  });
  await fixture.whenStable();
  expect(scroll).not.toHaveBeenCalled();
  text.set('Vos fichiers n’ont pas pu être envoyés.');
  await fixture.whenStable();
  expect(scroll.mock.contexts).toEqual([expect.objectContaining({ className: 'note note-danger' })]);
});
