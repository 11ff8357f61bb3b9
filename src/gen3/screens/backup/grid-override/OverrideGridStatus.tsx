/*
 * Shows the grid state that the panel assumes and offers a button that sets the opposite one. The
 * state comes from the site's islanding mode in the trait data and ends up as isOutageState, which
 * can be true, false or undefined. While it is undefined the screen shows the offline notice and
 * no button, so no command can start from a guess. Once it is known, it picks the texts and goes
 * down to OverrideButton, which has the command built from it and sends it.
 */
import { emptyCallback } from '@/core/utilities';
import { PanelOffline } from '@/gen3/components/PanelOffline';
import { useAppState } from '@/gen3/state/appState';
import { currentSiteIdSelector } from '@/gen3/state/selectors';
import { siteInstanceSelector, siteIslandModeSelector } from '@/gen3/state/traits/siteSelectors';
import { useTraitData } from '@/gen3/state/traits/useTraitData';
import { useConnectionLoss } from '@/gen3/state/useConnectionLoss';
import { GridIslandingMode } from '@/messages/io/wexo/traits/common/electrical/electrical';
import { useBusyAction } from '@/shell/hooks/busyAction';
import { useTranslation } from '@/texts/gen3';
import { useSiteTraitCommandRequest } from '@/trait-client/gen3/queries/traitMutations';
import { Box, Button, Text } from '@/ui-kit';
import { FooterScreen } from '../FooterScreen';
import { OverrideGridStatusHeader } from './OverrideGridStatusHeader';
import {
  getOverrideGridIslandingModeRequestArgs,
  type OverrideRequestArgs,
} from './overrideCommand';

/**
 * Has the same three names as OUTAGE_STATE_STRING_KEYS, so the render can read either set without
 * branching. The button label names the state to switch to, not the present one.
 */
const NORMAL_STATE_STRING_KEYS = {
  powerInfo: 'backup.overrideGridStatus.outageInfo',
  overrideWarning: 'backup.overrideGridStatus.overridingNormalInfo',
  buttonLabel: 'backup.overrideGridStatus.switchToOutage',
} as const;

const OUTAGE_STATE_STRING_KEYS = {
  powerInfo: 'backup.overrideGridStatus.restorePowerInfo',
  overrideWarning: 'backup.overrideGridStatus.overridingOutageInfo',
  buttonLabel: 'backup.overrideGridStatus.switchToNormal',
} as const;

/** Sets the grid's state by hand while the panel has lost the battery, which normally reports it. */
export function OverrideGridStatus() {
  const { t } = useTranslation();
  const siteId = useAppState(currentSiteIdSelector);
  const gridIslandMode = useTraitData(siteIslandModeSelector(siteId));
  // Without a connection, the state last reported may have changed or been overridden since.
  const isKnown = !useConnectionLoss() && gridIslandMode !== undefined;
  // Any reported mode other than ON_GRID counts as an outage. Undefined is kept apart from false,
  // so that an unknown state isn't shown as a normal grid.
  const isOutageState = isKnown ? gridIslandMode !== GridIslandingMode.ON_GRID : undefined;

  // Comparing with undefined matters here, because false is a valid answer. Past this return the
  // value is a plain boolean, as OverrideButton requires.
  if (isOutageState === undefined) {
    return (
      <FooterScreen testID="override-grid-status">
        <OverrideGridStatusHeader />
        <PanelOffline />
      </FooterScreen>
    );
  }

  // In an outage, for example, the button reads the switchToNormal text and the caution is
  // overridingOutageInfo.
  const currentStateStrings = isOutageState ? OUTAGE_STATE_STRING_KEYS : NORMAL_STATE_STRING_KEYS;
  return (
    <FooterScreen
      testID="override-grid-status"
      caution={t(currentStateStrings.overrideWarning)}
      footer={
        <OverrideButton isOutageState={isOutageState} label={t(currentStateStrings.buttonLabel)} />
      }
    >
      <OverrideGridStatusHeader isOutageState={isOutageState} />
      <Box paddingHorizontal={22} paddingTop={22} gap={20}>
        <Text variant="primaryContentText" color="secondaryText">
          {t('backup.overrideGridStatus.gridStatusInfo')}
        </Text>
        <Text variant="primaryContentText" color="secondaryText">
          {t(currentStateStrings.powerInfo)}
        </Text>
      </Box>
    </FooterScreen>
  );
}

/**
 * Being a component of its own, it runs its command hooks only while the grid's state is known.
 */
function OverrideButton({ isOutageState, label }: { isOutageState: boolean; label: string }) {
  const siteId = useAppState(currentSiteIdSelector);
  const siteTraitInstance = useTraitData(siteInstanceSelector(siteId));
  const { mutateAsync: sendCommand } = useSiteTraitCommandRequest();
  // A rejected command ends in the catch, so the promise handed to useBusyAction fulfils either
  // way. isPending then drives the button's loading look.
  const [override, isPending] = useBusyAction((args: OverrideRequestArgs) =>
    sendCommand(args).catch(emptyCallback),
  );

  const onPress = () => {
    const instanceId = siteTraitInstance?.traitInstanceId;
    const args = getOverrideGridIslandingModeRequestArgs(siteId, instanceId, isOutageState);
    // The arguments are undefined while the site id or the trait instance id is missing, and then
    // a press sends nothing.
    if (args) override(args);
  };

  return (
    <Button
      testID="override-grid-status-button"
      variant="primary"
      label={label}
      loading={isPending}
      onPress={onPress}
    />
  );
}
