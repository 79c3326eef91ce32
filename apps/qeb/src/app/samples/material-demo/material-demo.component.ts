/*
 * Holds the state for a template kept in its own HTML file: a signal that starts true and a fixed
 * list of icon names. The date adapter is provided on the component itself, because a datepicker
 * throws without one, so the host page needs no date setup.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { MatIconButton } from '@angular/material/button';
import { provideNativeDateAdapter } from '@angular/material/core';
import { MatDatepickerModule } from '@angular/material/datepicker';
import { MatInputModule } from '@angular/material/input';
import { IconComponent } from '../../shared/ui/icon/icon.component';

/** Sample widgets for developers who try a theme: put `<app-material-demo />` into any page. No route leads here. */
@Component({
  selector: 'app-material-demo',
  imports: [IconComponent, MatDatepickerModule, MatIconButton, MatInputModule],
  providers: [provideNativeDateAdapter()],
  templateUrl: './material-demo.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MaterialDemoComponent {
  protected readonly hidden = signal(true);
  protected readonly icons = ['home', 'clock', 'envelope', 'help', 'profile'];
}
