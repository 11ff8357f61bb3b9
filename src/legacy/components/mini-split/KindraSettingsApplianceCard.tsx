/*
 * Draws a circuit's card and, for a mini-split, a line with its connection state. Feature flag,
 * store and props go into getCardSwitches, which decides whether the card can be pressed and
 * whether the line is shown. The same connection data goes into getMiniSplitStateData, which
 * supplies the line's look and the action of a press. That action can store the selected
 * mini-split in the shared context or open the sign-in page, which is mounted beside the card.
 */
import { type ReactNode, use } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { LDFlags } from '@/core/featureFlags';
import { CustomIcon } from '@/legacy/components/CustomIcon';
import { useEmbeddedBrowser } from '@/legacy/components/EmbeddedBrowser';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { useBusyAction, useLaunchDarklyFlags } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import type { ApiConnectionState } from '@/store/miniSplits';
import {
  atLeastOneVelmarUnitConfiguredSelector,
  isInPanelSpaceSelector,
  isTheOnlyMiniSplitConfiguredSelector,
  panelIdThatOwnsSpaceSelector,
} from '@/store/selectors';
import { LoadingIndicator } from '@/ui-kit/primitives/LoadingIndicator';
import { KumoCloudBrowser } from './KumoCloudBrowser';
import { getMiniSplitStateData, type MiniSplitStateData } from './miniSplitStateData';
import { getCardSwitches, type MiniSplitStates } from './miniSplitStates';
import { SelectedMiniSplitInfoContext } from './selectedMiniSplit';

interface KindraSettingsApplianceCardProps {
  /**
   * Called as a plain function and not rendered as a component, so hooks inside it would run as
   * hooks of this card.
   */
  Icon: () => ReactNode;
  title: string;
  testID?: string;
  applianceId: string;
  spaceId: string;
  miniSplitState?: MiniSplitStates;
  velmarUnitAPIConnectionState?: ApiConnectionState;
  height?: number;
}

/**
 * A circuit in the priority list. A mini-split's card also shows its connection, and a press on it
 * leads to the next step.
 */
export function KindraSettingsApplianceCard({
  Icon,
  title,
  testID,
  applianceId,
  spaceId,
  miniSplitState,
  velmarUnitAPIConnectionState: apiConnectionState,
  height = 72,
}: KindraSettingsApplianceCardProps) {
  const { ENABLE_VELMAR_UI } = useLaunchDarklyFlags([LDFlags.ENABLE_VELMAR_UI]);
  // The selectors below depend on this panel, so it has to be read first.
  const panelId = useAppSelector(panelIdThatOwnsSpaceSelector(spaceId));
  const isInPanel = useAppSelector(isInPanelSpaceSelector(spaceId));
  const panelHasUnit = useAppSelector(atLeastOneVelmarUnitConfiguredSelector(panelId));
  const holdsTheOnlyUnit = useAppSelector(isTheOnlyMiniSplitConfiguredSelector(panelId, spaceId));
  const { setSelectedMiniSplitInfo } = use(SelectedMiniSplitInfoContext);
  // KumoCloudBrowser fills this ref with a handle whose openBrowser starts to wait for the
  // sign-in's answer before it shows the page.
  const [browser, { openBrowser }] = useEmbeddedBrowser();

  // The mini-split features are offered only if the flag is on and the space belongs to a panel.
  // The other values refine that choice.
  const { enableTouchable, enableVelmarUI } = getCardSwitches({
    isOffered: ENABLE_VELMAR_UI && isInPanel,
    miniSplitState,
    apiConnectionState,
    panelHasUnit,
    holdsTheOnlyUnit,
  });
  // Computed for each card, even if the switches hide the line or disable the press.
  const stateData = getMiniSplitStateData(
    { spaceId, applianceId, setSelectedMiniSplitInfo, apiConnectionState, openBrowser },
    miniSplitState,
  );
  // The callback's result is returned, so that useBusyAction receives the promise of an
  // asynchronous one. A state without a callback makes the press do nothing.
  const [press, isBusy] = useBusyAction(() => stateData.onPressCallback?.());

  // The browser is a sibling of the touchable and not its child, so touches on the page aren't
  // presses on the card, and a disabled card doesn't affect it.
  return (
    <>
      <TouchableOpacity
        role={enableTouchable ? 'button' : undefined}
        disabled={!enableTouchable}
        activeOpacity={0.7}
        onPress={press}
        style={[styles.card, { height }]}
        testID={testID}
      >
        <View style={styles.icon}>{Icon()}</View>
        <View style={styles.texts}>
          <Text numberOfLines={1} adjustsFontSizeToFit={false} style={styles.title}>
            {title}
          </Text>
          {enableVelmarUI && <StateLine {...stateData} isBusy={isBusy} />}
        </View>
      </TouchableOpacity>
      <KumoCloudBrowser ref={browser} />
    </>
  );
}

/**
 * While the press is being handled, a spinner takes the icon's place. Both stand in a box of the
 * same fixed size, so the text doesn't move. A state without an icon has no such box, and so shows
 * no spinner either.
 */
function StateLine({ icon, text, textStyle, isBusy }: MiniSplitStateData & { isBusy: boolean }) {
  return (
    <View style={[styles.state, { columnGap: icon?.gap }]} testID="velmar-UI-container">
      {icon && (
        <View style={styles.stateIcon}>
          {isBusy ? (
            <LoadingIndicator size={16} thickness={2} />
          ) : (
            <CustomIcon iconKey={icon.iconKey} color={textStyle.color} size={16} height={20} />
          )}
        </View>
      )}
      <Text numberOfLines={1} style={[styles.stateText, textStyle]}>
        {text}
      </Text>
    </View>
  );
}

/**
 * The height is missing from the card's style because it comes from the height prop, 72 by
 * default. The texts take the width beside the icon's 64, which lets long titles and states be cut
 * off at one line.
 */
const styles = StyleSheet.create({
  card: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 12,
    backgroundColor: PaletteTavelin.black500,
    boxShadow: `inset 0 1px 0 ${PaletteTavelin.black200}`,
  },
  icon: { width: 64, alignItems: 'center' },
  texts: { flex: 1, paddingRight: 16, rowGap: 2 },
  title: { ...TextStyles.labelLarge, color: PaletteTavelin.white100 },
  state: { flexDirection: 'row', alignItems: 'center' },
  stateIcon: { width: 16, height: 20 },
  stateText: { ...TextStyles.label, flexShrink: 1 },
});
