import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScrollToError } from '@/legacy/components/forms/useScrollToError';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

interface SecurityPageProps {
  icon?: ReactNode;
  title?: string;
  description?: string;
  children?: ReactNode;
  /** Lies at the bottom edge, or at the end of a longer page. */
  footer?: ReactNode;
  /** An error that shows near the end of the page, and to which the page scrolls. */
  error?: string;
}

/** The frame of the security screens, below their header. */
export function SecurityPage({
  icon,
  title,
  description,
  children,
  footer,
  error,
}: SecurityPageProps) {
  const { bottom } = useSafeAreaInsets();
  const page = useScrollToError(error);
  return (
    <ScrollView
      ref={page}
      style={styles.screen}
      contentContainerStyle={[styles.column, { paddingBottom: bottom + 24 }]}
      keyboardShouldPersistTaps="handled"
    >
      {icon && <View style={styles.icon}>{icon}</View>}
      {title && (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      )}
      {description && <Text style={styles.description}>{description}</Text>}
      {children}
      {footer && <View style={styles.footer}>{footer}</View>}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: PaletteTavelin.black1000 },
  column: { flexGrow: 1, paddingHorizontal: 24, paddingTop: 24 },
  icon: { alignSelf: 'flex-start', marginBottom: 24 },
  title: { ...TextStyles.pageTitle, marginBottom: 12, color: PaletteTavelin.white100 },
  description: { ...TextStyles.paragraphLarge, color: PaletteTavelin.gray600 },
  footer: { flexGrow: 1, justifyContent: 'flex-end', paddingTop: 32 },
});
