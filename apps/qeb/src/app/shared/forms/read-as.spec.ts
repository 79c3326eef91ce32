import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { ReadAsDirective } from './read-as.directive';

@Component({
  imports: [ReactiveFormsModule, ReadAsDirective],
  template: '<input appReadAs="capitals" [formControl]="name" />',
})
class HostComponent {
  readonly name = new FormControl('');
}

it('gives what is meant at each key, and leaves the text as it is typed until the field is left', () => {
  const fixture = TestBed.createComponent(HostComponent);
  fixture.detectChanges();
  const field = (fixture.nativeElement as HTMLElement).querySelector('input')!;
  field.value = 'Gieße\tn ';
  field.dispatchEvent(new Event('input'));
  const { name } = fixture.componentInstance;
  expect([name.value, field.value]).toEqual(['GIESSE N', 'Gieße\tn ']);
  field.dispatchEvent(new Event('blur'));
  expect(field.value).toBe('GIESSE N');
});
