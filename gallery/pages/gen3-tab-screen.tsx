/*
 * Puts together a whole tab screen: a banner, the header, and a slider that holds an insights card
 * and the home message. Control passes through a ref from the header's button to the slider, and
 * the slider reports its active child back, which colours the button's icon. All of it sits under
 * fixed safe area insets.
 */
import { useRef, useState } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { AnimatedSlider, type AnimatedSliderRef } from '@/gen3/components/AnimatedSlider';
import { Banner } from '@/gen3/components/Banner';
import { BannerAwareScreenContainer } from '@/gen3/components/BannerAwareScreenContainer';
import { HomePageHeader } from '@/gen3/components/HomePageHeader';
import { HomeStateMessage } from '@/gen3/components/HomeStateMessage';
import { TabsGradientBg } from '@/gen3/components/TabsGradientBg';
import { TypeAlertIcon } from '@/gen3/components/TypeAlertIcon';
import { Box, Button, Icon, Text, Touchable } from '@/ui-kit';

/**
 * Given through the context, these replace the device's own insets for everything below the
 * provider; the top value of 47 is also the slider's hide margin.
 */
const insets = { top: 47, bottom: 34, left: 0, right: 0 };

/** The banners of this screen are opened from the developer menu. */
export default function TabScreenPage() {
  const slider = useRef<AnimatedSliderRef>(null);
  // Child 0 is the insights card and child 1 the home message. The slider isn't told this start
  // value, so it must match the child that the slider shows first, or the icon has the wrong
  // colour until the first change.
  const [panel, setPanel] = useState(1);
  const [presses, setPresses] = useState(0);
  return (
    <SafeAreaInsetsContext value={insets}>
      <Banner />
      <BannerAwareScreenContainer>
        <TabsGradientBg />
        <HomePageHeader
          testID="header"
          headerTitle="The old farmhouse on Maple Street"
          shouldShowArrowDownIcon
        >
          <Touchable
            accessibilityLabel="Insights"
            onPress={() => slider.current?.toggleChildVisibility()}
          >
            <Icon name="flashOn" size={24} color={panel === 0 ? 'mint.400' : 'neutral.350'} />
          </Touchable>
          <TypeAlertIcon variant="critical" />
        </HomePageHeader>
        <AnimatedSlider
          ref={slider}
          testID="slider"
          footerText="Hide insights"
          topHideMargin={insets.top}
          onActiveChildChange={setPanel}
        >
          <Box
            margin={22}
            padding={22}
            height={300}
            borderRadius={20}
            backgroundColor="neutral.900"
          >
            <Text color="primaryText">Your fridge ran all night.</Text>
          </Box>
          <Box>
            <HomeStateMessage
              energyUsageLevel="Low usage"
              energyUsageMessage="Your home is running on sunshine"
              energyUsageFlowMessage="Solar is charging your battery"
            />
            <Button
              variant="secondary"
              label={`${presses} pressed`}
              marginHorizontal={33}
              onPress={() => setPresses(presses + 1)}
            />
          </Box>
        </AnimatedSlider>
      </BannerAwareScreenContainer>
    </SafeAreaInsetsContext>
  );
}
