import { useState } from 'react';
import { BannerAwareScrollableScreen } from '@/gen3/components/BannerAwareScrollableScreen';
import { CardsSkeleton } from '@/gen3/components/CardsSkeleton';
import { useAppState } from '@/gen3/state/appState';
import { batteryResourceIdSelector, currentSiteIdSelector } from '@/gen3/state/selectors';
import { useAreFiguresLive, useConnectionLoss } from '@/gen3/state/useConnectionLoss';
import { useHeardPanelIds, useUnheardPanelId } from '@/gen3/state/useHeardPanels';
import { navigateTo } from '@/shell/navigateTo';
import { useTranslation } from '@/texts/gen3';
import { Box, Button, Header } from '@/ui-kit';
import { KindraElectricityFlowAndBreakersSection } from './KindraElectricityFlowAndBreakersSection';
import { Link } from './Link';
import { Paragraph, Section } from './Section';

/** Of the live section of a home with one panel. */
const USUAL_HEIGHT = 286;

/** The Control tab: what Kindra is, and what it is doing right now. */
export function ControlKindra() {
  const { t } = useTranslation();
  const siteId = useAppState(currentSiteIdSelector);
  const hasBattery = useAppState(batteryResourceIdSelector) !== undefined;
  return (
    <BannerAwareScrollableScreen testID="control-screen-scroll-view">
      {/* A tab has no actions for which a row would have to be kept. */}
      <Header title={t('kindra.control.title')} leftElement={null} rightElement={null} />
      <Box paddingHorizontal={22} paddingTop={8} paddingBottom={24} gap={32}>
        <KindraInformationSection />
        {/* Nothing of the last home stays on the charts. */}
        <LiveSection key={siteId} />
        {hasBattery && (
          <Button
            variant="primary"
            label={t('kindra.control.openBatteryPriority')}
            onPress={navigateTo('Backup', { screen: 'BatteryPriorities' })}
          />
        )}
      </Box>
    </BannerAwareScrollableScreen>
  );
}

function LiveSection() {
  const unheardId = useUnheardPanelId();
  // One panel is enough to begin with.
  const awaitedId = useHeardPanelIds().length ? undefined : unheardId;
  const isLive = !useConnectionLoss(awaitedId);
  const areFiguresLive = useAreFiguresLive();
  const [height, setHeight] = useState(USUAL_HEIGHT);
  const skeleton = (
    // The button below mustn't move away from under a finger, nor the page from where it was scrolled to.
    <Box minHeight={height} justifyContent="center">
      <CardsSkeleton
        panelId={awaitedId}
        numberOfCards={1}
        cardHeight={height}
        cardsBorderRadius={10}
      />
    </Box>
  );
  if (!areFiguresLive) return skeleton;
  return (
    <KindraElectricityFlowAndBreakersSection
      skeleton={isLive ? undefined : skeleton}
      onHeight={setHeight}
    />
  );
}

function KindraInformationSection() {
  const { t } = useTranslation();
  return (
    <Section title={t('kindra.control.kindraInformation.header')}>
      <Box gap={4}>
        <Paragraph>{t('kindra.control.kindraInformation.description')}</Paragraph>
        <Link
          label={t('kindra.control.kindraInformation.learnMore')}
          onPress={navigateTo('Control', { screen: 'AboutKindra' })}
        />
      </Box>
    </Section>
  );
}
