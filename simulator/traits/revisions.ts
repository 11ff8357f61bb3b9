import type {
  TraitInfo,
  TraitRevision,
  TraitStateRevision,
} from '../../src/messages/io/wexo/traits/common/common';
import { type Happening, type Trait, time } from './trait';

interface Known {
  /** The state's bytes, or nothing when the next look counts as new in any case. */
  state?: string;
  revision: TraitRevision;
  watched: string;
}

export interface News {
  stateRevision: TraitStateRevision;
  isNew: boolean;
  happenings: Happening[];
}

export const keyOf = (resourceId: string, { traitMetadata, traitInstanceId }: TraitInfo): string =>
  [resourceId, traitMetadata?.vendorId, traitMetadata?.traitId, traitInstanceId?.id].join('/');

/** Numbers the states of traits: whoever looks at a trait finds out whether it has changed. */
export class Revisions {
  private readonly known = new Map<string, Known>();
  /** Phones keep the newest revision that they know, also while the simulator is started again. */
  private readonly first = Math.floor(Date.now() / 1000);

  look(resourceId: string, { info, state, watch }: Trait, now: number): News {
    const key = keyOf(resourceId, info);
    const before = this.known.get(key);
    const text = Buffer.from(state).toString('base64');
    const watched = JSON.stringify(watch?.value ?? null);
    const isNew = before?.state !== text;
    const revision =
      before && !isNew
        ? before.revision
        : {
            major: before ? before.revision.major + 1 : this.first,
            minor: 0,
            revisionTimestamp: time(now),
          };
    this.known.set(key, { state: text, revision, watched });
    return {
      stateRevision: { revision, payload: { payload: state } },
      isNew,
      happenings:
        before && watch && before.watched !== watched
          ? watch.eventsSince(JSON.parse(before.watched) as never)
          : [],
    };
  }

  /** A request was carried out, so the trait has a new revision even where nothing differs. */
  touch(key: string): void {
    const known = this.known.get(key);
    if (known) known.state = undefined;
  }
}
