import type { Timestamp } from '@/messages/google/protobuf/timestamp';
import { useTranslation } from '@/texts/gen3';
import { Box, Button, fontFamilies, Text, useTheme } from '@/ui-kit';
import { fillTemplate } from '@/ui-kit/markdown/fillTemplate';
import { Markdown } from '@/ui-kit/markdown/Markdown';
import { useTimeStampString } from './useTimeStampString';

export interface InsightItemProps {
  testID: string;
  markdownTemplate: string;
  markdownTemplateParameters: Record<string, string>;
  timeStamp: Timestamp;
  primaryButtonLabel: string;
  secondaryButtonLabel: string;
  onPrimaryButtonPressed?: () => void;
  onSecondaryButtonPressed?: () => void;
}

export function InsightItem({
  testID,
  markdownTemplate,
  markdownTemplateParameters,
  timeStamp,
  primaryButtonLabel,
  secondaryButtonLabel,
  onPrimaryButtonPressed,
  onSecondaryButtonPressed,
}: InsightItemProps) {
  const { t } = useTranslation();
  return (
    // The buttons of all pages stand level, and the ring of the keyboard's focus has room below them.
    <Box testID={testID} flexGrow={1} paddingHorizontal={20} paddingBottom={8} gap={30}>
      <Box flexGrow={1} gap={15}>
        <InsightText markdown={fillTemplate(markdownTemplate, markdownTemplateParameters)} />
        <Age timeStamp={timeStamp} />
      </Box>
      <Box flexDirection="row" flexWrap="wrap" justifyContent="space-between" gap={12}>
        <Button
          testID="insight-primary-button"
          variant="primary"
          flavor="emphasized"
          size="small"
          paddingHorizontal={20}
          label={primaryButtonLabel}
          accessibilityLabel={primaryButtonLabel || t('home.insight.open')}
          onPress={onPrimaryButtonPressed}
        />
        <Button
          testID="insight-secondary-button"
          variant="secondary"
          flavor="common"
          size="small"
          paddingHorizontal={20}
          label={secondaryButtonLabel}
          onPress={onSecondaryButtonPressed}
        />
      </Box>
    </Box>
  );
}

function InsightText({ markdown }: { markdown: string }) {
  const { colors, textVariants } = useTheme();
  const { fontSize, lineHeight } = textVariants.header4;
  const letters = { color: colors['neutral.000'], fontSize, lineHeight };
  return (
    <Markdown
      styles={{
        text: { ...letters, fontFamily: fontFamilies.medium },
        strong: { ...letters, fontFamily: fontFamilies.bold },
      }}
    >
      {markdown}
    </Markdown>
  );
}

const Age = ({ timeStamp }: { timeStamp: Timestamp }) => (
  <Text testID="insight-time-stamp-text" variant="finePrint" color="neutral.550">
    {useTimeStampString(timeStamp)}
  </Text>
);
