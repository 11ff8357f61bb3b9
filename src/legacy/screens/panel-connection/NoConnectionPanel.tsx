/*
 * Draws two layers: a faint, made-up list of Wi-Fi networks, and over it a blurred cover with
 * three steps that lead the user to the panel's access point. The network name and password in the
 * steps come from `useAccessPoint` for the given panel. The component keeps no state and doesn't
 * check the connection; whoever renders it decides when the steps are shown. The button in the
 * footer opens the panel's set-up page.
 */
import { BlurView } from 'expo-blur';
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CopyPasswordButton } from '@/legacy/components/access-point/CopyPasswordButton';
import { useAccessPoint } from '@/legacy/components/access-point/useAccessPoint';
import { Footer } from '@/legacy/components/Footer';
import { Header } from '@/legacy/components/Header';
import { NotificationBanner } from '@/legacy/components/NotificationBanner';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { WideButton } from '@/legacy/components/WideButton';
import { openPanelSetUpPage } from '@/shell/accessPoint';
import { buildTranslate } from '@/texts/legacy';
import { WifiEntry } from './WifiEntry';

const translate = buildTranslate('screens.PanelConnection.noConnection');

interface NoConnectionPanelProps {
  panelId: string;
  fromOnboarding?: boolean;
}

/** Explains how to reach a panel without internet: through the panel's own access point. */
export function NoConnectionPanel({ panelId, fromOnboarding = false }: NoConnectionPanelProps) {
  const { top, bottom } = useSafeAreaInsets();
  const { networkName, password } = useAccessPoint(panelId);
  // These texts come in two parts, and their order matters: the first part stands before the
  // network name and the second after it. In the second step the password then follows the second
  // part.
  const [connect, withPassword] = translate('secondStep.description');
  const [afterConnecting, openPage] = translate('thirdStep.description');
  // Both layers get the same top padding, so the header in the preview lies exactly under the one
  // in the cover. Outside the onboarding no room is kept for the status bar.
  const place = { paddingTop: fromOnboarding ? top : 0 };

  // The preview is hidden from screen readers, which would otherwise read the header twice and
  // offer networks that don't exist. The bottom padding lets the last step scroll clear of the
  // footer: with an inset of 34 it is 154.
  return (
    <View style={styles.screen}>
      <View aria-hidden style={[styles.column, styles.preview, place]}>
        <Header title={translate('headerTitle')} />
        <View style={styles.card}>
          {[1, 2, 3, 4, 5, 6].map((row) => (
            <WifiEntry key={row} item={mockedNetwork} />
          ))}
        </View>
      </View>
      <BlurView intensity={15} tint="dark" style={styles.cover}>
        <ScrollView contentContainerStyle={[styles.column, place, { paddingBottom: bottom + 120 }]}>
          <Header title={translate('headerTitle')} />
          <NotificationBanner
            disabled
            title={translate('title')}
            description={translate('subtitle')}
            textColor={PaletteTavelin.white100}
            backgroundColor={PaletteTavelin.red100}
            eventTrackingID="panelNoConnection"
          />
          <Step name={translate('firstStep.name')}>{translate('firstStep.description')}</Step>
          <Step name={translate('secondStep.name')}>
            {connect}
            <Highlight>{networkName}</Highlight>
            {withPassword}
            <Highlight>{password}</Highlight>
            <CopyPasswordButton password={password} style={styles.copy} />
          </Step>
          <Step name={translate('thirdStep.name')}>
            {afterConnecting}
            <Highlight>{networkName}</Highlight>
            {openPage}
          </Step>
        </ScrollView>
      </BlurView>
      <Footer margin={SIDE}>
        <WideButton
          text={translate('submitButton')}
          containerStyle={styles.button}
          onPress={openPanelSetUpPage}
          testID="panel-set-up-page-button"
        />
      </Footer>
    </View>
  );
}

/**
 * The six preview rows share this one object, so their keys are row numbers. As it is secured and
 * not connected, each row shows the password icon, and 'STRONG' lights all three arcs.
 */
const mockedNetwork = {
  networkName: translate('mockedNetworkName'),
  secured: true,
  signalStrength: 'STRONG',
  connected: false,
};

/**
 * The children sit inside one `Text`, so plain words and highlighted ones flow and wrap as a
 * single paragraph.
 */
const Step = ({ name, children }: { name: string; children: ReactNode }) => (
  <View style={styles.step}>
    <Text style={styles.stepName}>{name}</Text>
    <Text style={styles.stepText}>{children}</Text>
  </View>
);

/**
 * `highlight` comes last in the list because it overrides the colour that `stepText` sets.
 */
const Highlight = ({ children }: { children: string }) => (
  <Text style={[styles.stepText, styles.highlight]}>{children}</Text>
);

/**
 * Must stay above `styles`, which reads it as soon as the module loads. The component reads it
 * only when it renders.
 */
const SIDE = 24;

/**
 * `cover` fills the screen without taking part in the layout. What lies on top follows from the
 * order in the tree: preview, cover, footer.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  column: { paddingHorizontal: SIDE },
  preview: { opacity: 0.12 },
  card: {
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: PaletteTavelin.black500,
  },
  cover: StyleSheet.absoluteFill,
  step: { marginTop: 24, gap: 4 },
  stepName: { color: PaletteTavelin.white100, fontFamily: FontsTavelin.semiBold, fontSize: 16 },
  stepText: { ...TextStyles.bodyLarge, color: PaletteTavelin.gray600, lineHeight: 24 },
  highlight: { color: PaletteTavelin.white100, fontFamily: FontsTavelin.semiBold },
  copy: { marginLeft: 8 },
  button: { height: 56 },
});
