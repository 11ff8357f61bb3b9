import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { BannerAwareScreenContainer } from '@/gen3/components/BannerAwareScreenContainer';
import { TabsGradientBg } from '@/gen3/components/TabsGradientBg';
import type { BottomTabParamList } from '@/gen3/navigation/routes';
import { useRouteParams } from '@/shell/hooks/focus';
import { Carousel } from './Carousel';
import { useCarouselData } from './useCarouselData';

/** The Hardware tab: a page for each device (one for all solar), then one for each missing kind. */
export function DeviceList() {
  const targetDeviceType = useTargetDeviceType();
  const data = useCarouselData();
  return (
    <BannerAwareScreenContainer testID="device-list" paddingBottom={0} marginBottom={0}>
      <TabsGradientBg />
      <Carousel data={data} deviceType={targetDeviceType} />
    </BannerAwareScreenContainer>
  );
}

/** The device to show first. Cleared when the tab is left, so that the same device can be asked for again. */
function useTargetDeviceType() {
  const navigation = useNavigation<NavigationProp<BottomTabParamList, 'HardwareTab'>>();
  useEffect(
    () =>
      navigation.addListener('blur', () => navigation.setParams({ targetDeviceType: undefined })),
    [navigation],
  );
  return useRouteParams('HardwareTab').targetDeviceType;
}
