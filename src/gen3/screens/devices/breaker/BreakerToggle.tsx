import { useTranslation } from '@/texts/gen3';
import { Box, PressShield, Toggle } from '@/ui-kit';
import type { BreakerTabDetails } from './breakerTabDetails';
import { useBreakerSwitch } from './useBreakerSwitch';

type Props = { panelResourceId: string; breaker: BreakerTabDetails; isLive: boolean };

export function BreakerToggle({ panelResourceId, breaker, isLive }: Props) {
  const { t } = useTranslation();
  const { isOn, handleOnOffToggleChanged } = useBreakerSwitch(panelResourceId, breaker);
  const onText = t('devices:breakerToggle.on');
  const offText = t('devices:breakerToggle.off');
  // Without a connection the toggle might say "Off" of a circuit that is live. Only the toggle is
  // hidden: a sheet that asks for confirmation stays open.
  if (!isLive) return null;
  return (
    <Box>
      <Toggle
        testID="breaker-toggle"
        variant="homeowner"
        accessibilityLabel={t('devices:breakerToggle.name', {
          names: breaker.circuitDataList.map(({ name }) => name).join(', '),
          position: isOn ? onText : offText,
        })}
        onText={onText}
        offText={offText}
        isOn={isOn}
        onToggle={(asksForOn) => {
          handleOnOffToggleChanged(asksForOn);
          // The thumb follows `isOn` alone, or an ignored press would leave it on the wrong side.
          return false;
        }}
      />
      <PressShield state={`${isOn} ${breaker.switchState}`} />
    </Box>
  );
}
