/*
 * Lays out a page's title on the left and the caller's icons on the right. The title element is
 * built once and then placed either in a touchable that opens the `HomeSelector` sheet or in a
 * plain box, depending on the arrow flag.
 */
import type { PropsWithChildren } from 'react';
import { openSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { Box, Icon, Text, Touchable } from '@/ui-kit';

type Props = PropsWithChildren<{
  /**
   * Prefix for the test IDs of all parts. The title's wrapper ends in `-touchable` even where it
   * takes no press.
   */
  testID: string;
  headerTitle?: string;
  /** Makes the title a button that opens the list of the user's homes. */
  shouldShowArrowDownIcon?: boolean;
}>;

/**
 * Shared by both wrappers so that the title sits alike in each. Shrinking lets a long title be cut
 * short before it pushes the icons out.
 */
const titleRow = { flexDirection: 'row', flexShrink: 1, gap: 5 } as const;

/** A title, with its children as icons on the right. */
export function HomePageHeader({ testID, headerTitle, shouldShowArrowDownIcon, children }: Props) {
  const { t } = useTranslation();
  // The heading role is left out when the title is empty or stands inside the button.
  const title = (
    <Text
      testID={`${testID}-text`}
      role={headerTitle && !shouldShowArrowDownIcon ? 'heading' : undefined}
      variant="header5"
      fontWeight="500"
      color="neutral.350"
      numberOfLines={1}
      flexShrink={1}
    >
      {headerTitle}
    </Text>
  );

  return (
    <Box
      testID={`${testID}-container`}
      flexDirection="row"
      alignItems="center"
      justifyContent="space-between"
      gap={10}
      paddingHorizontal={22}
      paddingTop={15}
      paddingBottom={30}
      zIndex={1}
    >
      {shouldShowArrowDownIcon ? (
        <Touchable
          testID={`${testID}-touchable`}
          onPress={() => openSheet('HomeSelector')}
          accessibilityHint={t('components:changeHome')}
          hitSlop={10}
          dims
          style={titleRow}
        >
          {title}
          <Box testID={`${testID}-arrow-down-icon-container`} justifyContent="center">
            <Icon
              testID={`${testID}-arrow-down-icon`}
              name="arrowDown"
              color="neutral.350"
              size={24}
            />
          </Box>
        </Touchable>
      ) : (
        <Box testID={`${testID}-touchable`} style={titleRow}>
          {title}
        </Box>
      )}
      <Box testID={`${testID}-icons-container`} flexDirection="row" alignItems="center" gap={10}>
        {children}
      </Box>
    </Box>
  );
}
