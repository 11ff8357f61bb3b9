/*
 * Explains Kindra on a scrolling page of fixed texts, with the animated example between the two
 * sections and a link to the custom priority screen at the end. The page holds no state;
 * `DemoFlow` runs its own timer.
 */
import { goBack, navigateTo } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { Box, Header, HeaderElement, Text } from '@/ui-kit';
import { ScrollableScreen } from '@/ui-kit/containers';
import { Link } from '../Link';
import { Paragraph, Section } from '../Section';
import { DemoFlow } from './DemoFlow';

/**
 * `navigateTo` is called during rendering and returns the handler, whereas `goBack` is the handler
 * itself.
 */
export function AboutKindra() {
  const { t } = useTranslation();
  return (
    <ScrollableScreen testID="about-kindra">
      <Header
        title={t('kindra.aboutKindra.title')}
        leftElement={<HeaderElement type="icon" icon="arrowBack" onPress={goBack} />}
        withDivider
      />
      <Box paddingHorizontal={22} paddingTop={24} paddingBottom={40} gap={32}>
        <Section title={t('kindra.aboutKindra.kindraSetpoints.title')}>
          <Paragraph>{t('kindra.aboutKindra.kindraSetpoints.subtitle')}</Paragraph>
          <Paragraph>
            <Bold text={t('kindra.aboutKindra.kindraSetpoints.primarySetpoint')} />
            {t('kindra.aboutKindra.kindraSetpoints.primarySetpointInfo')}
          </Paragraph>
        </Section>
        <DemoFlow />
        <Section title={t('kindra.aboutKindra.kindraLoadManagement.title')}>
          <Paragraph>{t('kindra.aboutKindra.kindraLoadManagement.subtitle')}</Paragraph>
          <Bold text={t('kindra.aboutKindra.kindraLoadManagement.suggestion')} />
        </Section>
        <Link
          icon="settings"
          label={t('kindra.customPriorityKindra.title')}
          onPress={navigateTo('CustomPriorityKindra')}
        />
      </Box>
    </ScrollableScreen>
  );
}

/**
 * Inside a `Paragraph` it is nested text and runs on in the same line; directly in a `Section` it
 * is a block of its own. JSX drops the line break after it, so a space before the following words
 * has to come from the texts.
 */
const Bold = ({ text }: { text: string }) => (
  <Text variant="primaryContentHighlight" color="primaryText">
    {text}
  </Text>
);
