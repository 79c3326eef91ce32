import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { GLOSSIM_PROVIDER } from '@zuv/comp';
import type { Message } from './message';

/** The plain text of a `Message`. */
@Pipe({ name: 'message' })
@Injectable({ providedIn: 'root' })
export class MessagePipe implements PipeTransform {
  private readonly glossim = inject(GLOSSIM_PROVIDER);

  transform(message: Message): string {
    return typeof message === 'string'
      ? this.glossim.translateKey(message)
      : this.glossim.translateKey(message.key, message.interpolation);
  }
}
