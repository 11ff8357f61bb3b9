/** A change and the mishap that befalls it, by their names. */
export interface Errand {
  change: string;
  mishap: string;
}

export interface Report {
  /** What the witness objects to. */
  faults: string[];
  /** The texts with which the app has reported a failure. */
  said: string[];
  /** The texts on the screen at the end. */
  screen?: string;
  /** What has changed in the homes, and by which requests. */
  made: string[];
}

const list = (title: string, lines: string[]) =>
  `  ${title}: ${lines.length ? lines.join('\n    ') : 'nothing'}`;

export const print = ({ change, mishap }: Errand, { faults, said, screen, made }: Report): string =>
  [
    `✗ ${change}: ${mishap}`,
    ...faults.map((fault) => `  ${fault}`),
    list('The app said', said),
    ...(screen ? [`  In the end the screen shows: ${screen}`] : []),
    list('The home knows', made),
  ].join('\n');
