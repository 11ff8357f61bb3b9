import { openAppLink } from '@/platform/appLinks';
import {
  decode,
  getDestinationDeeplinkFromLinkPath,
  getURLParams,
  parseFiltersData,
} from '@/shell/deepLinkFormats';

/** Opens a notification's destination, and tells the screen there that the user came from the feed. */
export function extendFiltersAndOpenNotificationLink(linkPath: string): void {
  const path = decode(linkPath) ?? linkPath;
  const { filters } = getURLParams(path);
  const extended = `filters=${JSON.stringify({ ...parseFiltersData(filters), fromFeed: true })}`;
  const extendedPath = filters
    ? path.replace(`filters=${filters}`, () => extended)
    : `${path}&${extended}`;
  openAppLink(getDestinationDeeplinkFromLinkPath(encodeURI(extendedPath)));
}
