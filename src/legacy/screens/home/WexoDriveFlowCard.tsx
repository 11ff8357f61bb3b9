import { useEffect, useRef, useState } from 'react';
import { FlowCard } from '@/legacy/components/cards/FlowCard';
import {
  WexoDriveAvatar,
  type WexoDriveAvatarHandle,
} from '@/legacy/components/charger-avatar/WexoDriveAvatar';
import { navigateToVehicleAccount } from '@/legacy/navigation/vehicleNavigation';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { useAppSelector } from '@/store/hooks';
import { availableWexoDrivesSelector, finishedFirstDataLoadSelector } from '@/store/selectors';
import { i18n } from '@/texts/legacy';

/** After a press the card returns to the first charger, once the charger's screen covers the card. */
const BACK_TO_FIRST_AFTER = 500;

/** The home's chargers. A press opens the one that is shown, or first asks for its vehicle. */
export function WexoDriveFlowCard() {
  const carousel = useRef<WexoDriveAvatarHandle>(null);
  const [shownId, setShownId] = useState<string>();
  const hasData = useAppSelector(finishedFirstDataLoadSelector);
  const chargers = useAppSelector(availableWexoDrivesSelector) ?? [];
  // Chargers may be added or removed meanwhile, so the shown one is found by its id, not its place.
  const index = Math.max(
    chargers.findIndex(({ hardwareId }) => hardwareId === shownId),
    0,
  );
  const charger = chargers[index];
  const isTouchable = hasData && charger !== undefined;

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const open = () => {
    const { hardwareId = '', spaceId = '', personalization } = charger ?? {};
    const place = { initialAvatarIndex: index };
    if (personalization) {
      NavigationService.navigate(Routes.DRIVE, { ...place, hardwareId, spaceId });
    } else {
      navigateToVehicleAccount({
        targetScreen: Routes.DRIVE,
        targetScreenParams: place,
        hardwareId,
      });
    }
    clearTimeout(timer.current);
    timer.current = setTimeout(() => {
      carousel.current?.setPaginationIndex(0);
      setShownId(undefined);
    }, BACK_TO_FIRST_AFTER);
  };

  return (
    <FlowCard
      hasArrowLink
      arrowLinkMessage={i18n.t('screens.WexoDrive2_3_X.Flow.wexoDriveCard.manageCharge')}
      containerStyle={{ paddingBottom: 0, minHeight: 245 }}
      isCardTouchable={isTouchable}
      isLinkTouchable={isTouchable}
      navigateTo={open}
    >
      <WexoDriveAvatar
        ref={carousel}
        avatarIndex={index}
        currentRoute={Routes.FLOW}
        onPressHandler={open}
        onEndSwipe={({ hardwareId }) => setShownId(hardwareId)}
        avatarDisabled={!isTouchable}
      />
    </FlowCard>
  );
}
