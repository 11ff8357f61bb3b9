/*
 * Turns the dispatches in the app state into the props of carousel pages, or shows a text when
 * there are none. Links become navigation and dismissals become callbacks here, so the components
 * below need no knowledge of a dispatch. All pages share the busy flag of a single dismiss hook.
 */
import { useAppState } from '@/gen3/state/appState';
import { currentSiteIdSelector, insightListSelector } from '@/gen3/state/selectors';
import { Timestamp } from '@/messages/google/protobuf/timestamp';
import { DestinationKey } from '@/messages/io/wexo/services/common_dispatch/common_dispatch';
import type { Dispatch } from '@/messages/io/wexo/services/mobilefrontend/mobilefrontend';
import { navigateTo } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { Box, Text } from '@/ui-kit';
import { InsightCarousel } from './InsightCarousel';
import { useDismissInsight } from './useDismissInsight';

/**
 * The testID comes from the position, not from the dispatch. When the first of two insights leaves
 * the list, the second becomes `insights-item-0` and takes over the mounted page, which lets its
 * text fade in there. A missing creation time becomes a default timestamp, and a missing link an
 * empty label.
 */
const getInsightUiData = (
  { markdownDispatchTemplate, parameters, createdAt, linkPath }: Dispatch,
  index: number,
) => ({
  testID: `insights-item-${index}`,
  markdownTemplate: markdownDispatchTemplate,
  markdownTemplateParameters: parameters,
  timeStamp: createdAt ?? Timestamp.create(),
  primaryButtonLabel: linkPath?.title ?? '',
});

/**
 * A dispatch without a link fails the comparison through `?.` and is treated like one with another
 * destination: it gets no action.
 */
const actionOf = ({ linkPath }: Dispatch) =>
  linkPath?.destinationKey === DestinationKey.KINDRA_EVENT_INFO
    ? navigateTo('Tabs', { screen: 'ControlTab' })
    : undefined;

/** What the service has noticed about the home's use of energy, the newest first. */
export function Insights() {
  const { t } = useTranslation();
  const dispatches = useAppState(insightListSelector);
  // The carousel's key, so that another home's insights begin with the first one, even if they are
  // there at once.
  const siteId = useAppState(currentSiteIdSelector);
  const [dismiss, isDismissing] = useDismissInsight();
  const items = dispatches.map((dispatch, index) => ({
    ...getInsightUiData(dispatch, index),
    secondaryButtonLabel: t('common:dismiss'),
    onPrimaryButtonPressed: actionOf(dispatch),
    // Holds the dispatch itself, not its index, so a list that has shifted meanwhile can't make
    // the press dismiss a neighbour.
    onSecondaryButtonPressed: () => dismiss(dispatch),
    isDismissing,
  }));
  // An empty list unmounts the carousel, so insights that arrive later start at the first page
  // again.
  return (
    <Box marginTop={40}>
      {items.length ? <InsightCarousel key={siteId} data={items} /> : <NoInsights />}
    </Box>
  );
}

function NoInsights() {
  const { t } = useTranslation();
  return (
    <Box testID="empty-insight-container" paddingHorizontal={20} gap={15}>
      <Text testID="empty-insight-title" role="heading" variant="header4" color="neutral.000">
        {t('home.insight.emptyInsightsTitle')}
      </Text>
      <Text testID="empty-insight-subtitle" variant="primaryContentText" color="neutral.350">
        {t('home.insight.emptyInsightsSubtitle')}
      </Text>
    </Box>
  );
}
