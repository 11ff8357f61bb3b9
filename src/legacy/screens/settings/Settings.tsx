/*
 * Shows the settings as one scrolling column: a card for each section from useSettingsSections,
 * then the log-out button, GridSwitch and, behind a feature flag, the app's version. Names of
 * sections and entries are keys for texts, which translate and navigationString turn into what the
 * user reads. Each time the screen gains focus, it also refreshes what the store knows about the
 * home's charger.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { LDFlags } from '@/core/featureFlags';
import { getBuildingHasWexoDrive } from '@/legacy/api/operations/getBuildingHasWexoDrive';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useBusyAction, useLaunchDarklyFlags, useStatusBarStyle } from '@/shell/hooks';
import { AuthService } from '@/shell/services/auth';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildingIdSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { useAppVersion } from './appVersion';
import { GridSwitch } from './GridSwitch';
import { navigationString } from './navigationString';
import { SectionHeading } from './SectionHeading';
import { SettingsOption } from './SettingsOption';
import { useSettingsSections } from './useSettingsSections';

const translate = buildTranslate('screens.Settings');

/** Everything that the homeowner can set, by subject. */
export function Settings() {
  // The top inset is added to the column's padding, so the title starts below the status bar: an
  // inset of 47 gives 79.
  const { top } = useSafeAreaInsets();
  useStatusBarStyle('light-content');
  useChargerCheck();

  // useSettingsSections is a hook although it is called inside the markup, so no early return may
  // be put above this point. Rows after the first draw a line on top, so a card with three entries
  // shows two lines.
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      style={styles.screen}
      contentContainerStyle={[styles.column, { paddingTop: top + 32 }]}
    >
      <Text role="heading" style={styles.title}>
        {translate('title')}
      </Text>
      {useSettingsSections().map(({ name: section, entries }) => (
        <View key={section}>
          <SectionHeading text={translate(`sections.${section}`)} />
          <View style={styles.card}>
            {entries.map(({ name, isHidden, ...entry }, index) => (
              <View key={name} style={index > 0 && styles.separated}>
                <SettingsOption {...entry} optionName={navigationString(name)} />
              </View>
            ))}
          </View>
        </View>
      ))}
      <LogOutButton />
      <GridSwitch />
      <Version />
    </ScrollView>
  );
}

/** Asks again whether the home has a charger, since that may have changed. A failure needs no alert. */
function useChargerCheck() {
  const dispatch = useAppDispatch();
  const buildingId = useAppSelector(buildingIdSelector);
  // useCallback is required here: with a new function in each render, the effect would run again
  // after each one. It also runs again when the building changes while the screen has focus.
  useFocusEffect(
    useCallback(() => {
      // Without a building there is nothing to ask about. Once the id arrives, the changed
      // dependency starts the effect again.
      if (!buildingId) return;
      // The result of dispatch must not be returned, since useFocusEffect takes a returned value
      // for its cleanup function.
      dispatch(getBuildingHasWexoDrive({ variables: { buildingId }, alerts: 'never' }));
    }, [dispatch, buildingId]),
  );
}

function LogOutButton() {
  // While the log-out runs, the button is disabled and dimmed, so a second press can't start
  // another one.
  const [logOut, isLoggingOut] = useBusyAction(() => AuthService.logOut());
  return (
    <View style={isLoggingOut && styles.busy}>
      <ButtonFlat
        text={translate('logout')}
        disabled={isLoggingOut}
        onPress={logOut}
        customStyle={styles.button}
        textStyle={styles.buttonText}
        testID="log-out-button"
      />
    </View>
  );
}

function Version() {
  const { ENABLE_VERSION_INFO } = useLaunchDarklyFlags([LDFlags.ENABLE_VERSION_INFO]);
  const versionNumber = useAppVersion();
  // Comes after both hooks, so that their order stays the same when the flag changes.
  if (!ENABLE_VERSION_INFO) return null;
  return <Text style={styles.version}>{translate('version', { versionNumber })}</Text>;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  column: { rowGap: 32, paddingHorizontal: 20, paddingBottom: 32 },
  title: { ...TextStyles.screenTitle, color: PaletteTavelin.white100 },
  card: { paddingHorizontal: 16, borderRadius: 16, backgroundColor: PaletteTavelin.black500 },
  separated: { borderTopWidth: 1, borderTopColor: PaletteTavelin.black200 },
  button: { height: 56 },
  busy: { opacity: 0.5 },
  buttonText: TextStyles.labelLarge,
  version: {
    ...TextStyles.caption,
    color: PaletteTavelin.gray600,
    lineHeight: 16,
    textAlign: 'center',
  },
});
