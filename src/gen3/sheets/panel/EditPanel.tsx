/*
 * Offers two actions for the current panel, renaming it and sending its breaker map, as cards that
 * open further sheets. The menu changes nothing itself: it reads the panel's name for the title,
 * and the opened sheets do the work. The header is inside the scroll view, so it scrolls along
 * with the cards.
 */
import { ScrollView } from 'react-native';
import { useAppState } from '@/gen3/state/appState';
import { panelNameSelector } from '@/gen3/state/selectors';
import { closeSheet, openSheet } from '@/shell/sheets';
import { SheetHeader, SheetPart } from '@/shell/sheets/SheetParts';
import { useSheetScrolling } from '@/shell/sheets/useSheetScrolling';
import { useTranslation } from '@/texts/gen3';
import { Box } from '@/ui-kit';
import { NavigationCard, SheetContainer } from '@/ui-kit/containers';
import { HORIZONTAL_PADDING } from '@/ui-kit/footer/constants';

const ID = 'edit-panel-sheet';
/**
 * Used both between the cards and above and below them, which keeps the vertical spacing even.
 */
const CARD_GAP = 10;

/** The current panel's menu. */
export function EditPanel() {
  const { t } = useTranslation();
  // The default covers an undefined name, so the title is still built when the store has none.
  const { panelName = '' } = useAppState(panelNameSelector);
  const scrolling = useSheetScrolling();
  return (
    <SheetContainer testID={ID}>
      <ScrollView {...scrolling}>
        <SheetHeader
          testID={`${ID}-header`}
          closeTestID={`${ID}-close-icon`}
          title={t('panelView.editPanel.title', { panelName })}
          onClose={closeSheet}
        />
        <SheetPart>
          <Box gap={CARD_GAP} paddingVertical={CARD_GAP} paddingHorizontal={HORIZONTAL_PADDING}>
            <NavigationCard
              testID={`${ID}-edit-panel-name-card`}
              label={t('panelView.editPanel.editPanelName')}
              onPress={() => openSheet('EditPanelNameLegacy')}
            />
            <NavigationCard
              testID={`${ID}-send-breaker-map-card`}
              label={t('panelView.editPanel.sendBreakerMap')}
              onPress={() => openSheet('SendBreakerMap')}
            />
          </Box>
        </SheetPart>
      </ScrollView>
    </SheetContainer>
  );
}
