/*
 * Puts together the charge modal: providers outside, then the frame with title and buttons, then
 * the content for the chosen charge type. The modal context holds the type and the charger's id,
 * and the configuration context below it holds the edits. An effect watches for an outage and
 * closes the modal when one makes the choice pointless.
 */
import { type ComponentType, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { ModalHandler } from '@/shell/modals';
import { ChargeType } from '@/store/chargeOptions';
import { useAppSelector } from '@/store/hooks';
import { isMostUpstreamPanelOffGridSelector } from '@/store/selectors';
import { HandleIcon } from '../HandleIcon';
import { BySpeedModal } from './BySpeedModal';
import { WexoDriveChargeConfigProvider } from './chargeConfigContext';
import {
  type ChargeModalContent,
  useWexoDriveChargeModalContext,
  WexoDriveChargeModalProvider,
} from './chargeModalContext';
import { DriveModalGenericWrapper } from './DriveModalGenericWrapper';
import { DuringOutageModal } from './DuringOutageModal';
import { ByScheduleModal } from './schedule/ByScheduleModal';
import { BySolarModal } from './sunshine/BySolarModal';

/**
 * The Record type makes the compiler demand content for each ChargeType, so a new type cannot be
 * added without an entry here.
 */
const contentByChargeType: Record<ChargeType, ComponentType> = {
  [ChargeType.DYNAMICALLY]: BySpeedModal,
  [ChargeType.BY_SCHEDULE]: ByScheduleModal,
  [ChargeType.BY_SOLAR]: BySolarModal,
  [ChargeType.OFF_GRID]: DuringOutageModal,
};

/**
 * The props are passed on as the provider's `initial` content; components below read the context,
 * not these props.
 */
export function WexoDriveChargeModal(content: ChargeModalContent) {
  return (
    <WexoDriveChargeModalProvider initial={content}>
      <WexoDriveChargeModalContent />
    </WexoDriveChargeModalProvider>
  );
}

function WexoDriveChargeModalContent() {
  const { chargeType, hardwareId } = useWexoDriveChargeModalContext();
  const isOffGrid = useAppSelector(isMostUpstreamPanelOffGridSelector);
  // The outage modal is exempt because it explains what happens off grid and has to stay open
  // then.
  const isOver = isOffGrid && chargeType !== ChargeType.OFF_GRID;
  // When an outage begins, the modal closes: no way of charging can be chosen then. The cards
  // beneath the modal say what the charger does meanwhile.
  useEffect(() => {
    // Closing is a side effect and so waits for the effect. It also runs on mount, which closes a
    // modal opened during an outage.
    if (isOver) ModalHandler.close();
  }, [isOver]);
  // The key remounts everything below it when the charge type changes, so the configuration
  // provider starts afresh and edits for one type do not leak into another.
  return (
    <View style={styles.modal}>
      <HandleIcon onClose={ModalHandler.close} />
      {hardwareId !== '' && <DriveModalGeneric key={chargeType} chargeType={chargeType} />}
    </View>
  );
}

function DriveModalGeneric({ chargeType }: { chargeType: ChargeType }) {
  // The capital letter matters: JSX would treat a lowercase name as a built-in element instead of
  // this variable.
  const DriveModalGenericContent = contentByChargeType[chargeType];
  return (
    <WexoDriveChargeConfigProvider>
      <DriveModalGenericWrapper>
        <DriveModalGenericContent />
      </DriveModalGenericWrapper>
    </WexoDriveChargeConfigProvider>
  );
}

const styles = StyleSheet.create({
  // Content that has slid out of view must not make the page wider in a browser.
  modal: { width: '100%', overflow: 'hidden' },
});
