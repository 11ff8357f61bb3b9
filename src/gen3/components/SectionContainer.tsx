/*
 * Puts a row with a title, and an edit link if `onEditPress` is given, above whatever children it
 * gets. The link reads the same in each section, so its accessibility label carries the title to
 * tell a screen reader's user which section it edits.
 */
import type { PropsWithChildren } from 'react';
import { useTranslation } from '@/texts/gen3';
import { Box, Text, Touchable } from '@/ui-kit';

/**
 * An empty `title` takes the heading role off its text, so that a screen reader doesn't meet a
 * heading without words.
 */
type Props = PropsWithChildren<{ title: string; onEditPress?: () => void }>;

export function SectionContainer({ title, onEditPress, children }: Props) {
  const { t } = useTranslation();
  return (
    <Box testID="section-container" paddingTop={30} paddingBottom={20} gap={30}>
      <Box flexDirection="row" alignItems="center" justifyContent="space-between" gap={20}>
        <Text
          testID="section-container-title"
          role={title ? 'heading' : undefined}
          variant="primaryContentText"
          fontWeight="600"
          color="neutral.600"
          flexShrink={1}
        >
          {title}
        </Text>
        {onEditPress && (
          <Touchable
            onPress={onEditPress}
            accessibilityLabel={t('components:editSection', { title })}
            hitSlop={12}
            dims
          >
            <Text
              testID="section-container-title-edit-text"
              variant="primaryContentLink"
              fontWeight="600"
              color="neutral.600"
            >
              {t('common:edit')}
            </Text>
          </Touchable>
        )}
      </Box>
      {children}
    </Box>
  );
}
