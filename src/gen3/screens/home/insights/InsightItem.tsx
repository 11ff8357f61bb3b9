/*
 * Renders one insight as a page, with its text and age above and its buttons below. The template
 * is filled first, and the resulting markdown is both what is shown and what tells the cross-fade
 * that another insight has taken the page. The buttons stand outside the fade, and their actions
 * and busy state come from the caller.
 */
import type { Timestamp } from '@/messages/google/protobuf/timestamp';
import { useTranslation } from '@/texts/gen3';
import { Box, Button, fontFamilies, Text, useTheme } from '@/ui-kit';
import { fillTemplate } from '@/ui-kit/markdown/fillTemplate';
import { Markdown } from '@/ui-kit/markdown/Markdown';
import { CrossFade } from '../CrossFade';
import { useTimeStampString } from './useTimeStampString';

export interface InsightItemProps {
  /**
   * Also the page's key in the carousel, so a page keeps its mounted state as long as this stays
   * the same.
   */
  testID: string;
  markdownTemplate: string;
  markdownTemplateParameters: Record<string, string>;
  timeStamp: Timestamp;
  /**
   * May be empty: `||` then puts the general translated label in its place, which `??` wouldn't
   * do.
   */
  primaryButtonLabel: string;
  secondaryButtonLabel: string;
  /** Missing if the insight leads to no screen. It then has no primary button. */
  onPrimaryButtonPressed?: () => void;
  /**
   * This button is there for every insight. Without a primary button beside it, it moves to the
   * end of the row.
   */
  onSecondaryButtonPressed: () => void;
  /**
   * Shows the secondary button as loading. Insights passes one flag to all pages, so they show it
   * together.
   */
  isDismissing: boolean;
}

const FADE_DURATION = 300;

export function InsightItem({
  testID,
  markdownTemplate,
  markdownTemplateParameters,
  timeStamp,
  primaryButtonLabel,
  secondaryButtonLabel,
  onPrimaryButtonPressed,
  onSecondaryButtonPressed,
  isDismissing,
}: InsightItemProps) {
  const { t } = useTranslation();
  // A plain string, so rendering again with the same template and parameters gives an equal
  // identity and no new insight for the fade.
  const markdown = fillTemplate(markdownTemplate, markdownTemplateParameters);
  return (
    // All pages grow to one height, so that their buttons are level. The padding below is for the
    // buttons' focus ring.
    <Box testID={testID} flexGrow={1} paddingHorizontal={20} paddingBottom={8} gap={30}>
      <Box flexGrow={1}>
        {/* When an insight is dismissed, the next one fades in here. */}
        <CrossFade identity={markdown} duration={FADE_DURATION}>
          <Box gap={15}>
            <InsightText markdown={markdown} />
            <Age timeStamp={timeStamp} />
          </Box>
        </CrossFade>
      </Box>
      <Box
        flexDirection="row"
        flexWrap="wrap"
        justifyContent={onPrimaryButtonPressed ? 'space-between' : 'flex-end'}
        gap={12}
      >
        {onPrimaryButtonPressed && (
          <Button
            testID="insight-primary-button"
            variant="primary"
            flavor="emphasized"
            size="small"
            paddingHorizontal={20}
            label={primaryButtonLabel || t('home.insight.open')}
            onPress={onPrimaryButtonPressed}
          />
        )}
        <Button
          testID="insight-secondary-button"
          variant="secondary"
          flavor="common"
          size="small"
          paddingHorizontal={20}
          label={secondaryButtonLabel}
          loading={isDismissing}
          onPress={onSecondaryButtonPressed}
        />
      </Box>
    </Box>
  );
}

function InsightText({ markdown }: { markdown: string }) {
  const { colors, textVariants } = useTheme();
  const { fontSize, lineHeight } = textVariants.header4;
  // Shared by both styles, so that strong words differ from the rest in font family alone and
  // lines keep their height.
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

/**
 * The hook is called within the markup, but on each render and without a condition, as React's
 * rules for hooks demand.
 */
const Age = ({ timeStamp }: { timeStamp: Timestamp }) => (
  <Text testID="insight-time-stamp-text" variant="finePrint" color="neutral.550">
    {useTimeStampString(timeStamp)}
  </Text>
);
