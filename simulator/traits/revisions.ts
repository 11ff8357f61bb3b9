import type {
  TraitInfo,
  TraitRevision,
  TraitStateRevision,
} from '../../src/messages/io/wexo/traits/common/common';
import { type Happening, type Trait, time } from './trait';

interface Known {
  /** The state's bytes. Without them the next look finds a new state in any case. */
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

/** Numbers the states of traits. Each look at a trait tells whether it has changed since the last. */
export class Revisions {
  private readonly known = new Map<string, Known>();
  /**
   * Phones ignore a revision that is older than their last. So the numbers begin higher after each
   * start of the simulator.
   */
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
