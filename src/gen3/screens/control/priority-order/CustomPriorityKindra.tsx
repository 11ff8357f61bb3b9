/*
 * Lets the homeowner drag breakers into the order in which they are to be paused, then save it or
 * go back to the default. The order, both commands and their states come from usePriorityOrder;
 * the screen itself holds no state and hands each finished drag to reorder. While the order loads
 * or a command is being sent, a skeleton replaces the list, so nothing can be dragged meanwhile.
 */
import { BreakerCard, TransformToCardHeight } from '@/gen3/components/BreakerCard';
import { PanelHeading } from '@/gen3/components/ByPanel';
import { CardsSkeleton } from '@/gen3/components/CardsSkeleton';
import { DraggableList } from '@/gen3/components/DraggableList';
import { UnheardPanel } from '@/gen3/components/UnheardPanel';
import { useUnheardPanelId } from '@/gen3/state/useHeardPanels';
import { usePanelLabels } from '@/gen3/state/usePanelLabels';
import { useLeaveGuard } from '@/shell/hooks/leaveGuard';
import { goBack } from '@/shell/navigateTo';
import { openSheet } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { Box, Button, Footer, Header, HeaderElement, TextType } from '@/ui-kit';
import { ScreenContainer } from '@/ui-kit/containers';
import type { PriorityBreakerItem } from './priorityBreakers';
import { usePriorityOrder } from './usePriorityOrder';

/**
 * The skeleton and the list share the gap and the margin, so the cards don't jump when one
 * replaces the other.
 */
const CARD_GAP = 10;
const MARGIN = 22;

/**
 * A breaker can feed several circuits, so its name joins them all, such as "Oven, Lights".
 */
const nameOf = ({ circuitItemDetails }: PriorityBreakerItem) =>
  circuitItemDetails.map(({ circuitName }) => circuitName).join(', ');

/** The order in which Kindra pauses or throttles the breakers of each panel. */
export function CustomPriorityKindra() {
  const { t } = useTranslation();
  const {
    isLoading,
    order,
    reorder,
    saveButtonEnableState,
    save,
    isSaving,
    resetButtonEnableState,
    reset,
    isResetting,
  } = usePriorityOrder();
  // Either command hides the list, silences the leave warning and disables the button of the
  // other.
  const isSending = isSaving || isResetting;
  // A panel without an entry here gets no section, and so no heading above its breakers.
  const panelLabels = usePanelLabels();
  // Reaches the skeleton only while loading; during a save or reset the skeleton stands for an
  // order that is already known.
  const unheardPanelId = useUnheardPanelId();

  // No warning while a command is on its way: it takes effect even if the user leaves the screen.
  useLeaveGuard(saveButtonEnableState && !isSending, (leave) =>
    openSheet('ContinueWithoutSaveWarning', { continueWithoutSaveAction: leave }),
  );

  // The button whose command is running stays enabled in order to show its spinner, even if its
  // own enable state has gone false. An empty order passes undefined as the number of cards, not
  // 0.
  return (
    <ScreenContainer testID="custom-priority-kindra">
      <Header
        title={t('kindra.customPriorityKindra.title')}
        subtitle={[{ text: t('kindra.customPriorityKindra.subtitle'), textType: TextType.Text }]}
        leftElement={<HeaderElement type="icon" icon="arrowBack" onPress={goBack} />}
        withDivider
      />
      {!isLoading && <UnheardPanel />}
      <Box flex={1}>
        {isLoading || isSending ? (
          <CardsSkeleton
            testId="priority-order-skeleton"
            panelId={isLoading ? unheardPanelId : undefined}
            numberOfCards={order.length || undefined}
            cardHeight={TransformToCardHeight[1]}
            cardsRowGap={CARD_GAP}
            cardsBorderRadius={10}
            paddingHorizontal={MARGIN}
            paddingVertical={MARGIN}
          />
        ) : (
          <DraggableList
            testID="priority-order"
            data={order}
            gap={CARD_GAP}
            contentContainerStyle={{ paddingHorizontal: MARGIN, paddingTop: MARGIN }}
            nameOf={nameOf}
            sectionOf={({ panelId }) => (panelId in panelLabels ? panelId : undefined)}
            renderSectionTitle={(panelId) => <PanelHeading panelId={panelId} />}
            renderItem={({ item }) => (
              <BreakerCard variant="move-down" circuitItemDetails={item.circuitItemDetails} />
            )}
            onDragEnd={reorder}
          />
        )}
      </Box>
      <Footer withDivider paddingBottom={20}>
        <Button
          variant="primary"
          label={t('kindra.customPriorityKindra.saveCustomOrder')}
          disabled={!(saveButtonEnableState || isSaving) || isResetting}
          loading={isSaving}
          onPress={save}
        />
        <Button
          variant="secondary"
          label={t('kindra.customPriorityKindra.resetDefaultAndSave')}
          disabled={!(resetButtonEnableState || isResetting) || isSaving}
          loading={isResetting}
          onPress={reset}
        />
      </Footer>
    </ScreenContainer>
  );
}
