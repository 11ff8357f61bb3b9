/*
 * Puts a heading at the left of a row and whatever the caller passes as children at the right.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Row } from '@/legacy/components/Row';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';

/** Stands above what the circuit powers, with a control at its other end. */
export const BlockTitle = ({ title, children }: { title: string; children?: ReactNode }) => (
  <Row alignItems="center" justifyContent="space-between" style={styles.row}>
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    {children}
  </Row>
);

/**
 * The minimum height keeps a title without a control from making the row lower than 24.
 */
const styles = StyleSheet.create({
  row: { minHeight: 24, marginTop: 24, marginBottom: 10 },
  title: { ...TextStyles.label, color: PaletteTavelin.white100 },
});
