import { Location } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { CartesChoixComponent } from '../carte-choix/cartes-choix.component';
import { TranslatePipe } from '../../glossim/translate.pipe';
import { CHOICE_MARK } from '../../pick-list/pick-list.component';
import { PickListService } from '../../pick-list/pick-list.service';

const LONGEST = 42;

/**
 * The main choices as cards, the others behind one more card that opens the page's pick list:
 *
 *     <app-radio-cards glossimPrefix="rachat#motif." [primaryItems]="main" [secondaryItems]="others" … />
 *     <app-pick-list glossimPrefix="rachat#motif." [list]="others" … />
 */
@Component({
  selector: 'app-radio-cards',
  imports: [CartesChoixComponent],
  template: `
    @for (item of primaryItems(); track item) {
      <app-carte-choix
        [text]="keyOf(item, primaryMapping())"
        [imageLink]="iconOf(item)"
        [active]="isCardActive(item)"
        (click)="makeChoice(item)"
      />
    }
    @if (secondaryItems().length) {
      <app-carte-choix
        [text]="isSecondaryListCardActive() ? secondaryCardLabel() : 'ui.component.radio_cards.autres'"
        imageLink="suspension_points_blue.svg"
        [active]="isSecondaryListCardActive()"
        (click)="openPickList()"
      />
    }
  `,
  host: { class: 'choices' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RadioCardsComponent<Item extends object> implements OnInit {
  private readonly pickList = inject(PickListService);
  private readonly router = inject(Router);
  private readonly location = inject(Location);
  private readonly translate = inject(TranslatePipe);

  readonly primaryItems = input.required<readonly Item[]>();
  readonly secondaryItems = input<readonly Item[]>([]);
  /** Fields of an item: the end of its text's key, and its icon's file name. */
  readonly primaryMapping = input.required<{ text: keyof Item; icon?: keyof Item }>();
  readonly secondaryMapping = input.required<{ text: keyof Item }>();
  readonly glossimPrefix = input('');
  /** The choice at the start. */
  readonly selectedItem = input<Item>();

  readonly madeChoice = output<Item>();

  private readonly choice = signal<Item | undefined>(undefined);
  protected readonly secondaryCardLabel = signal('');

  constructor() {
    this.pickList.selectedItem$.pipe(takeUntilDestroyed()).subscribe(picked => {
      // Another set of cards on the page has a list of its own.
      const item = this.secondaryItems().find(item => item === picked);
      if (!item) return;
      this.pickList.select(undefined);
      this.makeChoice(item, 'picklist');
    });
  }

  ngOnInit(): void {
    const item = this.selectedItem();
    this.choice.set(item);
    if (item && this.isSecondaryListCardActive()) this.makeChoice(item, 'picklist');
  }

  protected makeChoice(item: Item, source?: 'picklist'): void {
    if (source) this.composeSecondaryCardLabel(item);
    this.choice.set(item);
    this.madeChoice.emit(item);
  }

  protected isCardActive(item: Item): boolean {
    return this.isChoice(item, this.primaryMapping());
  }

  protected isSecondaryListCardActive(): boolean {
    return this.secondaryItems().some(item => this.isChoice(item, this.secondaryMapping()));
  }

  protected openPickList(): void {
    this.location.go(this.router.url + CHOICE_MARK);
    this.pickList.open();
  }

  private composeSecondaryCardLabel(item: Item): void {
    const lead = this.translate.transform('default#ui.component.radio_cards.votre_choix');
    this.secondaryCardLabel.set(
      `${lead} ${shorten(this.translate.transform(this.keyOf(item, this.secondaryMapping())))}`,
    );
  }

  protected keyOf(item: Item, mapping: { text: keyof Item }): string {
    return this.glossimPrefix() + String(item[mapping.text]);
  }

  protected iconOf(item: Item): string | null {
    const { icon } = this.primaryMapping();
    return icon ? String(item[icon]) : null;
  }

  /** The host may give its choice as a copy: items with one text are one choice. */
  private isChoice(item: Item, mapping: { text: keyof Item }): boolean {
    const choice = this.choice();
    return !!choice && item[mapping.text] === choice[mapping.text];
  }
}

function shorten(text: string): string {
  if (text.length <= LONGEST) return text;
  const start = text.slice(0, LONGEST);
  const lastSpace = start.lastIndexOf(' ');
  return `${lastSpace < 0 ? start : start.slice(0, lastSpace)}...`;
}
