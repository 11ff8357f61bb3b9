/*
 * Confirms an invitation in one of two wordings, chosen by the `fromManual` route parameter. A
 * manual request names the address in the message and has no title, while the automatic case shows
 * a title and a message without an address. The link at the bottom goes to the sign-in through
 * `NavigationService`.
 */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { Text } from '@/legacy/components/Text';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { Title } from '@/legacy/components/Title';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useStatusBarStyle } from '@/shell/hooks';
import type { RouteProps } from '@/shell/routeParams';
import type { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { buildTranslate } from '@/texts/legacy';
import { useBackToSignIn } from './useBackToSignIn';

const translate = buildTranslate('screens.RequestInvite');

/** Says that an invitation is on its way. */
export function RequestInvite({ route }: RouteProps<typeof Routes.REQUEST_INVITE>) {
  // The screen can be opened without parameters. It then uses the automatic wording, which doesn't
  // need the address, so the empty default isn't shown.
  const { _email: email = '', fromManual = false } = route.params ?? {};
  const { top, bottom } = useSafeAreaInsets();
  // The width follows rotation and resizing. At 800 the message is limited to 720, while at 300
  // the side padding of 20 is the tighter limit and leaves 260 instead of 270.
  const { width } = useWindowDimensions();
  useBackToSignIn();
  useStatusBarStyle('dark-content');
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[styles.column, { paddingTop: top + 20, paddingBottom: bottom + 12 }]}
    >
      <NavigationBackButton variant="dark" showWexoIcon style={styles.bar} />
      <View style={styles.content}>
        <CustomIcon iconKey={CustomIconKey.EMAIL_PLUS} color={PaletteTavelin.black200} size={64} />
        {!fromManual && <Title style={styles.title}>{translate('title')}</Title>}
        <Text align="center" style={[styles.message, { maxWidth: width * 0.9 }]}>
          {fromManual ? translate('message', { email }) : translate('messageAuto')}
        </Text>
      </View>
      <TextOnlyButton
        text={translate('returnToLogin')}
        textColor={PaletteTavelin.black900}
        textStyle={styles.link}
        onPress={() => NavigationService.navigateToAuth()}
      />
    </ScrollView>
  );
}

/**
 * `content` grows to fill the free height, so the link stays at the bottom of the page when the
 * text is short.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: PaletteTavelin.white300 },
  column: { flexGrow: 1, alignItems: 'center' },
  // As wide as the arrow's own margin, so that the logo is in the middle.
  bar: { alignSelf: 'stretch', marginRight: 16 },
  content: { flexGrow: 1, alignItems: 'center', paddingTop: 80, paddingHorizontal: 20 },
  title: { marginTop: 24, textAlign: 'center' },
  message: {
    ...TextStyles.bodyLarge,
    marginTop: 16,
    color: PaletteTavelin.gray1700,
    lineHeight: 24,
  },
  link: TextStyles.labelLarge,
});
