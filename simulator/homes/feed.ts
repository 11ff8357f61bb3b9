/*
 * Fills a home's feed with made-up news and offers an account whose two homes show a long and a
 * short feed. `episodeOf` returns ten entries with the gaps between them, and `fillFeed` repeats
 * such episodes with other circuits, walking back in time until the count is reached. It runs as
 * the account's `prepare` step because it needs built circuits and the model's clock.
 */
import { linkTo, type News, switchingOf } from '../graphql/notifications';
import { type Circuit, type Home, idOf } from './build';
import { cedarLane } from './cedar-lane';
import { type AccountDefinition, person } from './defineAccount';
import { harborView } from './harbor-view';

const MINUTE = 60_000;
const RED = '#F72A63';
const GREEN = '#0BB560';
const AMBER = '#FFB340';

/** Ten feed entries, the latest first, each with the minutes that have passed since the event before it. */
function episodeOf(home: Home, one: Circuit, other: Circuit): [News, number][] {
  const { name: panelName, id: panelId } = one.panel;
  const grid = (text: string, renderColorHex: string): News => ({
    type: 'GRID_STATE',
    text,
    parameters: { renderColorHex, panelName: home.panels[0]?.name ?? '' },
  });
  // Without a colour the spread adds nothing, so the entry has no `renderColorHex` at all.
  const wifi = (text: string, color?: { renderColorHex: string }): News => ({
    type: 'CONNECTIVITY',
    text,
    parameters: { panelName, network: one.panel.network ?? '', ...color },
    linkPath: linkTo(home, 'PANEL_CONNECTIONS', { panelId }),
  });
  const report: News = {
    type: 'REPORT',
    text: 'Your energy summary for **{{home}}** is ready:\n\n- What each circuit used\n- Where the energy came from',
    parameters: { home: home.name ?? home.street },
    linkPath: linkTo(home, 'STATS', { category: 'Home' }),
  };
  const help: News = {
    type: 'ANNOUNCEMENT',
    text: 'Your panel has installed an update. Questions? Our support team is glad to help.',
    parameters: { panelName },
    linkPath: linkTo(home, 'SUPPORT'),
  };
  return [
    [switchingOf(one, true), 47],
    [switchingOf(one, false), 131],
    [grid('**The grid is back.** Your home has its usual power again.', GREEN), 38],
    [grid('**Power outage.** Your home has lost its connection to the grid.', RED), 412],
    [report, 293],
    [switchingOf(other, true), 104],
    [switchingOf(other, false), 518],
    [wifi('Your panel is connected to **{{network}}** again.'), 16],
    [
      wifi('Your panel has lost its connection to **{{network}}**.', { renderColorHex: AMBER }),
      377,
    ],
    [help, 441],
  ];
}

/** Fills a home's feed with `count` entries, about six for each past day. */
export function fillFeed(home: Home, count: number): void {
  // Always-on circuits are left out because the entries tell of switching. At least one other
  // circuit must remain, or `pick` finds nothing.
  const circuits = home.panels
    .flatMap((panel) => panel.circuits)
    .filter(({ load }) => !load.alwaysOn);
  const pick = (index: number) => circuits[index % circuits.length] as Circuit;
  let at = home.model.now - 12 * MINUTE;
  home.feed = [];
  for (let round = 0; home.feed.length < count; round += 1) {
    // The two circuits advance at different steps, from opposite ends of the list, and `pick`
    // wraps round past its end. With 8 circuits, the rounds use 0 and 7, then 2 and 2, then 4 and
    // 5.
    const episode = episodeOf(home, pick(round * 2), pick(circuits.length - 1 + round * 3));
    // The last episode is cut to fit: a count of 4 keeps just one circuit's switching and the
    // outage.
    for (const [news, minutes] of episode.slice(0, count - home.feed.length)) {
      home.feed.push({ ...news, id: idOf(home.id, String(at)), at });
      // Moved back only after the push, so each gap separates an entry from the next older one. As
      // no gap is zero, the times and the ids made from them differ within a home.
      at -= minutes * MINUTE;
    }
  }
}

export const accounts: AccountDefinition[] = [
  {
    ...person,
    email: 'feed@example.com',
    homes: [harborView, cedarLane],
    flags: { ENABLE_LINK_PATH_USAGE: true, ENABLE_ZENDESK_MESSAGING: true },
    prepare: (home) => fillFeed(home, home.panels.length > 1 ? 50 : 4),
  },
];
