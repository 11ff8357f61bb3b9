import type { StackNavigationOptions } from '@react-navigation/stack';
import { PaletteTavelin } from '@/legacy/components/theme';
import { customHorizontalAnimation } from '@/legacy/navigation/transitions';

/** A funnel's steps slide in below its own header. */
export const stepOptions: StackNavigationOptions = {
  ...customHorizontalAnimation,
  headerShown: false,
  cardStyle: { flex: 1, backgroundColor: PaletteTavelin.black500 },
};
