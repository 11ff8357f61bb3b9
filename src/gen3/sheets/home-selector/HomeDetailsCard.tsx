/*
 * Draws one home as a pressable-style card with a title and a subtitle. The active home gets its
 * own border and background colours and a check mark, which carries a translated label because the
 * icon alone says nothing to a screen reader.
 */
import { useTranslation } from '@/texts/gen3';
import { Box, Card, type CardProps, Icon, Text } from '@/ui-kit';

/**
 * Applies to the title and the subtitle separately, so a card can show up to ten lines of text.
 */
const NUMBER_OF_LINES_LIMIT = 5;
const CARD_BORDER_WIDTH = 1;
const CARD_RADIUS = 16;

type Props = CardProps & { isActive: boolean; title: string; subtitle: string };

/**
 * The remaining card props are spread after the defaults, so a caller can override them, padding
 * for example. The testID is taken out because the check mark's id is built from it too.
 */
export function HomeDetailsCard({ isActive, title, subtitle, testID, ...card }: Props) {
  const { t } = useTranslation();
  return (
    <Card
      testID={testID}
      height={undefined}
      minHeight={92}
      padding={20}
      gap={12}
      borderWidth={CARD_BORDER_WIDTH}
      borderColor={isActive ? 'neutral.600' : 'neutral.800'}
      backgroundColor={isActive ? 'neutral.900' : undefined}
      borderTopStartRadius={CARD_RADIUS}
      borderTopEndRadius={CARD_RADIUS}
      borderBottomStartRadius={CARD_RADIUS}
      borderBottomEndRadius={CARD_RADIUS}
      {...card}
    >
      <Box flex={1} gap={4}>
        <Text variant="header5" color="primaryText" numberOfLines={NUMBER_OF_LINES_LIMIT}>
          {title}
        </Text>
        <Text
          variant="secondaryContentText"
          color="secondaryText"
          numberOfLines={NUMBER_OF_LINES_LIMIT}
        >
          {subtitle}
        </Text>
      </Box>
      {isActive && (
        <Box role="img" aria-label={t('homeSelector.current')}>
          <Icon
            testID={`${testID}-check-mark-icon`}
            name="circleConfirm"
            size={24}
            color="mint.400"
          />
        </Box>
      )}
    </Card>
  );
}
