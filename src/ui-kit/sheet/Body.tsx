/*
 * Gives the sheet a scrolling body that takes theme props such as `gap` and `paddingTop`.
 */
import { createBox } from '@shopify/restyle';
import type { ComponentProps } from 'react';
import type { ScrollViewProps } from 'react-native';
import { ScrollView } from 'react-native-gesture-handler';
import type { PrimitivesTheme } from '../theme/theme';

const ThemedScrollView = createBox<PrimitivesTheme, ScrollViewProps>(ScrollView);

export type BodyProps = ComponentProps<typeof ThemedScrollView> & { scrollable?: boolean };

/**
 * The props are spread last, so a caller can override `bounces` or `overScrollMode`, and a
 * `scrollEnabled` among them wins over `scrollable`.
 */
export const Body = ({ scrollable = true, ...props }: BodyProps) => (
  <ThemedScrollView scrollEnabled={scrollable} bounces={false} overScrollMode="never" {...props} />
);
