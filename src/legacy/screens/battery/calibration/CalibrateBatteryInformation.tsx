/*
 * Explains with pictures where to read the current charge, operating mode and backup reserve. At
 * the top, two links open the battery maker's mobile app page and web portal outside this app.
 * Below them, each value has a section of text, and the mode and reserve have a picture as well.
 * The screen reads and saves no calibration values; its last button just goes back.
 */
import type { ReactNode } from 'react';
import { Platform, ScrollView, StyleSheet, TouchableOpacity, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { Text } from '@/legacy/components/Text';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { openOutside } from '@/platform/openOutside';
import { useStatusBarStyle } from '@/shell/hooks';
import { ExternalRoutes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { buildTranslate } from '@/texts/legacy';
import { MAX_TIGHT_MULTIPLIER } from '@/ui-kit/textScaling';
import { page } from '../styles';
import {
  BackupReservePicture,
  MobileAppPicture,
  OperatingModePicture,
  WebPortalPicture,
} from './pictures';

const translate = buildTranslate('screens.CalibrateBatteryInformation');

/**
 * Chosen once when the module loads, as the platform can't change while the app runs. Every
 * platform other than iOS gets the second address.
 */
const STORE_URL =
  Platform.OS === 'ios'
    ? ExternalRoutes.ENPHASE_APP_STORE_URL
    : ExternalRoutes.ENPHASE_PLAY_STORE_URL;

/** Where the battery's own app shows the three values of a calibration. */
export function CalibrateBatteryInformation() {
  const { bottom } = useSafeAreaInsets();
  useStatusBarStyle('light-content');
  // The padding stands last in the list, so it wins over a bottom padding from the styles before
  // it. With a safe area of 34 it comes to 46.
  return (
    <ScrollView
      overScrollMode="never"
      style={page.screen}
      contentContainerStyle={[page.column, styles.column, { paddingBottom: bottom + 12 }]}
    >
      <Text style={styles.subtitle}>{translate('subtitle')}</Text>
      <View style={styles.links}>
        <PictureLink label={translate('mobileApp')} address={STORE_URL}>
          <MobileAppPicture />
        </PictureLink>
        <PictureLink label={translate('webPortal')} address={ExternalRoutes.ENPHASE_WEB_PORTAL_URL}>
          <WebPortalPicture />
        </PictureLink>
      </View>
      <SectionSeparator />
      <Section name="currentCharge" />
      <Section name="operatingMode" />
      <OperatingModePicture />
      <SectionSeparator />
      <Section name="backupReserve" />
      <BackupReservePicture />
      <TextOnlyButton
        text={translate('goBack')}
        textColor={PaletteTavelin.gray600}
        textStyle={page.textButton}
        onPress={() => NavigationService.goBack()}
        testID="calibrate-battery-information-back-button"
      />
    </ScrollView>
  );
}

interface PictureLinkProps {
  label: string;
  address: string;
  children: ReactNode;
}

/**
 * The picture and its label form one touch target, and the address is opened only on a press.
 * Giving both links flex 1 splits the row evenly between them.
 */
function PictureLink({ label, address, children }: PictureLinkProps) {
  return (
    <TouchableOpacity role="link" onPress={() => openOutside(address)} style={styles.link}>
      <View>{children}</View>
      <Text maxFontSizeMultiplier={MAX_TIGHT_MULTIPLIER} style={styles.linkLabel}>
        {label}
      </Text>
    </TouchableOpacity>
  );
}

/**
 * The name is also the stem of the text keys: currentCharge reads currentChargeTitle and
 * currentChargeSubtitle. A new name therefore needs both texts, and the union type keeps a
 * misspelt one from compiling.
 */
function Section({ name }: { name: 'currentCharge' | 'operatingMode' | 'backupReserve' }) {
  return (
    <View style={styles.section}>
      <Text role="heading" style={page.heading}>
        {translate(`${name}Title`)}
      </Text>
      <Text style={page.paragraph}>{translate(`${name}Subtitle`)}</Text>
    </View>
  );
}

/**
 * The column's gap of 24 separates the sections, while the gap of 8 ties each heading to its own
 * paragraph.
 */
const styles = StyleSheet.create({
  column: { gap: 24 },
  subtitle: { ...TextStyles.paragraphLarge, color: PaletteTavelin.white100 },
  links: { flexDirection: 'row', gap: 8 },
  link: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 10,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.black500,
  },
  linkLabel: { ...TextStyles.label, flexShrink: 1, color: PaletteTavelin.white100 },
  section: { gap: 8 },
});
