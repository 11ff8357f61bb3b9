import type { Change } from '../change';

const account = 'sunny@example.com';
const gen3 = 'gen3@example.com';

/** The screens that show what is happening at home, and change nothing. */
export const views: Change[] = [
  { name: 'the home screen', account, open: ({ see }) => see('source-button-home'), makes: {} },
  { name: 'the circuits', account, open: ({ press }) => press('Circuits'), makes: {} },
  { name: 'the panel', account, open: ({ press }) => press('Circuits', 'In Panel'), makes: {} },
  {
    name: 'a charger',
    account,
    open: ({ press }) => press('tab-bar-settings-stack-button', 'more-menu-wexo-drive'),
    makes: {},
  },
  {
    name: "a circuit's dashboard",
    account,
    open: ({ press }) => press('Circuits', /^Refrigerator/),
    makes: {},
  },
  {
    name: 'the history',
    account,
    open: ({ press }) => press('Circuits', /^Refrigerator/, 'View History'),
    makes: {},
  },
  { name: 'the statistics', account, open: ({ press }) => press('Stats'), makes: {} },
  { name: 'the feed', account, open: ({ press }) => press('Feed'), makes: {} },
  { name: 'gen3, the home tab', account: gen3, open: ({ press }) => press('Home'), makes: {} },
  { name: 'gen3, the devices', account: gen3, open: ({ press }) => press('Hardware'), makes: {} },
  {
    name: 'gen3, the panel',
    account: gen3,
    open: ({ press }) => press('Hardware', 'Open the panel'),
    makes: {},
  },
  {
    name: 'gen3, a breaker',
    account: gen3,
    open: ({ press }) => press('Hardware', 'Open the panel', 'panel-breaker-6'),
    makes: {},
  },
  {
    name: 'gen3, load management',
    account: gen3,
    open: ({ press }) => press('Control'),
    makes: {},
  },
  {
    name: 'gen3, what is on now',
    account: gen3,
    open: ({ press }) => press('energy-flow-diagram-home-icon-touchable'),
    makes: {},
  },
];
