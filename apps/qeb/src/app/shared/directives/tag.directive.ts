import { type AfterViewInit, Directive, ElementRef, inject, input } from '@angular/core';
import type { TagClick, TagPage } from '../../core/atinternet/tag.model';
import { TagService } from '../../core/atinternet';

/** Reports a page view once, and each click on the element. */
@Directive({ selector: '[appAtTag]' })
export class TagDirective implements AfterViewInit {
  private readonly tag = inject(TagService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  readonly pageData = input<TagPage>();
  readonly clickData = input<Omit<TagClick, 'elem'>>();

  ngAfterViewInit(): void {
    const [page, click] = [this.pageData(), this.clickData()];
    if (page) this.tag.pageSend(page as Parameters<TagService['pageSend']>[0]);
    if (click) this.tag.clickListener({ ...click, elem: this.host.nativeElement });
  }
}
