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
    downloadData: 'Download data',
  },
} as const;
