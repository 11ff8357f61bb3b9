/*
 * Shows one switch for the overload protection of a single panel and saves its position on
 * request. The screen component picks the panel and its backup service limit from the store and
 * stays blank until both exist. The inner component then keeps the switch position as a local
 * draft, which reaches the panel only through `saveOverloadProtection`. The button compares that
 * draft with the stored status, so it can be pressed only while the two differ.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { ButtonSwitch } from '@/legacy/components/ButtonSwitch';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin } from '@/legacy/components/theme';
import { KindraTrait_ConfigurableServiceLimit_EnablementStatus as Status } from '@/messages/io/wexo/traits/kindra/kindra';
import { useBusyAction, useOwnScreen } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import { specificPanelBackupServiceLimitSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { kindraPanelIdSelector } from '../kindraPanel';
import { page } from '../page';
import { saveOverloadProtection } from './saveOverloadProtection';

const translate = buildTranslate('screens.KindraOffGridSettings');

/** Sets whether load management limits circuits in an outage, so that they don't overload the battery. */
export function KindraOffGridSettings() {
  // Called without a wanted id, the selector takes the most upstream panel if it manages loads,
  // else the first that does. With no such panel the id is undefined, which the render below has
  // to check for.
  const panelId = useAppSelector(kindraPanelIdSelector());
  const limit = useAppSelector(specificPanelBackupServiceLimitSelector(panelId));
  return (
    <View style={page.screen}>
      {panelId !== undefined && limit && (
        <OverloadProtection panelId={panelId} status={limit.enablementStatus} />
      )}
    </View>
  );
}

function OverloadProtection({ panelId, status }: { panelId: string; status?: Status }) {
  const { tell } = useOwnScreen();
  const { bottom } = useSafeAreaInsets();
  // The status counts only for the first render; a later change in the store leaves the switch
  // where it is, but does alter whether the button is disabled. A missing status starts as off,
  // yet it doesn't equal `DISABLED`, so off can still be saved.
  const [active, setActive] = useState(status === Status.ENABLED);
  // Sends the draft as it stands at the tap. While the save runs, the loading indicator replaces
  // the button, so a second save can't be started from here.
  const [handleTapOnSaveChanges, isSaving] = useBusyAction(() =>
    saveOverloadProtection(tell, { panelId, active }),
  );
  const label = translate(active ? 'switchTitleEnabled' : 'switchTitleDisabled');

  return (
    <View style={[page.screen, page.column, { paddingBottom: bottom + 24 }]}>
      <View style={page.section}>
        <Text style={page.paragraph}>{translate('howItWorksBody')}</Text>
      </View>
      <SectionSeparator />
      <View style={styles.switchRow}>
        <ButtonSwitch
          active={active}
          label={label}
          name={label}
          labelStyle={[page.heading, styles.label]}
          offColor={PaletteTavelin.red100}
          toggleColor={PaletteTavelin.white100}
          onSwitch={() => setActive(!active)}
          testID="kindra-off-grid-setting-switch"
        />
      </View>
      <SectionSeparator />
      <View style={styles.footer}>
        {isSaving ? (
          <LoadingIndicator alignSelf="center" testID="kindra-off-grid-loading-indicator" />
        ) : (
          <ButtonFlat
            text={translate('saveButton')}
            color={PaletteTavelin.green100}
            customStyle={styles.button}
            disabled={status === (active ? Status.ENABLED : Status.DISABLED)}
            onPress={handleTapOnSaveChanges}
            testID="kindra-off-grid-save-button"
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  switchRow: { paddingVertical: 20 },
  label: { flex: 1, marginRight: 16 },
  footer: { height: 56, marginTop: 'auto', justifyContent: 'center' },
  button: { height: 56 },
});
