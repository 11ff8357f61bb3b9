/*
 * Shows a note under the carousel that fits the bucket in view, and animates its own height to
 * suit. The inner box is measured on layout, and the measured height drives the outer box, which
 * clips whatever doesn't fit yet.
 */
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { navigateTo } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { AnimatedBox, Box, Text, TextLink, TextType } from '@/ui-kit';
import { BUCKETS } from './bucketsData';

/** Why some breakers of the bucket in view can't be moved. */
export function BatteryBucketDescription({ activeBucket }: { activeBucket: number }) {
  const { t } = useTranslation();
  // The partly available bucket has no note, so the inner box shrinks to its padding, 22 + 22 =
  // 44.
  const bucket = BUCKETS[activeBucket];
  // Starts at 0, so the note unfolds after the first layout. The inner box is positioned
  // absolutely, which keeps its measured height independent of the height being animated.
  const height = useSharedValue(0);
  const growing = useAnimatedStyle(() => ({ height: height.get() }));

  return (
    <AnimatedBox testID="battery-bucket-description" overflow="hidden" style={growing}>
      <Box
        position="absolute"
        left={0}
        right={0}
        padding={22}
        onLayout={({ nativeEvent }) => height.set(withTiming(nativeEvent.layout.height))}
      >
        {bucket === 'available' && (
          <TextLink
            textParamList={[
              {
                text: t('batteryPriorities.bucketsDescription.available.message'),
                textType: TextType.Text,
              },
              {
                text: t('batteryPriorities.bucketsDescription.available.cta'),
                textType: TextType.LinkText,
                onPress: navigateTo('Settings', { screen: 'CriticalBreakers' }),
              },
            ]}
          />
        )}
        {bucket === 'unavailable' && (
          <Text variant="primaryContentText" color="secondaryText">
            {t('batteryPriorities.bucketsDescription.unavailable')}
          </Text>
        )}
      </Box>
    </AnimatedBox>
  );
}
