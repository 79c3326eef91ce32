import { ButtonComponent } from './button.component';
import { CardWithIconComponent } from './card-with-icon.component';
import { CollectionNavigatorComponent } from './collection-navigator.component';
import { LoadingSpinnerComponent } from './loading-spinner.component';
import { QuickSearchComponent } from './quick-search.component';
import { SelectComponent } from './select.component';

/** Every widget of the library, for a component's `imports`. */
export const FrontUiModule = [
  ButtonComponent,
  CardWithIconComponent,
  CollectionNavigatorComponent,
  LoadingSpinnerComponent,
  QuickSearchComponent,
  SelectComponent,
] as const;
