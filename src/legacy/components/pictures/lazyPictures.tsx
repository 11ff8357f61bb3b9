import { useEffect, useState } from 'react';
import type { Drawing, DrawingProps, DrawingSet } from './drawing';

interface LazySet {
  load: () => Promise<DrawingSet>;
  loaded?: DrawingSet;
  loading?: Promise<DrawingSet>;
}

/**
 * Pictures of a set that is loaded when the first of them is shown. Until then an icon's box is
 * empty but has its size, so nothing moves when the picture arrives.
 */
export function lazyPictures(load: () => Promise<DrawingSet>): (entry: string) => Drawing {
  const set: LazySet = { load };
  return (entry) => (props) => <LazyPicture {...props} set={set} entry={entry} />;
}

function LazyPicture({ set, entry, ...props }: DrawingProps & { set: LazySet; entry: string }) {
  const [drawings, setDrawings] = useState(() => set.loaded);

  useEffect(() => {
    if (drawings) return;
    let shown = true;
    loadOnce(set).then(
      (loaded) => shown && setDrawings(loaded),
      () => undefined,
    );
    return () => {
      shown = false;
    };
  }, [drawings, set]);

  const Picture = drawings?.[entry];
  return Picture ? <Picture {...props} /> : null;
}

function loadOnce(set: LazySet): Promise<DrawingSet> {
  set.loading ??= set.load().then(
    (loaded) => {
      set.loaded = loaded;
      return loaded;
    },
    (error) => {
      // Lets the next picture that is shown try again: the connection may be back.
      set.loading = undefined;
      throw error;
    },
  );
  return set.loading;
}
