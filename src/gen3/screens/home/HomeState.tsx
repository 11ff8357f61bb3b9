/*
 * Builds up to three pieces of text, for the level of use, what is running and where power comes
 * from, and fades to a new set when one of them changes. Each piece starts as a translation key
 * worked out from live data. A connection loss takes the place of what is running.
 */
import { useWindowDimensions, View } from 'react-native';
import { HomeStateMessage } from '@/gen3/components/HomeStateMessage';
import {
  CONNECTION_LOSS_TEXTS,
  useAreFiguresLive,
  useLossToTell,
} from '@/gen3/state/useConnectionLoss';
import { useTranslation } from '@/texts/gen3';
import { CrossFade } from './CrossFade';
import { getHomeEnergyFlowState } from './state/flowRules';
import { useHomeStateData } from './state/homeStateData';
import {
  getEnergyUsageBreakerKeyData,
  getEnergyUsageFlowKey,
  getEnergyUsageLevelKey,
} from './state/homeStateKeys';
import { useSwitchOnBreakerCircuits } from './state/switchedOnCircuits';

const HOME_STATE_PADDING_TOP = 30;
const HOME_STATE_FADE_DURATION = 500;
/** On a phone that is shorter than this, the words have less room around them. */
const SHORT_PHONE = 700;
const SHORT_HEIGHT = 120;
const SHORT_PADDING = 12;

/** How much the home uses, what is running and where the power comes from, in words. */
export function HomeState() {
  const { t } = useTranslation();
  // A height of exactly 700 still counts as tall.
  const isShort = useWindowDimensions().height < SHORT_PHONE;
  const levelKey = useHomeStateData(getEnergyUsageLevelKey);
  const flowKey = useHomeStateData((data) => getEnergyUsageFlowKey(getHomeEnergyFlowState(data)));
  const isLive = useAreFiguresLive();
  const loss = useLossToTell();
  // The defaults keep the translation's arguments defined when the key data names no appliance.
  const {
    energyUsageKey,
    applianceName = '',
    otherApplianceCount = 0,
  } = getEnergyUsageBreakerKeyData(useSwitchOnBreakerCircuits());
  const inUse =
    energyUsageKey &&
    t(energyUsageKey, { applianceName, otherApplianceCount, count: otherApplianceCount });
  // A loss comes first. With no loss to tell but figures that are not live, the line is left out,
  // so that old appliances are not shown as running.
  const message = loss ? t(CONNECTION_LOSS_TEXTS[loss]) : isLive ? inUse : undefined;

  // The identity holds the translated message, not its key, so a change of appliance name or count
  // also starts a fade.
  return (
    <View
      testID="home-state"
      style={isShort ? { paddingVertical: SHORT_PADDING } : { paddingTop: HOME_STATE_PADDING_TOP }}
    >
      <CrossFade identity={[levelKey, message, flowKey].join()} duration={HOME_STATE_FADE_DURATION}>
        <HomeStateMessage
          minHeight={isShort ? SHORT_HEIGHT : undefined}
          energyUsageLevel={levelKey && t(levelKey)}
          energyUsageMessage={message}
          energyUsageFlowMessage={flowKey && t(flowKey)}
        />
      </CrossFade>
    </View>
  );
}
