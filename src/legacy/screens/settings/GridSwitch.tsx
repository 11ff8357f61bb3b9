/*
 * Shows one button that takes the home off the grid or back on, for the most upstream panel.
 * Panel, building and drive come from the store, and a press hands them to
 * `connectOrDisconnectGrid`. The component keeps no copy of the panel's state, so the button's
 * text changes when the store does. Any state other than `ON_GRID` offers to connect.
 */
import { StyleSheet, View } from 'react-native';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { connectOrDisconnectGrid } from '@/legacy/components/gridConnection';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useBusyAction } from '@/shell/hooks';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { MultiPanelData } from '@/store/multiPanels';
import { PanelState } from '@/store/onboarding';
import {
  buildingHasWexoDriveSelector,
  buildingIdSelector,
  capturedErrorOnFirstDataLoadSelector,
  mostUpstreamPanelSelector,
} from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { SectionHeading } from './SectionHeading';

const translate = buildTranslate('screens.Settings');

/** Takes the home off the grid and back, where the panel allows it. */
export function GridSwitch() {
  const dispatch = useAppDispatch();
  const hasLoadError = useAppSelector(capturedErrorOnFirstDataLoadSelector);
  const panel = useAppSelector(mostUpstreamPanelSelector);
  const buildingId = useAppSelector(buildingIdSelector);
  const hasWexoDrive = useAppSelector(buildingHasWexoDriveSelector);
  // The panel comes in with the press, after the check below has proved that it exists.
  // `panelState` is its state at that time, not the one wanted.
  const [toggle] = useBusyAction(async ({ panelId, state: panelState }: MultiPanelData) => {
    await connectOrDisconnectGrid(dispatch, {
      variables: { panelId, buildingId, panelState, hasWexoDrive },
    });
  });
  // Must stay below the hooks, which have to run in the same order on each render. A missing panel
  // or capability hides the button, just as a disabled one does.
  if (hasLoadError || !panel?.capabilities?.manualGridTransition?.enabled) return null;
  return (
    <View>
      <SectionHeading text={translate('testing')} />
      <ButtonFlat
        text={translate(
          panel.state === PanelState.ON_GRID ? 'disconnectFromGrid' : 'connectToGrid',
        )}
        color={PaletteTavelin.purple100}
        onPress={() => toggle(panel)}
        customStyle={styles.button}
        textStyle={styles.text}
        testID="grid-connection-button"
      />
    </View>
  );
}

const styles = StyleSheet.create({ button: { height: 56 }, text: TextStyles.labelLarge });
