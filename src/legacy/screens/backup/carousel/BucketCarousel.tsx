import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { i18n } from '@/texts/legacy';
import { LoadingIndicator } from '@/ui-kit';
import { AnimationContext, useAnimationContextValues, useBoard } from '../animationContext';
import { MutationContext, useMutationContextValues } from '../mutationContext';
import type { Charge } from '../scenario/charge';
import { SAFETY_ANIMATION_DELAY } from '../timing';
import { Buckets } from './Buckets';
import { FloatingSpace } from './FloatingSpace';

/** The three columns of cards, and the card that flies between them. */
export function BucketCarousel({ selectedCharge }: { selectedCharge: Charge }) {
  const animation = useAnimationContextValues();
  const mutations = useMutationContextValues(animation);
  return (
    <AnimationContext value={animation}>
      <MutationContext value={mutations}>
        <View style={styles.carousel}>
          <Buckets selectedCharge={selectedCharge} />
          <FloatingSpace />
          <Saving />
        </View>
      </MutationContext>
    </AnimationContext>
  );
}

/** While a change is saved, this lies over the carousel and takes its touches. */
function Saving() {
  const isLoading = useBoard((state) => state.isLoading);
  // An invisible spinner would still be redrawn in every frame, so it is removed once it has faded.
  const [wasLoading, setWasLoading] = useState(isLoading);
  useEffect(() => {
    const timer = setTimeout(() => setWasLoading(isLoading), SAFETY_ANIMATION_DELAY);
    return () => clearTimeout(timer);
  }, [isLoading]);
  const fade = useAnimatedStyle(() => ({
    opacity: withTiming(isLoading ? 1 : 0, { duration: SAFETY_ANIMATION_DELAY }),
  }));
  return (
    <Animated.View
      aria-hidden={!isLoading}
      style={[styles.saving, { pointerEvents: isLoading ? 'auto' : 'none' }, fade]}
    >
      {(isLoading || wasLoading) && (
        <LoadingIndicator
          size={48}
          aria-label={i18n.t('screens.BackupPriorities.spoken.saving')}
          testID="bucket-carousel-loading-indicator"
        />
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  carousel: { flex: 1 },
  saving: { ...StyleSheet.absoluteFill, paddingTop: 50 },
});
