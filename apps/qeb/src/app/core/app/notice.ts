/**
 * A bar over the page that needs no file of its own: it speaks when files don't come. With one button it stays until
 * that is pressed; with more, any press closes it.
 */
export function showNotice(
  document: Document,
  text: string,
  ...buttons: [label: string, press?: () => void][]
): void {
  document.querySelector('.notice')?.remove();
  const bar = document.createElement('div');
  bar.className = 'notice';
  bar.role = 'alert';
  const words = document.createElement('p');
  words.textContent = text;
  bar.append(words);
  for (const [label, press] of buttons) {
    const button = document.createElement('button');
    button.className = 'btn btn-text';
    button.textContent = label;
    button.onclick = () => {
      bar.remove();
      press?.();
    };
    bar.append(button);
  }
  document.body.append(bar);
  if ('showPopover' in bar) {
    // above an open dialog
    bar.popover = buttons.length > 1 ? 'auto' : 'manual';
    bar.showPopover();
    bar.addEventListener('toggle', ({ newState }) => newState === 'closed' && bar.remove());
  }
}
