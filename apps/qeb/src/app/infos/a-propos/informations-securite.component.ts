import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ContentBlockComponent } from '../../shared/ui/content-block/content-block.component';

@Component({
  selector: 'app-informations-securite',
  imports: [ContentBlockComponent],
  template: '<app-content-block class="card" name="securite" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InformationsSecuriteComponent {}
