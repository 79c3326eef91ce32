import type { TextRecord } from './glossim.provider';

/** The texts of one language, each namespace fetched once. */
export class LanguageTexts {
  private readonly records: Map<string, Record<string, string>>;
  private readonly loads = new Map<string, Promise<void>>();
  private readonly loaded = new Set<string>();

  /** The texts of `previous` stand in until their namespace is fetched again, and if that fails. */
  constructor(
    readonly lng: string,
    private readonly fetch: (lng: string, namespace: string) => Promise<TextRecord>,
    previous?: LanguageTexts,
  ) {
    this.records = new Map(previous?.records);
  }

  get namespaces(): string[] {
    return [...this.records.keys()];
  }

  /** Whoever asks for the same namespace meanwhile waits for the same answer. It never rejects. */
  load(namespace: string): Promise<void> {
    let load = this.loads.get(namespace);
    if (!load) {
      load = this.fetch(this.lng, namespace).then(
        texts => {
          this.records.set(namespace, { ...texts });
          this.loaded.add(namespace);
        },
        () => void this.loads.delete(namespace), // the next one who asks tries again
      );
      this.loads.set(namespace, load);
    }
    return load;
  }

  isLoaded(namespace: string): boolean {
    return this.loaded.has(namespace);
  }

  /** Those that stand in count too. */
  has(namespace: string): boolean {
    return this.records.has(namespace);
  }

  get(namespace: string, key: string): string | undefined {
    const record = this.records.get(namespace);
    return record && Object.hasOwn(record, key) ? record[key] : undefined;
  }

  bundle(namespace: string): TextRecord {
    return { ...this.records.get(namespace) };
  }

  add(namespace: string, texts: TextRecord): void {
    this.records.set(namespace, Object.assign(this.records.get(namespace) ?? {}, texts));
  }
}
