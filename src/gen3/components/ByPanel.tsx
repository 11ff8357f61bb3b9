/*
 * Groups items by the panel they belong to, in the order of the panel ids in the app state, and
 * puts a heading above each group.
 */
import { Fragment, type ReactNode } from 'react';
import { useAppState } from '@/gen3/state/appState';
import { panelIdsSelector } from '@/gen3/state/selectors';
import { usePanelLabels } from '@/gen3/state/usePanelLabels';
import { Text } from '@/ui-kit';

/**
 * `children` is handed straight to `map`, so it must return nodes with keys.
 */
type Props<Item> = { items: readonly Item[]; children: (item: Item) => ReactNode };

/** Draws the items panel by panel, each panel's under its name if the home has several. */
export function ByPanel<Item extends { panelId: string }>({ items, children: draw }: Props<Item>) {
  return useAppState(panelIdsSelector).map((panelId) => {
    // An item whose panel id isn't in the state is drawn nowhere. A panel without items gets no
    // heading either.
    const own = items.filter((item) => item.panelId === panelId);
    return (
      own.length > 0 && (
        <Fragment key={panelId}>
          <PanelHeading panelId={panelId} />
          {own.map(draw)}
        </Fragment>
      )
    );
  });
}

export function PanelHeading({ panelId }: { panelId: string }) {
  // A missing or empty label means no heading.
  const label = usePanelLabels()[panelId];
  if (!label) return null;
  return (
    <Text
      role="heading"
      aria-level={3}
      variant="finePrint"
      color="neutral.500"
      letterSpacing={1}
      numberOfLines={1}
      paddingTop={8}
    >
      {label}
    </Text>
  );
}
