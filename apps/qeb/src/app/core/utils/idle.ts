/** Lets the page do what is more urgent: a saver who is already scrolling comes first. */
export function idle(): Promise<void> {
  return new Promise(done => {
    // Safari has no such call.
    if ('requestIdleCallback' in window) requestIdleCallback(() => done(), { timeout: 1000 });
    else setTimeout(done);
  });
}
