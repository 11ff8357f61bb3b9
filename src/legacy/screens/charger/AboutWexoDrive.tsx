/*
 * Renders a scrolling page of explanations: an opening question, a block for each way of charging
 * and a link to the FAQs. The wording comes from a single translation scope, and the section name
 * given to an item selects its texts there. The solar block appears when both a feature flag and a
 * value read from the store for one charger allow it, while the rest is shown regardless. The page
 * keeps no state of its own, and its one action is to open the FAQs.
 */
import { ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import { LDFlags } from '@/core/featureFlags';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { openGenericDriveFAQs } from '@/legacy/components/charger-avatar/chargerLook';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useLaunchDarklyFlags } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import {
  firstWexoDriveHardwareIdSelector,
  wexoDriveIsSolarChargingModeEnabledSelector,
} from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';

const ICON_SIZE = 24;

/**
 * Keys are relative to this scope, so 'questionSection.title' is looked up below aboutWexoDrive.
 * It sits outside the component because the small components further down use it too.
 */
const translate = buildTranslate('screens.WexoDrive2_3_X.DriveScreen.aboutWexoDrive');

/** Which charge mode suits which need. */
export function AboutWexoDrive() {
  const { DRIVE_ON_SUNSHINE_ENABLED } = useLaunchDarklyFlags([LDFlags.DRIVE_ON_SUNSHINE_ENABLED]);
  const hardwareId = useAppSelector(firstWexoDriveHardwareIdSelector);
  // Depends on the id read just before, so the two reads must keep their order. It also runs while
  // the flag is off, because a hook may not be called conditionally; the flag is applied in the
  // markup instead.
  const hasSolar = useAppSelector(wexoDriveIsSolarChargingModeEnabledSelector({ hardwareId }));
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={styles.screen}
      contentContainerStyle={styles.content}
    >
      <Heading text={translate('questionSection.title')} />
      <Text style={styles.paragraph}>{translate('questionSection.description')}</Text>
      <SectionSeparator style={styles.separator} />

      <CustomIcon
        iconKey={CustomIconKey.DYNAMIC_CLOCK_ICON}
        size={ICON_SIZE}
        style={{ marginBottom: 5 }}
      />
      <AboutWexoDriveItem section="chargeNowSection" testID="charge-now-section" />
      <CustomIcon
        iconKey={CustomIconKey.SCHEDULE_ICON}
        size={ICON_SIZE}
        style={{ marginVertical: 10 }}
      />
      <AboutWexoDriveItem section="chargeOnScheduleSection" testID="charge-on-schedule-section" />
      <SectionSeparator style={styles.separator} />

      {DRIVE_ON_SUNSHINE_ENABLED && hasSolar && (
        <>
          <CustomIcon
            iconKey={CustomIconKey.SOLAR}
            color={PaletteTavelin.yellow100}
            size={ICON_SIZE}
            style={{ marginBottom: 10 }}
          />
          <AboutWexoDriveItem
            section="ChargeWithSolarSection"
            note={translate('ChargeWithSolarSection.description.noteText')}
            testID="charge-with-solar-section"
          />
          <SectionSeparator style={styles.separator} />
        </>
      )}
      <NeedHelpItem />
    </ScrollView>
  );
}

/**
 * The role lets a screen reader announce the text as a heading, which the font alone would not do.
 */
const Heading = ({ text }: { text: string }) => (
  <Text role="heading" style={styles.heading}>
    {text}
  </Text>
);

interface AboutWexoDriveItemProps {
  /**
   * These strings become part of translation keys, so their spelling counts, including the capital
   * in ChargeWithSolarSection.
   */
  section: 'chargeNowSection' | 'chargeOnScheduleSection' | 'ChargeWithSolarSection';
  /**
   * Text that is already translated, unlike the section, which is a key. Undefined or empty leaves
   * the note out.
   */
  note?: string;
  testID: string;
}

/**
 * Builds its keys from the section: 'chargeNowSection' leads to chargeNowSection.title and to the
 * beforeBoldText, boldText and afterBoldText under chargeNowSection.description. The bold part and
 * the note are nested in the outer Text so that they wrap as one paragraph. Nothing is put between
 * the pieces, so spaces around the bold words have to be in the texts themselves.
 */
const AboutWexoDriveItem = ({ section, note, testID }: AboutWexoDriveItemProps) => (
  <View testID={testID}>
    <Heading text={translate(`${section}.title`)} />
    <Text style={styles.paragraph}>
      {translate(`${section}.description.beforeBoldText`)}
      <Text style={styles.bold}>{translate(`${section}.description.boldText`)}</Text>
      {translate(`${section}.description.afterBoldText`)}
      {!!note && <Text style={styles.note}>{note}</Text>}
    </Text>
  </View>
);

/**
 * The whole row reacts to a press, arrow included, although just the middle words are underlined.
 * Font scaling is switched off on the outer and the inner text alike, so that the parts of the
 * sentence keep one size.
 */
const NeedHelpItem = () => (
  <View testID="need-help-section">
    <Heading text={translate('needHelpSection.title')} />
    <TouchableOpacity
      accessibilityRole="link"
      onPress={openGenericDriveFAQs}
      style={styles.link}
      testID="wexo-faq-link"
    >
      <Text allowFontScaling={false} style={styles.linkText}>
        {translate('needHelpSection.description.beforeUnderlineText')}
        <Text allowFontScaling={false} style={[styles.linkText, styles.underlined]}>
          {translate('needHelpSection.description.underlineText')}
        </Text>
        {translate('needHelpSection.description.afterUnderlineText')}
      </Text>
      <CustomIcon iconKey={CustomIconKey.ARROW_RIGHT} size={ICON_SIZE} width={28} height={22} />
    </TouchableOpacity>
  </View>
);

/**
 * Where TextStyles.paragraph is spread, it comes first so that the colour and margin set after it
 * win.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  content: { paddingTop: 30, paddingHorizontal: 20, paddingBottom: 60 },
  heading: {
    fontFamily: FontsTavelin.semiBold,
    fontSize: 14,
    lineHeight: 16,
    color: PaletteTavelin.white100,
  },
  paragraph: { ...TextStyles.paragraph, marginTop: 10, color: PaletteTavelin.gray600 },
  bold: { fontFamily: FontsTavelin.bold, color: PaletteTavelin.gray600 },
  note: { fontStyle: 'italic', color: PaletteTavelin.gray600 },
  separator: { marginVertical: 20 },
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 10,
  },
  linkText: { ...TextStyles.paragraph, color: PaletteTavelin.white100 },
  underlined: { textDecorationLine: 'underline' },
});
