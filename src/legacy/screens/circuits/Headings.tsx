/*
 * Renders two alternative heading rows for the circuits: the title with an optional link that
 * offers the breaker map by e-mail, and a row that shows the current search with a button to leave
 * it. Neither row keeps state of its own. The title row reads a feature flag and the store, while
 * the search row gets its text and its back action from the parent.
 */
import { StyleSheet, TouchableOpacity } from 'react-native';
import { LDFlags } from '@/core/featureFlags';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Row } from '@/legacy/components/Row';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { ModalHandler } from '@/shell/modals';
import { AnalyticsService } from '@/shell/services/analytics';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { useAppSelector } from '@/store/hooks';
import { isDemoModeSelector } from '@/store/selectors';
import { buildTranslate, i18n } from '@/texts/legacy';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { SendBreakerMapModal } from './breaker-map/SendBreakerMapModal';

const translate = buildTranslate('screens.Circuits');

/**
 * Needs no hooks or props, so it lives outside the component and stays the same function across
 * renders. The goal is tracked on the tap itself, whether or not the homeowner then sends the map.
 */
function offerBreakerMap() {
  AnalyticsService.trackEvent(
    AnalyticsObject.ANNOUNCEMENT_CAMPAIGN_GOAL,
    AnalyticsAction.ACHIEVED,
    { campaign: 'Send Breaker Map Announcement' },
  );
  ModalHandler.open(SendBreakerMapModal);
}

export function TitleRow() {
  // The link needs the flag on and demo mode off. While the flag is undefined or false, the row
  // holds just the title.
  const { ENABLE_SEND_BREAKER_MAP } = useLaunchDarklyFlags([LDFlags.ENABLE_SEND_BREAKER_MAP]);
  const isDemoMode = useAppSelector(isDemoModeSelector);
  return (
    <Row alignItems="center" justifyContent="space-between" style={styles.row}>
      <Text role="heading" maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.title}>
        {translate('title')}
      </Text>
      {ENABLE_SEND_BREAKER_MAP && !isDemoMode && (
        <TouchableOpacity
          accessibilityRole="button"
          hitSlop={20}
          onPress={offerBreakerMap}
          style={styles.link}
        >
          <Text maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.linkText}>
            {translate('sendBreakerMap')}
          </Text>
          <CustomIcon iconKey={CustomIconKey.ARROW_RIGHT} size={20} />
        </TouchableOpacity>
      )}
    </Row>
  );
}

/**
 * The search text is appended straight to the translated prefix, so any blank between them must
 * come from the translation. The heading is a polite live region, so a screen reader can announce
 * a changed search without interrupting. It takes the width beside the button and cuts a long
 * search off after one line.
 */
export const ResultsHeading = ({ search, onBack }: { search: string; onBack: () => void }) => (
  <Row alignItems="center" style={styles.row}>
    <TouchableOpacity
      accessibilityRole="button"
      aria-label={i18n.t('common.buttons.goBack')}
      hitSlop={10}
      onPress={onBack}
    >
      <CustomIcon iconKey={CustomIconKey.BACK} size={20} />
    </TouchableOpacity>
    <Text role="heading" aria-live="polite" numberOfLines={1} style={styles.results}>
      {translate('partialSearch') + search}
    </Text>
  </Row>
);

/**
 * Both rows use the same `row` style, so a change to its height or gap moves both headings.
 */
const styles = StyleSheet.create({
  row: { minHeight: 36, columnGap: 12 },
  title: { ...TextStyles.screenTitle, color: PaletteTavelin.white100 },
  link: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  linkText: {
    ...TextStyles.paragraph,
    flexShrink: 1,
    textAlign: 'right',
    color: PaletteTavelin.white100,
  },
  results: { ...TextStyles.title, flex: 1, color: PaletteTavelin.white100 },
});
