import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTexts } from '../../../testing/texts';
import { OperationTimelineModule } from './operation-timeline.module';

@Component({
  imports: [OperationTimelineModule],
  template: `
    <app-operation-timeline-stepper [layout]="layout()">
      <app-operation-timeline-step [active]="true">Order</app-operation-timeline-step>
      @if (waits()) {
        <app-operation-timeline-step [active]="true" [isEnAttente]="true">Proofs</app-operation-timeline-step>
      }
      <app-operation-timeline-step [indicateSeuil]="true">Sale</app-operation-timeline-step>
    </app-operation-timeline-stepper>
  `,
})
class HostComponent {
  readonly layout = signal('');
  readonly waits = signal(false);
}

describe('the timeline of an operation', () => {
  it.each(['', 'layout-column'])('numbers the stages that are there, laid out as "%s"', async layout => {
    TestBed.configureTestingModule({ providers: [provideTexts()] });
    const fixture = TestBed.createComponent(HostComponent);
    const page: HTMLElement = fixture.nativeElement;
    const texts = (selector: string) =>
      Array.from(page.querySelectorAll(selector), one => one.textContent.trim());
    fixture.componentInstance.layout.set(layout);
    await fixture.whenStable();
    expect(texts('.n')).toEqual(['1', '2']);
    expect(page.querySelector('.seuil, .bolt')?.outerHTML).toContain('En attente du seuil');

    fixture.componentInstance.waits.set(true);
    await fixture.whenStable();
    expect(texts('.n')).toEqual(['1', '', '3']);
    expect([texts('.done .body'), texts('.body.enAttente')]).toEqual([['Order'], ['Proofs']]);
  });
});
