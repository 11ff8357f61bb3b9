/*
 * Shows cards with the serial numbers, versions and time zones of the home's panels, followed by
 * those of its chargers. Opening the screen requests the panels' information, and a spinner stands
 * in until that request ends. The cards then read their values from the store, so the request's
 * answer isn't passed along here. A home with several panels gets a group of cards with an
 * editable name for each, any other home a single group.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getMultiPanelInfo } from '@/legacy/api/operations/getMultiPanelInfo';
import {
  InformationCard,
  InformationCardGroup,
} from '@/legacy/components/settings/InformationCard';
import { PaletteTavelin } from '@/legacy/components/theme';
import { useStatusBarStyle } from '@/shell/hooks';
import { Spinner } from '@/shell/Spinner';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  buildingHasWexoDriveSelector,
  isMultiPanelBuildingSelector,
  mostUpstreamPanelSelector,
  multiPanelsSelector,
  wexoDriveSerialNumbersSelector,
  wexoDriveSoftwareVersionSelector,
} from '@/store/selectors';
import { page } from '../styles';
import {
  aboutSystemString,
  copyCard,
  getMultiPanelsGroupData,
  getSinglePanelGroupData,
} from './cards';
import { PanelName } from './PanelName';

/** The serial numbers and software versions of the home's panels and chargers. */
export function AboutSystem() {
  const { bottom } = useSafeAreaInsets();
  const isMultiPanel = useAppSelector(isMultiPanelBuildingSelector);
  const isLoading = usePanelInformation();
  // Called above the return for the spinner, so the style applies during loading as well.
  useStatusBarStyle('light-content');

  if (isLoading) {
    return <Spinner size={48} color={PaletteTavelin.white100} style={page.screen} />;
  }
  // The scroll view gives way to the keyboard while a panel's name is edited. With "handled", a
  // press on a button works at the first tap instead of just closing the keyboard.
  return (
    <KeyboardAwareScrollView
      bottomOffset={20}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={page.screen}
      contentContainerStyle={[page.column, styles.groups, { paddingBottom: bottom + 32 }]}
    >
      {isMultiPanel ? <Panels /> : <OnlyPanel />}
      <Chargers />
    </KeyboardAwareScrollView>
  );
}

/** Whether the panels' information is still loading. After a failure the screen shows the stored values. */
function usePanelInformation(): boolean {
  const dispatch = useAppDispatch();
  // Starts as true so that the first render, which comes before the effect, already shows the
  // spinner.
  const [isLoading, setLoading] = useState(true);
  useEffect(() => {
    // Nothing but onEnd clears the flag, so the way out of the spinner depends on it after a
    // failure too.
    dispatch(getMultiPanelInfo({ onEnd: () => setLoading(false) }));
  }, [dispatch]);
  return isLoading;
}

function OnlyPanel() {
  // There may be no panel in the store. The cards then get undefined values and are still drawn.
  const panel = useAppSelector(mostUpstreamPanelSelector);
  const cards = getSinglePanelGroupData(
    panel?.serialNumber,
    panel?.firmwareVersion,
    panel?.timezone,
  );
  return <InformationCardGroup cards={cards} />;
}

function Panels() {
  const panels = useAppSelector(multiPanelsSelector);
  // One flag for all the panels: while one name is being edited, the edit buttons of the others
  // are disabled too.
  const [isEditingName, setEditingName] = useState(false);
  // The index counts from 0 and ties the test IDs of a panel together, as in panel-name-0 and
  // panel-serial-number-0.
  return panels.map(({ panelId, serialNumber, firmwareVersion, timezone }, index) => (
    <View key={panelId} style={styles.panel}>
      <PanelName
        panelId={panelId}
        isEditingName={isEditingName}
        setEditingName={setEditingName}
        testID={`panel-name-${index}`}
      />
      <InformationCardGroup
        cards={getMultiPanelsGroupData(serialNumber, firmwareVersion, index, timezone)}
      />
    </View>
  ));
}

function Chargers() {
  const hasCharger = useAppSelector(buildingHasWexoDriveSelector);
  const serialNumbers = useAppSelector(wexoDriveSerialNumbersSelector);
  const version = useAppSelector(wexoDriveSoftwareVersionSelector);
  // Missing serial numbers hide the version card as well. An empty list passes this check and
  // leaves the group without cards.
  if (!hasCharger || !serialNumbers) return null;
  // Each charger has its own serial number card, but one version card serves them all: three
  // chargers make four cards.
  return (
    <>
      <InformationCardGroup
        groupTitle={aboutSystemString('driveSerialNumber')}
        cards={serialNumbers.map((serialNumber, index) => ({
          ...copyCard(serialNumber, `charger-serial-number-${index}`),
          containerStyle: styles.charger,
        }))}
        containerStyle={styles.chargers}
      />
      <InformationCard
        {...copyCard(version, 'charger-version')}
        title={aboutSystemString('driveSoftwareVersion')}
      />
    </>
  );
}

const styles = StyleSheet.create({
  // The cards bring their own distances.
  groups: { rowGap: 0 },
  panel: { marginBottom: 32 },
  chargers: { marginBottom: 16 },
  charger: { marginBottom: 8 },
});
