import { OperationTimelineStepComponent } from './operation-timeline-step/operation-timeline-step.component';
import { OperationTimelineStepperComponent } from './operation-timeline-stepper/operation-timeline-stepper.component';

/** `imports: [OperationTimelineModule]` gives the stepper and its steps. */
export const OperationTimelineModule = [
  OperationTimelineStepComponent,
  OperationTimelineStepperComponent,
] as const;
