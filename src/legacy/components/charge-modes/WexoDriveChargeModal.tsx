import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { ModalHandler } from '@/shell/modals';
import { ChargeType } from '@/store/chargeOptions';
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

const contentByChargeType: Record<ChargeType, ComponentType> = {
  [ChargeType.DYNAMICALLY]: BySpeedModal,
  [ChargeType.BY_SCHEDULE]: ByScheduleModal,
  [ChargeType.BY_SOLAR]: BySolarModal,
  [ChargeType.OFF_GRID]: DuringOutageModal,
};

export function WexoDriveChargeModal(content: ChargeModalContent) {
  return (
    <WexoDriveChargeModalProvider initial={content}>
      <WexoDriveChargeModalContent />
    </WexoDriveChargeModalProvider>
  );
}

function WexoDriveChargeModalContent() {
  const { chargeType, hardwareId } = useWexoDriveChargeModalContext();
  return (
    <View style={styles.modal}>
      <HandleIcon onClose={ModalHandler.close} />
      {hardwareId !== '' && <DriveModalGeneric key={chargeType} chargeType={chargeType} />}
    </View>
  );
}

function DriveModalGeneric({ chargeType }: { chargeType: ChargeType }) {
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
  // What has slid out of view must not widen a browser's page.
  modal: { width: '100%', overflow: 'hidden' },
});
