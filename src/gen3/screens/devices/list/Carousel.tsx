/*
 * Shows the devices as pages to swipe through, with the title of the nearest page above them.
 * `scrollX` is shared by the pager, the title and the pages, so fading and shrinking follow the
 * finger without a render for each step. React state holds what changes less often: the page
 * width, the nearest page and whether the pager is moving.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { interpolate, useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { useTranslation } from '@/texts/gen3';
import { AnimatedBox, Pager, type PagerHandle } from '@/ui-kit';
import { CarouselItem } from './CarouselItem';
import { CarouselTitle } from './CarouselTitle';
import type { CarouselItemData, CarouselItemType } from './carouselItems';

interface Props {
  data: CarouselItemData[];
  /** The first page of this kind is shown. */
  deviceType?: CarouselItemType;
}

export function Carousel({ data, deviceType }: Props) {
  const { t } = useTranslation();
  const window = useWindowDimensions();
  // The window's width serves until the first layout reports the real one.
  const [width, setWidth] = useState(window.width);
  // -1 if no page is of this kind. The carousel then starts at page 0, and `preselect` leaves the
  // page alone.
  const target = data.findIndex(({ itemType }) => itemType === deviceType);
  const [nearestIndex, setNearestIndex] = useState(Math.max(target, 0));
  const [scrolling, setScrolling] = useState(false);
  // Starts where the first page lies, for example at 780 for page 2 and a width of 390, so that
  // its title isn't faded at first.
  const scrollX = useSharedValue(nearestIndex * width);
  const pager = useRef<PagerHandle>(null);

  // As an effect event it reads the latest `target` without making the effect run whenever that
  // changes.
  const preselect = useEffectEvent(() => {
    if (target < 0) return;
    setNearestIndex(target);
    pager.current?.goToPage(target);
  });
  // The keys change only with the devices, not with their pictures: a new picture mustn't take the
  // user to another page.
  const pages = data.map(({ key }) => key).join();
  // biome-ignore lint/correctness/useExhaustiveDependencies: these are the occasions, not inputs.
  useEffect(() => preselect(), [deviceType, pages]);

  // Devices can disappear: with `nearestIndex` 3 and two pages left this gives 1. An empty list
  // gives -1, so there is no item and no title.
  const activeIndex = Math.min(nearestIndex, data.length - 1);
  const activeItem = data[activeIndex];
  // Halfway to a neighbour the opacity is 0.6 from either side, so a title that changes there
  // doesn't jump in brightness.
  const fading = useAnimatedStyle(() => ({
    opacity: interpolate(scrollX.get() / width - activeIndex, [-1, 0, 1], [0.2, 1, 0.2], 'clamp'),
  }));

  return (
    <>
      <AnimatedBox
        paddingTop={24}
        paddingBottom={4}
        paddingHorizontal={28}
        minHeight={72}
        style={fading}
      >
        {activeItem && (
          <CarouselTitle
            itemType={activeItem.itemType}
            title={activeItem.title}
            resourceId={activeItem.resourceId}
          />
        )}
      </AnimatedBox>
      <Pager
        ref={pager}
        name={t('devices:carousel.name')}
        testID="device-carousel"
        initialPage={activeIndex}
        scrollX={scrollX}
        onMoveStart={() => setScrolling(true)}
        onPageChange={setNearestIndex}
        onRest={(page) => {
          // Set again at rest, so that the button, hidden while scrolling, returns on the page
          // where the pager stopped.
          setNearestIndex(page);
          setScrolling(false);
        }}
        // A hidden tab has no width.
        onLayout={({ nativeEvent: { layout } }) => layout.width && setWidth(layout.width)}
        style={styles.pager}
      >
        {data.map((item, index) => (
          <CarouselItem
            key={item.key}
            item={item}
            index={index}
            width={width}
            scrollX={scrollX}
            scrolling={scrolling}
            isActiveItem={index === activeIndex}
          />
        ))}
      </Pager>
    </>
  );
}

const styles = StyleSheet.create({ pager: { flex: 1 } });
