/*
 * Shows the tutorial as a pager between a title and a bottom bar with the page track and an exit
 * button. The pager and the track share `scrollX`, and both get the window's width, which must be
 * the same for the bar to stand on the right dot. While the store's flag is set, showing the modal
 * also dispatches an action to the store.
 */
import { useEffect } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { isSmallerScreen } from '@/core/screenSize';
import { ModalHandler } from '@/shell/modals';
import { setShowBackupPrioritiesTutorial } from '@/store/app';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { showBackupPrioritiesTutorialSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { Pager } from '@/ui-kit';
import { CustomIcon, CustomIconKey } from '../CustomIcon';
import { Text } from '../Text';
import { TextOnlyButton } from '../TextOnlyButton';
import { PaletteTavelin, TextStyles } from '../theme';
import { BackupPrioritesModalCard } from './BackupPrioritesModalCard';
import { PageTrack } from './PageTrack';
import { tutorialCards } from './tutorialCards';

const translate = buildTranslate('common.backupPriorities.modal');

/** Four pages on how cards are moved and what the columns mean. */
export function BackupPrioritiesModal() {
  // Read through the hook, so the pages follow a rotation or a resized window. In a window 800
  // high, the pager gets 800 * 0.64 = 512.
  const { width, height } = useWindowDimensions();
  // A shared value instead of state, so that scrolling can move the bar without rendering the
  // modal again.
  const scrollX = useSharedValue(0);
  const dispatch = useAppDispatch();
  const isUnseen = useAppSelector(showBackupPrioritiesTutorialSelector);
  useEffect(() => {
    // Runs after the render, since a render mustn't dispatch. With the flag off, opening the modal
    // dispatches nothing.
    if (isUnseen) dispatch(setShowBackupPrioritiesTutorial());
  }, [isUnseen, dispatch]);

  // Each page is keyed by the first piece of its text, so no two cards may begin with the same
  // piece.
  return (
    <View testID="backup-priorities-modal-container">
      <View style={styles.grabBar} />
      <View style={styles.titleRow}>
        <CustomIcon iconKey={CustomIconKey.HINT} size={22} />
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {translate('title')}
        </Text>
      </View>
      <Pager
        name={translate('title')}
        pageWidth={width}
        scrollX={scrollX}
        style={{ height: height * 0.64 }}
        testID="backup-priorities-modal-pager"
      >
        {tutorialCards.map((card) => (
          <BackupPrioritesModalCard key={card.text[0]} width={width} singleCard={card} />
        ))}
      </Pager>
      <View style={styles.bottomBar}>
        <View style={styles.third} />
        <View style={styles.third}>
          <PageTrack scrollX={scrollX} pageWidth={width} />
        </View>
        <View style={styles.third}>
          <TextOnlyButton
            text={translate('exit')}
            textColor={PaletteTavelin.white100}
            textStyle={TextStyles.labelLarge}
            onPress={ModalHandler.close}
            testID="backup-priorities-modal-exit-button"
          />
        </View>
      </View>
    </View>
  );
}

/**
 * The bottom bar holds three boxes of 30% each, the first of them empty, which keeps the track in
 * the middle however long the exit text is. In a bar 400 wide the boxes take 120 each, and the
 * remaining 40 is split into four gaps of 10.
 */
const styles = StyleSheet.create({
  grabBar: {
    alignSelf: 'center',
    width: 32,
    height: 5,
    marginTop: 12,
    borderRadius: 2.5,
    backgroundColor: PaletteTavelin.white100,
    opacity: 0.14,
  },
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    marginTop: 20,
    marginBottom: 8,
    paddingHorizontal: 20,
  },
  title: { ...TextStyles.titleSmall, flexShrink: 1, color: PaletteTavelin.white100 },
  bottomBar: {
    height: isSmallerScreen ? 60 : 100,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    backgroundColor: PaletteTavelin.black800,
  },
  third: { width: '30%', alignItems: 'center' },
});
