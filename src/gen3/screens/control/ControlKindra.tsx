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

/** How tall the live section of a home with one panel is. */
const USUAL_HEIGHT = 286;

/** The Control tab: what Kindra is, and what it is doing right now. */
export function ControlKindra() {
  const { t } = useTranslation();
  const siteId = useAppState(currentSiteIdSelector);
  const hasBattery = useAppState(batteryResourceIdSelector) !== undefined;
  return (
    <BannerAwareScrollableScreen testID="control-screen-scroll-view">
      {/* The tab's header has no buttons, so it needs no row for them. */}
      <Header title={t('kindra.control.title')} leftElement={null} rightElement={null} />
      <Box paddingHorizontal={22} paddingTop={8} paddingBottom={24} gap={32}>
        <KindraInformationSection />
        {/* The key empties the charts when another home is opened. */}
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
  // One panel that has reported is enough to show the charts.
  const awaitedId = useHeardPanelIds().length ? undefined : unheardId;
  const isLive = !useConnectionLoss(awaitedId);
  const areFiguresLive = useAreFiguresLive();
  const [height, setHeight] = useState(USUAL_HEIGHT);
  const skeleton = (
    // As tall as the charts were, so that neither the button below nor the scrolled page jumps.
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
