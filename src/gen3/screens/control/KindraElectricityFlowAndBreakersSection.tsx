import { BreakerCard } from '@/gen3/components/BreakerCard';
import { openBreakerDetails } from '@/gen3/navigation/openBreakerDetails';
import { useAppState } from '@/gen3/state/appState';
import { currentSiteIdSelector, panelIdSelector } from '@/gen3/state/selectors';
import { useTranslation } from '@/texts/gen3';
import { ElectricityFlow } from './electricity-flow/ElectricityFlow';
import type { KindraBreakerCardData } from './live/breakerCards';
import type { ElectricityFlowProps } from './live/electricityFlowProps';
import { useKindraElectricityFlowAndBreakersData } from './live/useKindraElectricityFlowAndBreakersData';
import { Section } from './Section';

/** Begins anew for another home or panel, so that nothing of the last one stays on the chart. */
export function KindraElectricityFlowAndBreakersSection() {
  const siteId = useAppState(currentSiteIdSelector);
  const panelId = useAppState(panelIdSelector);
  return <LiveSections key={`${siteId}/${panelId}`} />;
}

function LiveSections() {
  const { electricityFlowProps, breakerCardList } = useKindraElectricityFlowAndBreakersData();
  const isKindraActive = breakerCardList.length > 0;
  return (
    <>
      {electricityFlowProps && (
        <KindraElectricityFlowSection
          electricityFlowProps={electricityFlowProps}
          isKindraActive={isKindraActive}
        />
      )}
      {isKindraActive && <KindraEventBreakersSection breakerCardProps={breakerCardList} />}
    </>
  );
}

type FlowSectionProps = { electricityFlowProps: ElectricityFlowProps; isKindraActive: boolean };

function KindraElectricityFlowSection({ electricityFlowProps, isKindraActive }: FlowSectionProps) {
  const { t } = useTranslation();
  return (
    <Section
      testID="kindra-electricity-flow"
      title={t('kindra.control.kindraElectricityFlowSection.title')}
    >
      <ElectricityFlow {...electricityFlowProps} isKindraActive={isKindraActive} />
    </Section>
  );
}

type BreakersSectionProps = { breakerCardProps: KindraBreakerCardData[] };

function KindraEventBreakersSection({ breakerCardProps }: BreakersSectionProps) {
  const { t } = useTranslation();
  return (
    <Section
      testID="kindra-event-breakers"
      title={t('kindra.control.kindraEventBreakersSectionTitle')}
    >
      {breakerCardProps.map((card) => (
        <HeldBreaker key={`${card.breakerStatus} ${card.tabNumber}`} {...card} />
      ))}
    </Section>
  );
}

function HeldBreaker({ tabNumber, livePower, ...card }: KindraBreakerCardData) {
  const openDetails = () => openBreakerDetails(tabNumber);
  return <BreakerCard {...card} powerValue={livePower} onPress={openDetails} />;
}
