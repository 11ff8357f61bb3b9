import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardAwareScrollView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { page } from '../styles';

/** Fields at the top and their button at the bottom. A tap beside them closes the keyboard. */
export function FormPage({ children, footer }: { children: ReactNode; footer: ReactNode }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <KeyboardAwareScrollView
      bottomOffset={80}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={page.screen}
      contentContainerStyle={[page.column, styles.fields, { paddingBottom: bottom + 32 }]}
    >
      {children}
      <View style={page.footer}>{footer}</View>
    </KeyboardAwareScrollView>
  );
}

const styles = StyleSheet.create({ fields: { rowGap: 12 } });
