/** Keeps a text that somebody else has typed from becoming links or pictures in Markdown. */
export const escapeMarkdown = (text: string): string =>
  text.replace(/\s+/g, ' ').replace(/[!-/:-@[-`{-~]/g, '\\$&');
