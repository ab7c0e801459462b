import { BehaviorSubject, map, Observable } from 'rxjs';
import { StorageService, StoredKind } from './storage.service';

/** A stored value for code that only reads it. Only its owner can change it. */
export type WatchedValue<T> = Observable<T | null> &
  Readonly<Pick<StoredValue<T>, 'value' | 'current' | 'current$'>>;

/**
 * A value that everyone can watch, with a copy in storage. After a restart the value is empty until somebody stores
 * one: `current` then reads the copy.
 */
export class StoredValue<T> extends BehaviorSubject<T | null> {
  constructor(
    private readonly storage: StorageService,
    private readonly key: string,
    private readonly initial: T | null = null,
    private readonly kind: StoredKind = Array.isArray(initial) ? 'list' : 'record',
  ) {
    super(initial);
  }

  /** Writes the copy first, so that a watcher who reads the storage finds the new value. */
  store(value: T | null): void {
    this.storage.setJsonData(this.key, value);
    this.next(value);
  }

  /** Forgets the value and its copy. */
  remove(): void {
    this.storage.removeData(this.key);
    this.reset();
  }

  /** Forgets the value in memory, but not its copy. */
  reset(): void {
    this.next(this.initial);
  }

  get current(): T | null {
    const { value } = this;
    const empty = value === null || (Array.isArray(value) && !value.length);
    return (empty ? this.storage.getJsonData<T>(this.key, this.kind) : null) ?? value;
  }

  /** `current`, now and whenever it changes. */
  readonly current$: Observable<T | null> = this.pipe(map(() => this.current));
}
