import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Text } from '@/legacy/components/Text';
import { FontsTavelin, PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { i18n } from '@/texts/legacy';
import { Box } from '@/ui-kit';

/** A numbered step. Its texts and links run on as one sentence. */
export function SectionText({ labelChar, children }: { labelChar: string; children: ReactNode }) {
  return (
    <Box flexDirection="row" style={styles.section}>
      <Box minWidth={20} style={styles.number}>
        <Text style={styles.text}>
          {labelChar}
          {i18n.t('screens.PowerwallForgotChange.listDelimiter')}
        </Text>
      </Box>
      <Box flex={1}>
        <Text style={styles.text}>{children}</Text>
      </Box>
    </Box>
  );
}

export function Bold({ children }: { children?: string }) {
  return (
    <Text selectable style={[styles.text, styles.bold]}>
      {children}
    </Text>
  );
}

interface LinkProps {
  children: ReactNode;
  onPress: () => void;
  testID?: string;
}

export function Link({ children, onPress, testID }: LinkProps) {
  return (
    <Text role="link" onPress={onPress} style={[styles.text, styles.link]} testID={testID}>
      {children}
    </Text>
  );
}

const styles = StyleSheet.create({
  section: { marginBottom: 20 },
  number: { paddingRight: 6 },
  text: { ...TextStyles.paragraphLarge, color: PaletteTavelin.gray600 },
  bold: { fontFamily: FontsTavelin.semiBold, color: PaletteTavelin.white100 },
  link: { textDecorationLine: 'underline', color: PaletteTavelin.white100 },
});
