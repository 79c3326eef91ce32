import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, contentChildren, input } from '@angular/core';
import { SharedModule } from '../../shared.module';
import { usePageStyles } from '../../ui/page-styles/page-styles';
import { ArrowDotComponent, seuilNotice } from '../arrow-dot.component';
import { OperationTimelineStepComponent } from '../operation-timeline-step/operation-timeline-step.component';

/**
 * Numbers the stages of an operation and lays them out: across from 960 px, or always down with "layout-column".
 *
 *     <app-operation-timeline-stepper>
 *       <app-operation-timeline-step [active]="true"><b>…</b><span>…</span></app-operation-timeline-step>
 *     </app-operation-timeline-stepper>
 */
@Component({
  selector: 'app-operation-timeline-stepper',
  imports: [ArrowDotComponent, NgTemplateOutlet, SharedModule],
  template: `
    <ol class="track" [class.across]="!isColumn()">
      @for (step of steps(); track step) {
        @if (isColumn() && step.indicateSeuil()) {
          <li class="seuil small" [class.valid]="step.isSeuilValidated()">
            <app-icon name="thunder" />
            <trad [key]="seuilNotice(step.isSeuilValidated())" />
          </li>
        }
        <li
          [class.done]="step.active() && !step.isEnAttente()"
          [attr.aria-current]="step.current() ? 'step' : null"
        >
          @if (!isColumn() && !$first) {
            <app-arrow-dot
              [indicateSeuil]="step.indicateSeuil()"
              [isSeuilValidated]="step.isSeuilValidated()"
            />
          }
          <ng-container *ngTemplateOutlet="step.template(); context: { place: $index + 1 }" />
          <div class="body small" [class.enAttente]="step.isEnAttente()">
            <ng-container *ngTemplateOutlet="step.ngContent()" />
          </div>
        </li>
      }
    </ol>
  `,
  styles: `
    :host {
      display: block;
    }
    .body {
      display: grid;
      gap: 2px;
      min-height: var(--dot);
    }
    .enAttente {
      color: var(--qeb-warning);
    }
    .seuil {
      color: var(--qeb-ink-2);
    }
    .seuil .i {
      position: absolute;
      color: var(--qeb-warning);
    }
    .valid .i {
      color: var(--qeb-success);
    }
    @media (min-width: 60rem) {
      .across {
        display: flex;
      }
      .across li {
        flex: 1;
        align-content: start;
        min-width: 0;
        padding: calc(var(--dot) + var(--qeb-2)) var(--qeb-3) 0 0;
      }
      .across li::before {
        inset: calc(var(--dot) / 2 - 1px) 0 auto var(--dot);
        width: auto;
        height: 2px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OperationTimelineStepperComponent {
  readonly layout = input<string>();

  protected readonly steps = contentChildren(OperationTimelineStepComponent, { descendants: true });
  protected readonly isColumn = computed(() => this.layout() === 'layout-column');
  protected readonly seuilNotice = seuilNotice;

  constructor() {
    usePageStyles();
  }
}
