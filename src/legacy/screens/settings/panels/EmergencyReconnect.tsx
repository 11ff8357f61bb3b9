/*
 * Shows three written steps for getting a panel back online and a button that opens the recovery
 * page on the panel's access point. The panel comes from the route or, failing that, from the
 * store, and its id yields the network name and password shown in the second step. The texts
 * arrive in pieces, so that single words can be highlighted within a sentence.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CopyPasswordButton } from '@/legacy/components/access-point/CopyPasswordButton';
import { useAccessPoint } from '@/legacy/components/access-point/useAccessPoint';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { copyToClipboard } from '@/legacy/components/copyToClipboard';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { panelAccessPoint } from '@/platform/environment';
import { openOutside } from '@/platform/openOutside';
import { useRouteParams } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import { mostUpstreamPanelIdSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { page } from '../styles';

const translate = buildTranslate('screens.EmergencyReconnect');

/** The phone reaches the page only while it is on the panel's own network. */
const handlePress = () => openOutside(`${panelAccessPoint.url}/recover`);

/** The way to a panel's recovery page, for when the home has neither power nor internet. */
export function EmergencyReconnect() {
  const { bottom } = useSafeAreaInsets();
  const { panelId } = useRouteParams(Routes.EMERGENCY_RECONNECT);
  const mainPanelId = useAppSelector(mostUpstreamPanelIdSelector);
  // The settings open this screen without a panelId when the home has one panel, and the main
  // panel then stands in. With several panels the lobby passes the chosen id.
  const { networkName, password } = useAccessPoint(panelId || mainPanelId);
  // These translations are lists taken apart by position, so each language needs the same number
  // of pieces in the same order. The highlighted piece is the second one in step1 but the first
  // one in step3.
  const [youHaveTo, connect, standNear] = translate('step1');
  const [chooseNetwork, withPassword] = translate('step2');
  const [pressButton, toRecover] = translate('step3');

  // The footer takes up the spare height, which keeps the button at the bottom when the steps are
  // short and lets it scroll after them when they are long. A bottom inset of 34 gives a padding
  // of 66.
  return (
    <ScrollView
      style={page.screen}
      contentContainerStyle={[page.column, { paddingBottom: bottom + 32 }]}
    >
      <Text style={page.subtitle}>{translate('subtitle')}</Text>
      <Step title={translate('step1title')}>
        {youHaveTo}
        <Text style={styles.highlight}>{connect}</Text>
        {standNear}
      </Step>
      <Step title={translate('step2title')}>
        {chooseNetwork}
        <Text style={styles.highlight} testID="network-name">
          {` ${networkName}`}
        </Text>
        {withPassword}
        <Password password={password} />
      </Step>
      <Step title={translate('step3title')}>
        <Text style={styles.highlight}>{pressButton}</Text>
        {toRecover}
      </Step>
      <View style={page.footer}>
        <ButtonFlat
          text={translate('button')}
          color={PaletteTavelin.red100}
          onPress={handlePress}
          customStyle={page.button}
          textStyle={page.buttonText}
          testID="recovery-page-button"
        />
      </View>
    </ScrollView>
  );
}

/**
 * The children sit inside a single Text, so plain strings and highlighted pieces wrap together as
 * one paragraph. Strings placed directly in a View would make React Native throw.
 */
const Step = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.step}>
    <Text role="heading" aria-level={2} style={styles.title}>
      {title}
    </Text>
    <Text style={styles.text}>{children}</Text>
  </View>
);

/**
 * copyToClipboard(password) is called during render, and what it returns serves as the press
 * handler.
 */
const Password = ({ password }: { password: string }) => (
  <>
    <Text
      onPress={copyToClipboard(password)}
      style={[styles.highlight, styles.underlined]}
      testID="network-password"
    >
      {password}{' '}
    </Text>
    <CopyPasswordButton password={password} style={styles.copy} />
  </>
);

const styles = StyleSheet.create({
  step: { rowGap: 8 },
  title: { ...TextStyles.labelLarge, color: PaletteTavelin.white100 },
  text: { ...TextStyles.paragraph, color: PaletteTavelin.gray600 },
  highlight: {
    ...TextStyles.paragraph,
    fontFamily: FontsTavelin.medium,
    color: PaletteTavelin.white100,
  },
  underlined: { textDecorationLine: 'underline' },
  copy: { marginLeft: 4, transform: [{ translateY: 3 }] },
});
