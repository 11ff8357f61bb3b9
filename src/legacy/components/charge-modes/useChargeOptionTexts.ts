/*
 * Collects what the store knows about one way of charging and turns it into a title, a subtitle
 * and its colour. Two brakes sit between the store and the card: the live solar sentence is
 * limited in how often it changes, and the finished texts are held in state while the padlock is
 * moving. `isSelected` passes both by and is always current.
 */
import isEqual from 'fast-deep-equal';
import { useEffect, useRef, useState } from 'react';
import { useFeatureFlagContext } from '@/core/featureFlags';
import { ChargeType, getWexoDriveOptionTitleAndSubtitle } from '@/store/chargeOptions';
import { DriveHardwareState } from '@/store/enums';
import { useAppSelector } from '@/store/hooks';
import {
  isMostUpstreamPanelOffGridSelector,
  lockUnlockAnimationStateSelector,
  wexoDriveChargingOptionFeedbackSelector,
  wexoDriveHardwareStateSelector,
  wexoDriveIsChargingSelector,
  wexoDriveSolarScheduleByIdSelector,
} from '@/store/selectors';
import { CoSFunnelGenericTypes } from '@/store/wexoDrive';
import { isLockResting } from '../charger-avatar/lockState';
import { PaletteTavelin } from '../theme';

export const LOCKED_COLOR = PaletteTavelin.yellow300;
export const UNLOCKED_COLOR = PaletteTavelin.gray600;

/** The solar share changes with every cloud, so its sentence stays long enough to be read. */
const SOLAR_SUBTITLE_INTERVAL = 5000;

/** The texts on the card of a way of charging. They don't change while the padlock moves. */
export function useChargeOptionTexts(chargeType: ChargeType, hardwareId?: string) {
  const key = { hardwareId };
  const sunshineEnabled = useFeatureFlagContext().DRIVE_ON_SUNSHINE_ENABLED;
  // Compares by content, so a new array with the same texts doesn't cause a render.
  const [title, liveSubtitle, isSelected] = useAppSelector(
    wexoDriveChargingOptionFeedbackSelector(key, chargeType, { sunshineEnabled }),
    isEqual,
  );
  const isCharging = useAppSelector(wexoDriveIsChargingSelector(key));
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);
  const hardwareState = useAppSelector(wexoDriveHardwareStateSelector(key));
  const padlock = useAppSelector(lockUnlockAnimationStateSelector(hardwareId));
  const solarTopUpHours = useAppSelector(wexoDriveSolarScheduleByIdSelector(key)).toHour;

  // Only here does the subtitle follow the sun. In all other cases it passes through without
  // delay.
  const followsSun = chargeType === ChargeType.BY_SOLAR && isSelected && isCharging && !isOffGrid;
  const subtitle = useRateLimited(liveSubtitle, followsSun);

  const isAtRest = isLockResting(padlock);
  const lockState = isAtRest ? padlock : hardwareState;
  // Checks two enums, because `lockState` comes from the padlock's animation when that rests and
  // from the hardware otherwise.
  const isLocked =
    lockState === CoSFunnelGenericTypes.LOCKED || lockState === DriveHardwareState.LOCK;
  const current = {
    ...getWexoDriveOptionTitleAndSubtitle({
      chargeType,
      isSelected,
      title,
      subtitle,
      lockState,
      solarTopUpHours,
    }),
    subtitleColor: isLocked ? LOCKED_COLOR : UNLOCKED_COLOR,
  };

  const [shown, setShown] = useState(current);
  // Setting state during the render makes React render again at once, before the old texts reach
  // the screen. The comparison is what ends this, since `current` is a new object each time. A
  // missing padlock state doesn't hold the texts back.
  if ((isAtRest || !padlock) && !isEqual(shown, current)) setShown(current);
  return { ...shown, isSelected };
}

/** While `isLimited`, the first text shows at once, and then the latest one after each interval. */
function useRateLimited(text: string, isLimited: boolean): string {
  const [held, setHeld] = useState<string>();
  const heldSince = useRef(0);
  // If a text is held since second 10, one that arrives at 12 waits 3 seconds. Another at 13
  // cancels that timer and waits 2, so the latest shows at 15. Without a limit the start is reset
  // to 0, so the next limited text shows immediately.
  useEffect(() => {
    const hold = () => {
      heldSince.current = isLimited ? Date.now() : 0;
      setHeld(isLimited ? text : undefined);
    };
    const wait = heldSince.current + SOLAR_SUBTITLE_INTERVAL - Date.now();
    if (!isLimited || wait <= 0) return hold();
    const timer = setTimeout(hold, wait);
    return () => clearTimeout(timer);
  }, [text, isLimited]);
  return isLimited ? (held ?? text) : text;
}
