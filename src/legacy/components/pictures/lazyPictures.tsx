import { useEffect, useState } from 'react';
import type { Drawing, DrawingProps, DrawingSet } from './drawing';

interface LazySet {
  load: () => Promise<DrawingSet>;
  loaded?: DrawingSet;
  loading?: Promise<DrawingSet>;
}

/**
 * Pictures of a set that is loaded when the first of them is shown. Until then the icon's box
 * stands free, so nothing moves when the picture arrives.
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
      // The connection may be back when the next picture is shown.
      set.loading = undefined;
      throw error;
    },
  );
  return set.loading;
}
