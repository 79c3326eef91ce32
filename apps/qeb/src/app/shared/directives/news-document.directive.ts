import { Directive, inject } from '@angular/core';
import { MESSAGERIE_PROVIDER } from '../../core/messagerie/messagerie.provider';

const ID_PREFIX = 'message-content-';
const FILE_MARK = 'FS_SEIBEL:';

/** Around the text of a news message: its attachment links fetch the file. They have no address, so Enter is ours too. */
@Directive({
  selector: '[appNewsDocument]',
  host: { '(click)': 'onClick($event)', '(keydown.enter)': 'onClick($event)' },
})
export class NewsDocumentDirective {
  private readonly messagerie = inject(MESSAGERIE_PROVIDER);

  protected onClick(event: Event): void {
    const id = (event.target as Element).closest('a')?.id;
    if (!id?.startsWith(ID_PREFIX)) return;
    event.preventDefault();
    const mark = id.indexOf(FILE_MARK);
    this.messagerie.getDocumentAttache(mark < 0 ? id : id.slice(mark + FILE_MARK.length), 'news');
  }
}
