import { DestroyRef, Directive, inject, PendingTasks, TemplateRef, ViewContainerRef } from '@angular/core';
import { turn } from '../../core/utils/turn';

/**
 * Draws a block in a frame of its own, after what stands around it: `<app-chart *appInTurn … />`.
 * What holds the block keeps its place free.
 */
@Directive({ selector: '[appInTurn]' })
export class InTurnDirective {
  constructor() {
    const [place, block, life] = [inject(ViewContainerRef), inject(TemplateRef), inject(DestroyRef)];
    inject(PendingTasks).run(async () => {
      await turn();
      if (!life.destroyed) place.createEmbeddedView(block);
    });
  }
}
