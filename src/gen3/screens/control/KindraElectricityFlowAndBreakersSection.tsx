/*
 * Draws the live part of the Control tab: a chart for each electricity flow, and below them the
 * breaker cards. Both lists come from one hook, and a list that is empty takes its heading with
 * it. The parent decides whether the states may be outdated and passes a skeleton if so; in return
 * it learns the height of the content, with which it sizes that skeleton.
 */
import type { ReactElement } from 'react';
import { BreakerCard } from '@/gen3/components/BreakerCard';
import { ByPanel } from '@/gen3/components/ByPanel';
import { UnheardPanel } from '@/gen3/components/UnheardPanel';
import { openBreakerDetails } from '@/gen3/navigation/openBreakerDetails';
import { useTranslation } from '@/texts/gen3';
import { Box } from '@/ui-kit';
import { ElectricityFlow } from './electricity-flow/ElectricityFlow';
import type { KindraBreakerCardData } from './live/breakerCards';
import { useKindraElectricityFlowAndBreakersData } from './live/useKindraElectricityFlowAndBreakersData';
import { Section } from './Section';

type Props = {
  /** Given while the home's states may be outdated. Replaces the section, unless it only has charts. */
  skeleton?: ReactElement;
  /**
   * Called with heights above 0 only, so the last real height outlives a hidden tab.
   */
  onHeight: (height: number) => void;
};

export function KindraElectricityFlowAndBreakersSection({ skeleton, onHeight }: Props) {
  const { t } = useTranslation();
  // Flows and cards are matched by `panelId`: with flows for panels A and B and a single card for
  // B, only B's chart is drawn as active.
  const { hasEvent, electricityFlows, breakerCardList } = useKindraElectricityFlowAndBreakersData();
  // Must come before the next check: when both lists are empty and a skeleton is given, the
  // skeleton wins over `UnheardPanel`.
  if (skeleton && (hasEvent || !electricityFlows.length)) return skeleton;
  if (!electricityFlows.length && !breakerCardList.length) return <UnheardPanel />;
  return (
    <Box
      // Without a key React would reuse the skeleton's view, for which a browser never calls `onLayout`.
      key="live"
      gap={32}
      // A hidden tab has no height.
      onLayout={({ nativeEvent: { layout } }) => layout.height && onHeight(layout.height)}
    >
      {electricityFlows.length > 0 && (
        <Section
          testID="kindra-electricity-flow"
          title={t('kindra.control.kindraElectricityFlowSection.title')}
        >
          {electricityFlows.map(({ panelId, ...flow }) => (
            <ElectricityFlow
              key={panelId}
              {...flow}
              isKindraActive={breakerCardList.some((card) => card.panelId === panelId)}
            />
          ))}
        </Section>
      )}
      {breakerCardList.length > 0 && (
        <Section
          testID="kindra-event-breakers"
          title={t('kindra.control.kindraEventBreakersSectionTitle')}
        >
          <ByPanel items={breakerCardList}>
            {(card) => <HeldBreaker key={`${card.breakerStatus} ${card.tabNumber}`} {...card} />}
          </ByPanel>
        </Section>
      )}
      <UnheardPanel />
    </Box>
  );
}

/**
 * A tab number is passed on together with its panel, and neither reaches the card itself.
 */
function HeldBreaker({ panelId, tabNumber, livePower, ...card }: KindraBreakerCardData) {
  const openDetails = () => openBreakerDetails(tabNumber, panelId);
  return <BreakerCard {...card} powerValue={livePower} onPress={openDetails} />;
}
