/*
 * Stacks a loading indicator, its message and an optional further line in a centred column.
 */
import { Box, type BoxProps, LoadingIndicator, Text } from '../primitives';
import { GAP, SIZE, THICKNESS } from './constants';

/**
 * `children` is left out because the component fills the box itself.
 */
export type LoaderLockupProps = Omit<BoxProps, 'children'> & {
  /**
   * Shown as text and also used as the indicator's accessible label.
   */
  loadingMessage?: string;
  moreInformationText?: string;
};

/**
 * `boxProps` is spread after the defaults, so a caller's `width`, `gap` or `alignItems` wins over
 * them.
 */
export const LoaderLockup = ({
  testID,
  loadingMessage,
  moreInformationText,
  ...boxProps
}: LoaderLockupProps) => (
  <Box testID={testID} width="100%" alignItems="center" gap={GAP} {...boxProps}>
    <Box width={SIZE} height={SIZE}>
      <LoadingIndicator
        testID={`${testID}-loading-indicator`}
        aria-label={loadingMessage}
        size={SIZE}
        thickness={THICKNESS}
        color={['system.success']}
      />
    </Box>
    <Text
      variant="header4"
      color="primaryText"
      textAlign="center"
      testID={`${testID}-loading-message`}
      accessibilityLiveRegion="polite"
    >
      {loadingMessage}
    </Text>
    {moreInformationText && (
      <Text
        variant="formFieldRegular"
        color="secondaryText"
        textAlign="center"
        testID={`${testID}-more-information-text`}
      >
        {moreInformationText}
      </Text>
    )}
  </Box>
);
