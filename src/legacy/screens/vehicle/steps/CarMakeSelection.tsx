/*
 * Shows the list of makes and decides how a chosen one goes on. In demo mode the choice leads
 * straight to the next step; otherwise a modal is given two ways forward, to continue with the
 * make or to start connecting a vehicle. The connection is handed the same continueWith, so the
 * make is stored alike on each way.
 */
import { useState } from 'react';
import { OTHER_OPTION } from '@/core/constants';
import { driveAvatarByMake } from '@/legacy/components/charger-avatar/vehiclePictures';
import { useEmbeddedBrowser } from '@/legacy/components/EmbeddedBrowser';
import { SmartcarBrowser } from '@/legacy/components/vehicle-connection/SmartcarBrowser';
import { useAppSelector } from '@/store/hooks';
import { isDemoModeSelector } from '@/store/selectors';
import { type VehicleOption, VehiclePersonalizationFields } from '../funnel/options';
import { useStepStackContext } from '../funnel/StepStackContext';
import { funnelTexts, PersonalizationSteps } from '../funnel/steps';
import { OptionList } from './OptionList';
import { openSelectionFunnelModal } from './selectionFunnelModal';
import { useVehicleConnection } from './useVehicleConnection';

/** Asks for the make. If a vehicle of this make can be connected, the other steps can be skipped. */
export function CarMakeSelection() {
  const { goOn } = useStepStackContext();
  const isDemoMode = useAppSelector(isDemoModeSelector);
  // The connection's callback gets no make, so the one pressed last is kept for it.
  const [lastPressed, setLastPressed] = useState('');
  const [browser, { openBrowser }] = useEmbeddedBrowser();

  // "Other" is stored as the make for now; its flag leads to the step where the typed name
  // replaces it.
  const continueWith = (make: string) =>
    goOn(PersonalizationSteps.CAR_MAKE_SELECTION, { make, isCustomMake: make === OTHER_OPTION });
  const { isConnecting, connect, answers } = useVehicleConnection(openBrowser, () =>
    continueWith(lastPressed),
  );
  const choose = ({ field: make, supportSmartcar }: VehicleOption) => {
    setLastPressed(make);
    if (isDemoMode) continueWith(make);
    else openSelectionFunnelModal(make, supportSmartcar, continueWith, connect);
  };

  return (
    <>
      <SmartcarBrowser ref={browser} {...answers} />
      <OptionList
        field={VehiclePersonalizationFields.MAKE}
        placeholder={funnelTexts('CarMakeSelection.placeholder')}
        withOther
        isBusy={isConnecting}
        iconOf={(make) => driveAvatarByMake[make]}
        onChoose={choose}
      />
    </>
  );
}
