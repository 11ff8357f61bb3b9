/*
 * Turns one active fault into an alert card: its kind picks the icon, the texts, the drawing and
 * the button, and its severity is passed through. The hook builds the card's props and the
 * component spreads them onto the card. A heading common to both kinds is built first, and each
 * case adds its own content.
 */
import { DateTime } from 'luxon';
import { ResetButtonPicture } from '@/gen3/components/pictures/ControlModulePicture';
import type { FaultSeverity, PrioritizedFault } from '@/gen3/state/traits/faultSelectors';
import { parseUtcTimeIntoMs } from '@/gen3/state/traits/traitInfo';
import { useTranslation } from '@/texts/gen3';
import {
  AlertCard,
  AlertCardContentItemsVariants,
  type AlertCardProps,
  type IconName,
} from '@/ui-kit';
import { openSupportChat } from '../openSupportChat';

const { TEXT, DRAWING } = AlertCardContentItemsVariants;

/** What a card has room for on the narrowest phone. */
const PICTURE_WIDTH = 236;

/**
 * Taken from the selector's type, so a kind added there must get an icon in the record below
 * before this compiles.
 */
type FaultKind = PrioritizedFault['oneofKind'];
type FaultTime = PrioritizedFault['metadata']['faultStartOrEndTimestampMs'];
type Props = {
  variant: FaultKind;
  severity: FaultSeverity;
  /**
   * May be missing; the card's time label is then an empty string.
   */
  date: FaultTime;
  /** Given if the home has several panels. */
  panelName?: string;
};

const ICON_NAME_BY_FAULT_TYPE: Record<FaultKind, IconName> = {
  mainsModulePowerSupplyFault: 'warning',
  unconfiguredLoad: 'settingsInfo',
};

/** 09:05 PM, by the phone's own clock and not the home's. */
export const parseTimeMSToHoursMinutesFormat = (time: FaultTime): string =>
  time
    ? DateTime.fromMillis(parseUtcTimeIntoMs(time), { zone: 'system', locale: 'en-US' }).toFormat(
        'hh:mm a',
      )
    : '';

function useGetAlertCardContent({ variant, severity, date, panelName }: Props): AlertCardProps {
  const { t } = useTranslation();
  const title = t(`settings:systemAlerts.${variant}.title`);
  // With a panel name the title becomes, say, 'Barn: Empty lugs are drawing power'; an undefined
  // or empty name leaves out the prefix and the colon.
  const heading = {
    severity,
    iconName: ICON_NAME_BY_FAULT_TYPE[variant],
    timeLabel: parseTimeMSToHoursMinutesFormat(date),
    title: panelName ? `${panelName}: ${title}` : title,
  };
  // There is no default: each case returns, so under strict null checks a kind without a case is a
  // compile error.
  switch (variant) {
    case 'mainsModulePowerSupplyFault':
      return {
        ...heading,
        content: [
          { variant: TEXT, text: t('settings:systemAlerts.mainsModulePowerSupplyFault.action') },
          { variant: DRAWING, drawing: <ResetButtonPicture width={PICTURE_WIDTH} /> },
          { variant: TEXT, text: t('settings:systemAlerts.common.contactSupport') },
        ],
        actionLabel: t('settings:systemAlerts.actionLabels.supportChat'),
        onPress: openSupportChat,
      };
    case 'unconfiguredLoad':
      return {
        ...heading,
        content: [{ variant: TEXT, text: t('settings:systemAlerts.common.contactInstaller') }],
      };
  }
}

export function AlertCardListItem(fault: Props) {
  return <AlertCard testID="system-alert-card" {...useGetAlertCardContent(fault)} />;
}
