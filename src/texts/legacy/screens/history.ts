/**
 * Gives the wording for the energy history charts and their accessible descriptions. `titles` and
 * `chartTitle` share the same keys, so one source such as `solar` can look up both, and a new
 * source needs an entry in each. `earlier` and `later` are paired the same way by period: `week`
 * gives "Previous week" in one and "Next week" in the other. In `%{percent}% charged` the second
 * percent sign is plain text, so 80 reads "80% charged".
 */
export const history = {
  DiveDeeper: {
    titles: {
      home: 'Energy use over time',
      space: 'Energy use over time',
      battery: 'Battery use over time',
      solar: 'Solar generation over time',
      grid: 'Grid use over time',
      drive: 'Drive use over time',
    },
    chartTitle: {
      home: 'Where you got your energy',
      space: '',
      battery: 'Battery use over time',
      solar: 'What your solar powered',
      grid: 'How you interacted with the grid',
      drive: '',
    },
    notLoaded: 'Your history could not be loaded.',
    downloadData: 'Download data',
    earlier: {
      today: 'Previous day',
      week: 'Previous week',
      month: 'Previous month',
      year: 'Previous year',
    },
    later: { today: 'Next day', week: 'Next week', month: 'Next month', year: 'Next year' },
    timeOnDay: '%{time} on %{day}',
    shareFile: 'Share CSV file',
    chart: {
      charged: '%{percent}% charged',
      moment: 'on %{day} at %{time}',
      total: 'Bar chart. Total: %{amount}',
      keys: 'Bars. The arrow keys move the cursor',
      level: 'Bar chart. Battery level by the hour',
    },
  },
} as const;
