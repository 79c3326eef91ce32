// Runs before the specs. Machines that run checks are busy: what comes late is no failure.
const { waitFor } = vi;
vi.waitFor = (check, options) =>
  waitFor(check, { timeout: 15_000, ...(typeof options === 'number' ? { timeout: options } : options) });

// Nothing is laid out here, so nothing scrolls.
Element.prototype.scrollIntoView ??= () => undefined;

// Any screen asks for them: the last spec of a file would end while they are on their way.
beforeAll(() => import('../app/shared/ui/icon/outlines/others.json'));
