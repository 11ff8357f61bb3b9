import {
  DestinationParameters,
  LinkPath,
} from '@/messages/io/wexo/services/common_dispatch/common_dispatch';
import type { LinkParams } from '@/shell/deepLinkFormats';

/** What a link to the second generation's screens asks for. Throws if its parameters can't be read. */
export function getGen3DestinationParams({
  destinationKey,
  fromBackground,
  parameters = '',
  siteId,
  title,
}: LinkParams) {
  const named = Object.entries({ siteId, destinationKey, title }).filter(([, value]) => value);
  const linkPath = LinkPath.fromJson(Object.fromEntries(named) as Record<string, string>, {
    ignoreUnknownFields: true,
  });
  return {
    ...linkPath,
    fromBackground: fromBackground === 'true',
    destinationParameters: DestinationParameters.fromJson(JSON.parse(parameters)),
  };
}
