/*
 * Connects the list of chargers in the store to the swiper and draws an item for each. The current
 * route decides the look: on Routes.FLOW there is a title with the dots at the right, elsewhere no
 * title and centred dots. Presses and finished swipes go straight to the caller's handlers.
 */
import type { Ref } from 'react';
import { type RouteName, Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import { availableWexoDrivesSelector } from '@/store/selectors';
import type { WexoDriveData } from '@/store/wexoDrive';
import { i18n } from '@/texts/legacy';
import { WexoDriveAvatarItem } from './WexoDriveAvatarItem';
import {
  PaginationIndicatorPosition,
  type SwiperHandle,
  WexoDriveAvatarSwiper,
} from './WexoDriveAvatarSwiper';

export interface WexoDriveAvatarHandle {
  /** Moves to a page without animation. */
  setPaginationIndex: (index: number) => void;
}

interface WexoDriveAvatarProps {
  ref?: Ref<WexoDriveAvatarHandle>;
  /** The page to show first. */
  avatarIndex?: number;
  /**
   * Called when a swipe rests on another charger, not after setPaginationIndex.
   */
  onEndSwipe?: (item: WexoDriveData, index: number) => void;
  onPressHandler?: (item: WexoDriveData, index: number) => void;
  /** The screen that shows the chargers. On the home screen they look different. */
  currentRoute?: RouteName;
  avatarDisabled?: boolean;
}

/**
 * A single constant, so that the list keeps its identity between renders while the store has none.
 */
const noChargers: WexoDriveData[] = [];

/** Every charger of the home, one to a page. */
export function WexoDriveAvatar({
  ref,
  avatarIndex,
  onEndSwipe,
  onPressHandler,
  currentRoute,
  avatarDisabled,
}: WexoDriveAvatarProps) {
  const chargers = useAppSelector(availableWexoDrivesSelector) ?? noChargers;
  // Without a currentRoute, the look is that of the charger's own screen.
  const isFlowAvatar = currentRoute === Routes.FLOW;
  // The swiper's handle also takes an animated flag. The narrower handle type hides it, and its
  // default of false gives the jump without animation.
  return (
    <WexoDriveAvatarSwiper
      ref={ref as Ref<SwiperHandle>}
      items={chargers}
      keyExtractor={({ hardwareId }) => hardwareId}
      renderItem={({ hardwareId }, itemWidth) => (
        <WexoDriveAvatarItem
          hardwareId={hardwareId}
          isFlowAvatar={isFlowAvatar}
          itemWidth={itemWidth}
          containerExtraStyles={{ marginBottom: isFlowAvatar ? 20 : 40 }}
        />
      )}
      onPress={onPressHandler}
      onEndSwipe={onEndSwipe}
      initialIndex={avatarIndex}
      avatarDisabled={avatarDisabled}
      title={isFlowAvatar ? i18n.t('screens.WexoDrive2_3_X.Flow.wexoDriveCard.wexoDrive') : ''}
      paginationIndicatorPosition={
        isFlowAvatar ? PaginationIndicatorPosition.RIGHT : PaginationIndicatorPosition.CENTER
      }
    />
  );
}
