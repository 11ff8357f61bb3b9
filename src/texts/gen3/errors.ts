export const errors = {
  errorSheet: {
    title: 'Something went wrong',
    subtitle: 'Please try again',
    unanswered:
      'There was no answer, so this may or may not have been done. Please check before you rely on it.',
  },
} as const;
