/*
 * Wraps `ReflectButton` for the option lists, turning `selected` into both its `isCurrent` flag
 * and a visible border.
 */
import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { ReflectButton } from '@/legacy/components/funnel/ReflectButton';
import { PaletteTavelin } from '@/legacy/components/theme';

type Props = Omit<ComponentProps<typeof ReflectButton>, 'isCurrent'> & { selected?: boolean };

/** A utility or a plan to choose. The chosen one has a white border. */
export const RatePlanOptionButton = ({ selected = false, contentStyle, ...button }: Props) => (
  <ReflectButton
    {...button}
    isCurrent={selected}
    contentStyle={[styles.option, selected && styles.selected, contentStyle]}
  />
);

/**
 * The border is there, transparent, even when unselected, so choosing an option doesn't shift its
 * content by 1.5.
 */
const styles = StyleSheet.create({
  option: { borderWidth: 1.5, borderColor: PaletteTavelin.transparent },
  selected: { borderColor: PaletteTavelin.white100 },
});
