/*
 * Runs a single pulse and shares it by context, together with its own view and size, from which
 * each block works out where the pulse lies. To a screen reader the whole is one loading
 * indicator.
 */
import { type PropsWithChildren, useRef, useState } from 'react';
import { View } from 'react-native';
import { useTranslation } from '@/texts/gen3';
import { SkeletonPulse, usePulse } from './skeletonPulse';

/** Stands for what is loading: one pulse passes through all the `SkeletonItem`s in it. */
export function SkeletonContainer({ children }: PropsWithChildren) {
  const { t } = useTranslation();
  const container = useRef<View>(null);
  // Zero until the first layout; blocks don't measure themselves before there is a width.
  const [size, setSize] = useState({ width: 0, height: 0 });
  const pulse = usePulse();
  return (
    <View
      ref={container}
      accessible
      role="progressbar"
      aria-label={t('components:loading')}
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
      style={{ flexGrow: 1, flexShrink: 1, overflow: 'hidden' }}
    >
      <SkeletonPulse value={{ ...pulse, container, size }}>{children}</SkeletonPulse>
    </View>
  );
}
