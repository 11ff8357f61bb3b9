import type { PropsWithChildren, ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Footer, Text } from '@/ui-kit';
import { ScreenContainer } from '@/ui-kit/containers';

type Props = PropsWithChildren<{
  testID: string;
  footer?: ReactNode;
  /** A warning above the footer, which stays in view too. */
  caution?: string;
}>;

/** Fills the screen above its fixed footer, and scrolls only where a small phone or large type needs it. */
export const FooterScreen = ({ testID, footer, caution, children }: Props) => (
  <ScreenContainer testID={testID}>
    <ScrollView bounces={false} contentContainerStyle={styles.content}>
      {children}
    </ScrollView>
    {caution && (
      <Text
        variant="primaryContentText"
        color="system.critical"
        paddingHorizontal={22}
        paddingVertical={20}
      >
        {caution}
      </Text>
    )}
    {footer && (
      <Footer withDivider paddingBottom={20}>
        {footer}
      </Footer>
    )}
  </ScreenContainer>
);

const styles = StyleSheet.create({ content: { flexGrow: 1 } });
