/**
 * Title and subtitle of a general error sheet, with no placeholders to fill.
 */
export const errors = {
  errorSheet: {
    title: 'Something went wrong',
    subtitle: 'Please try again',
  },
} as const;
