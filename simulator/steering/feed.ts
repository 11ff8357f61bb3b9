import { tell } from '../graphql/notifications';
import type { FeedEntry } from '../homes/build';
import type { Steering } from '../steering';

export const steering: Steering = {
  /** Puts an entry on top of the home's feed. */
  notify({ text = '', parameters = {}, linkPath }: Partial<FeedEntry>, { home }) {
    tell(home, { type: 'ANNOUNCEMENT', text, parameters, linkPath });
  },
};
