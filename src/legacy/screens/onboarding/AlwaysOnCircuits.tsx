/*
 * Shows the circuits in a list where each can be marked, and offers a button that saves the marks.
 * The hook useAlwaysOnCircuits holds the list and the states of loading and saving, and this
 * component picks one of three views from them: a retry card, a spinner or the list. Presses and
 * saves go straight back to that hook. The safe area, the panel names and the onboarding back
 * button are added around it.
 */
import { useEffect } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { NotLoaded } from '@/legacy/components/cards/NotLoaded';
import { Footer } from '@/legacy/components/Footer';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { SelectionCard } from '@/legacy/components/SelectionCard';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { updateHeader } from '@/legacy/navigation/headers/headerEvents';
import { navigateNextScreen } from '@/legacy/navigation/navigateNextScreen';
import { useRouteParams } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { Spinner } from '@/shell/Spinner';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { isMultiPanelBuildingSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';
import { useAlwaysOnCircuits } from './useAlwaysOnCircuits';

/** Marks the circuits that always stay powered, above all the internet router's. */
export function AlwaysOnCircuits() {
  const params = useRouteParams(Routes.ALWAYS_ON_CIRCUITS);
  const { circuits, hasFailed, load, toggle, isSaving, save } = useAlwaysOnCircuits(params);
  const panelNames = usePanelNames();
  const { bottom } = useSafeAreaInsets();
  // The hooks all run before the early returns below, because React needs the same hooks in the
  // same order on every render.
  useOnboardingBackButton(params.fromOnboarding);

  // Failure is checked before the missing list. In the other order, a failed load without circuits
  // would spin on and never offer the retry.
  if (hasFailed) {
    return (
      <View style={styles.screen}>
        <NotLoaded message={i18n.t('screens.AlwaysOnCircuits.notLoaded')} onTryAgain={load} />
      </View>
    );
  }
  // Only a missing list counts as loading. An empty array is truthy, so it goes on to the list
  // view, which then leaves out the save button.
  if (!circuits) {
    return (
      <View style={[styles.screen, styles.centred]}>
        <Spinner size={48} color={PaletteTavelin.white100} />
      </View>
    );
  }
  // The list's bottom padding lets the last card scroll clear of the footer: with a bottom inset
  // of 34 it is 34 + 116 = 150. A card that looks disabled still passes its press to toggle, so
  // the decision about that press is made there.
  return (
    <View style={styles.screen}>
      <FlatList
        data={circuits}
        keyExtractor={({ spaceId }) => spaceId}
        ListHeaderComponent={ScreenHeader}
        stickyHeaderIndices={[0]}
        showsVerticalScrollIndicator={false}
        overScrollMode="never"
        contentContainerStyle={[styles.list, { paddingBottom: bottom + 116 }]}
        renderItem={({ item }) => (
          <SelectionCard
            text={item.name ?? ''}
            subtitle={panelNames?.get(item.panelId ?? '')}
            height={64}
            isSelected={!!item.alwaysOn}
            showAsDisabled={!item.capabilities?.branchAlwaysOnChange?.enabled}
            onPress={() => toggle(item)}
            style={styles.card}
            testID={`always-on-circuit-${item.spaceId}`}
          />
        )}
      />
      {circuits.length > 0 && (
        <Footer margin={SIDE}>
          {isSaving ? (
            <Spinner size={28} color={PaletteTavelin.white100} style={styles.button} />
          ) : (
            <ButtonFlat
              text={i18n.t('common.buttons.saveCircuits')}
              color={PaletteTavelin.green100}
              customStyle={styles.button}
              onPress={save}
              testID="always-on-circuits-save-button"
            />
          )}
        </Footer>
      )}
    </View>
  );
}

/**
 * It sticks to the top while cards scroll beneath it, so it needs its opaque background. Defined
 * outside the screen, it stays the same component from render to render and isn't mounted anew.
 */
const ScreenHeader = () => (
  <View style={styles.header}>
    <Text align="center" style={styles.subtitle}>
      {i18n.t('screens.AlwaysOnCircuits.subtitle')}
    </Text>
  </View>
);

/** Each panel's name, where a home has several. */
function usePanelNames(): Map<string, string> | undefined {
  const hasSeveral = useAppSelector(isMultiPanelBuildingSelector);
  const panels = useAppSelector(({ multiPanels }) => multiPanels);
  // With a single panel there is no map, and the cards get no subtitle. A panel without a name
  // maps to an empty text.
  return hasSeveral ? new Map(panels.map(({ panelId, name }) => [panelId, name ?? ''])) : undefined;
}

/** A step of the onboarding has no screen to go back to: its back button leads into the app. */
function useOnboardingBackButton(fromOnboarding = false) {
  useEffect(() => {
    // On other routes the header is left as it is.
    if (fromOnboarding) updateHeader({ LeftComponent: EndOnboardingButton });
  }, [fromOnboarding]);
}

function EndOnboardingButton() {
  // A component of its own, because the header renders it and it needs a hook to get dispatch.
  const dispatch = useAppDispatch();
  return <NavigationBackButton onPress={() => navigateNextScreen([], dispatch)} />;
}

/**
 * Shared by the list's padding and the footer's margin, so that cards and button line up.
 */
const SIDE = 30;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  centred: { alignItems: 'center', justifyContent: 'center' },
  list: { paddingHorizontal: SIDE },
  header: { paddingTop: 10, paddingBottom: 20, backgroundColor: PaletteTavelin.black1000 },
  subtitle: { ...TextStyles.paragraph, color: PaletteTavelin.gray600 },
  card: { marginTop: 10 },
  button: { height: 56 },
});
