import { CloneurPermDirective } from './directives/cloneur-perm.directive';
import { PriceDirective } from './directives/price.directive';
import { CodeTextPipe } from './glossim/code-text.pipe';
import { GlossimComponent } from './glossim/glossim.component';
import { TradComponent } from './glossim/trad.component';
import { TranslatePipe } from './glossim/translate.pipe';
import { IconComponent } from './ui/icon/icon.component';
import { FormatPipe } from './pipes/format.pipe';
import { ThemeDispositifPipe } from './pipes/theme.pipe';

/**
 * What most screens use: `imports: [SharedModule]`. It is an array, not an `@NgModule`, so that a screen loads
 * only the ones in its template. Widgets, pipes and directives of few screens are imported by their own name.
 */
export const SharedModule = [
  CloneurPermDirective,
  CodeTextPipe,
  FormatPipe,
  GlossimComponent,
  IconComponent,
  PriceDirective,
  ThemeDispositifPipe,
  TradComponent,
  TranslatePipe,
] as const;
