import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Empty on purpose: the frame alone. */
@Component({ selector: 'app-test-white-page', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class TestWhitePageComponent {}
