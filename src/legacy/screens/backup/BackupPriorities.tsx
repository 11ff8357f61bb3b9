import { useState } from 'react';
import { Platform, Pressable, StyleSheet, View } from 'react-native';
import { PaletteTavelin } from '@/legacy/components/theme';
import { useStatusBarStyle } from '@/shell/hooks';
import { useAppSelector } from '@/store/hooks';
import {
  isMostUpstreamPanelOffGridSelector,
  isMultiPanelBuildingSelector,
} from '@/store/selectors';
import { BucketCarousel } from './carousel/BucketCarousel';
import { ChargeSelectorSubtitle } from './scenario/ChargeSelectorSubtitle';
import { Charge } from './scenario/charge';
import { MultiPanelBackupInfo } from './scenario/MultiPanelBackupInfo';
import { PredictionClocks } from './scenario/PredictionClocks';
import { useFetchData } from './useFetchData';
import { useShowTutorialModal } from './useShowTutorialModal';

/** Which circuits stay on in an outage, and how long the battery carries them. */
export function BackupPriorities() {
  const [chosenCharge, setSelectedCharge] = useState<Charge>(Charge.CURRENT_CHARGE);
  // In an outage the estimates start from the battery's current charge, whatever was chosen before.
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);
  const selectedCharge = isOffGrid ? Charge.CURRENT_CHARGE : chosenCharge;
  const isMultiPanel = useAppSelector(isMultiPanelBuildingSelector);
  const [isTutorialWaiting, openTutorial] = useShowTutorialModal();
  useStatusBarStyle('light-content');
  useFetchData();

  return (
    <View style={styles.screen} testID="backup-priorities-container">
      <ChargeSelectorSubtitle
        selectedCharge={selectedCharge}
        setSelectedCharge={setSelectedCharge}
        containerStyle={styles.statement}
      />
      <PredictionClocks
        selectedCharge={selectedCharge}
        containerStyle={{ marginBottom: isMultiPanel ? 20 : 30 }}
      />
      {isMultiPanel && <MultiPanelBackupInfo />}
      <BucketCarousel selectedCharge={selectedCharge} />
      {isTutorialWaiting && <FirstTouch onTouch={openTutorial} />}
    </View>
  );
}

/**
 * Covers the screen, so that the first touch opens the tutorial. A browser waits for the click,
 * which would otherwise land on the open tutorial and close it.
 */
const FirstTouch = ({ onTouch }: { onTouch: () => void }) => (
  <Pressable
    accessible={false}
    tabIndex={-1}
    onPressIn={Platform.OS === 'web' ? undefined : onTouch}
    onPress={onTouch}
    style={StyleSheet.absoluteFill}
    testID="backup-priorities-first-touch"
  />
);

const styles = StyleSheet.create({
  screen: { flex: 1, paddingBottom: 20, backgroundColor: PaletteTavelin.black1000 },
  statement: { marginTop: 12, marginBottom: 20 },
});
