/*
 * Stacks a field's label, the field itself and its error text with an even gap, at full width or a
 * small fixed one. It keeps no state, so the caller decides when the error shows.
 */
import type { ReactNode } from 'react';
import { Box, Text } from '../primitives';
import { HORIZONTAL_GAP, SMALL_WIDTH } from './constants';

export type InputWrapperProps = {
  fieldLabel?: string;
  fieldLabelNumLines?: number;
  testID?: string;
  isSmall?: boolean;
  errorText?: string;
  /**
   * Decides alone whether the error is drawn; errorText without it stays hidden. The text is a
   * polite live region, which a screen reader announces without cutting off other speech.
   */
  showError?: boolean;
  children?: ReactNode;
};

export const InputWrapper = ({
  fieldLabel,
  fieldLabelNumLines,
  testID,
  isSmall,
  errorText,
  showError,
  children,
}: InputWrapperProps) => (
  <Box testID={testID} width={isSmall ? SMALL_WIDTH : '100%'} gap={HORIZONTAL_GAP}>
    {fieldLabel && (
      <Text
        variant="formFieldRegular"
        color="neutral.550"
        testID="field-label-text"
        numberOfLines={fieldLabelNumLines}
      >
        {fieldLabel}
      </Text>
    )}
    {children}
    {showError && (
      <Text
        variant="secondaryContentHighlight"
        color="system.critical"
        textAlign="right"
        testID="error-text"
        accessibilityLiveRegion="polite"
      >
        {errorText}
      </Text>
    )}
  </Box>
);
