/*
 * Shows a welcome page with a title, two paragraphs, a picture and one button. The button reports
 * the set-up as finished for each waiting panel and opens the settings with the parameters this
 * screen was given. Navigation doesn't wait for those reports, and a failed one shows no error.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { emptyCallback } from '@/core/utilities';
import { GradientButtonFlat } from '@/legacy/components/GradientButtonFlat';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useOwnScreen, useRouteParams } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import { requestHomeownerConfigPanelsSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { TraitService } from '@/trait-client/legacy';
import { page, SIDE_MARGIN } from '../page';
import { WelcomePicture } from './WelcomePicture';

const translate = buildTranslate('screens.KindraSettingsWelcome');

/** Tells the panel to stop asking for the set-up. If that fails, the welcome screen comes again. */
const blockAccessToKindraWelcomeScreen = (panelId: string): Promise<unknown> =>
  TraitService.finishKindraHomeownerConfig(panelId).catch(emptyCallback);

/** Introduces load management while a panel waits to be set up, and leads on to the settings. */
export function KindraSettingsWelcomeScreen() {
  const params = useRouteParams(Routes.KINDRA_SETTINGS_WELCOME);
  const waitingPanels = useAppSelector(requestHomeownerConfigPanelsSelector);
  const { top, bottom } = useSafeAreaInsets();
  const { isInFront, navigate } = useOwnScreen();

  const onPressGetStarted = () => {
    // A press that lands when another screen is already in front is ignored, so it neither repeats
    // the reports nor navigates again.
    if (!isInFront()) return;
    // The calls run side by side and aren't awaited. Each catches its own failure, so one panel
    // that can't be reached holds up neither the others nor the navigation. With no waiting panels
    // the loop does nothing and the settings still open.
    for (const { panelId } of waitingPanels) blockAccessToKindraWelcomeScreen(panelId);
    navigate(Routes.KINDRA_SETTINGS, params);
  };

  return (
    <ScrollView
      style={page.screen}
      contentContainerStyle={{ flexGrow: 1, paddingTop: top + 32, paddingBottom: bottom + 24 }}
      testID="welcome-to-kindra-container"
    >
      <View style={styles.titleRow}>
        <NavigationBackButton size={ARROW_SIZE} />
        <Text role="heading" style={styles.title}>
          {translate('title')}
        </Text>
      </View>
      <View style={styles.paragraphs}>
        <Text style={styles.paragraph}>{translate('firstParagraph')}</Text>
        <Text style={styles.paragraph}>{translate('secondParagraph')}</Text>
      </View>
      <View style={styles.picture}>
        <WelcomePicture />
      </View>
      <View style={page.column}>
        <GradientButtonFlat
          text={translate('getStarted')}
          onPress={onPressGetStarted}
          testID="get-started-button"
        />
      </View>
    </ScrollView>
  );
}

/**
 * Sets both the arrow's size and the paragraphs' indent, which comes to 16 + 24 + 12 = 52. The 12
 * repeats the gap in titleRow, so change the two together.
 */
const ARROW_SIZE = 24;
/** The title and the text below it begin at the right of the back arrow. */
const INDENT = 16 + ARROW_SIZE + 12;

/**
 * The picture takes the height left over, which works because the scroll content has flexGrow: 1.
 * On a short screen it keeps 220 and the page scrolls instead.
 */
const styles = StyleSheet.create({
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingRight: SIDE_MARGIN },
  title: {
    ...TextStyles.screenTitle,
    flexShrink: 1,
    fontSize: 28,
    color: PaletteTavelin.white100,
  },
  paragraphs: { marginTop: 24, marginLeft: INDENT, marginRight: 32, gap: 25 },
  paragraph: { ...TextStyles.paragraphLarge, color: PaletteTavelin.gray400 },
  picture: { flex: 1, minHeight: 220 },
});
