/** Makes a text the whole content of a window. */
export function writeToWindow(target: Window, text: string): void {
  target.document.open();
  target.document.write(text);
  target.document.close();
}

/** Lets the open drop-down list be as wide as its content. It isn't there yet while its select opens. */
export function unsetSelectDropdownWidth(): void {
  setTimeout(() => {
    document.querySelector('.cdk-overlay-pane [role="listbox"]')?.classList.add('w-unset');
  });
}
