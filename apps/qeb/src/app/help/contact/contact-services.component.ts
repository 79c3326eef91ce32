/*
 * Sets a heading and the cards of the channels side by side. Content marked `messagerie`, `phone`
 * or `courrier` goes to its own place, in that order. Unmarked content falls into the built-in
 * message card, above the button that emits `newMessage`.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SharedModule } from '../../shared/shared.module';
import { WRITE_PERMISSIONS } from '../help.model';
import { ChannelComponent } from './channel.component';

/** Lays out the three channels. It has a card of its own for messages, which takes the content without a place. */
@Component({
  selector: 'app-contact-services',
  imports: [ChannelComponent, SharedModule],
  template: `
    <h2><trad key="ui.page.pagetitle.contact" /></h2>
    <div class="stack thirds">
      @if (!hideSmb()) {
        <app-channel icon="chat" heading="help#help.contact.messagerie.title">
          <ng-content />
          <button
            type="button"
            class="btn btn-main"
            [appCloneurPerm]="permissions"
            (click)="newMessage.emit()"
          >
            <trad key="help#mailbox.new" />
          </button>
        </app-channel>
      }
      <ng-content select="[messagerie]" />
      <ng-content select="[phone]" />
      <ng-content select="[courrier]" />
    </div>
  `,
  host: { class: 'apart stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactServicesComponent {
  /**
   * When true, the built-in card goes, and unmarked content is not shown anywhere; the marked
   * places stay.
   */
  readonly hideSmb = input(false);
  /**
   * Carries no value: the parent decides what a new message means.
   */
  readonly newMessage = output();

  protected readonly permissions = WRITE_PERMISSIONS;
}
