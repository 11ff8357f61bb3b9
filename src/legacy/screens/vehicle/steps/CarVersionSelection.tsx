/*
 * Lists the versions of the chosen make and model, and saves the vehicle as soon as one is
 * pressed, since no step follows. The list is there at once, because the year's step has loaded it
 * into the shared cache before it opens this one.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { sleepWithCallback } from '@/core/utilities';
import { setLoading } from '@/store/app';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { loadingSelector } from '@/store/selectors';
import { VehiclePersonalizationFields } from '../funnel/options';
import { useStepStackContext } from '../funnel/StepStackContext';
import { funnelTexts } from '../funnel/steps';
import { OptionList } from './OptionList';

/** The year's step keeps its spinner until this step covers it. */
const RELEASE_YEAR_AFTER = 500;

export function CarVersionSelection() {
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const { personalization, isCircuitNamedAfterVehicle, save } = useStepStackContext();
  const isSaving = useAppSelector(loadingSelector('updatingDriveVersionPersonalization'));

  // goOn leaves the year's flag raised, so it is lowered from here. Without this the year would
  // still show its spinner after a step back.
  useEffect(() => {
    sleepWithCallback(RELEASE_YEAR_AFTER, () =>
      dispatch(setLoading({ updatingDriveYearPersonalization: false })),
    );
  }, [dispatch]);

  return (
    <OptionList
      field={VehiclePersonalizationFields.VERSION}
      make={personalization.make}
      model={personalization.model}
      placeholder={funnelTexts('CarVersionSelection.placeholder')}
      isBusy={isSaving}
      onChoose={({ field: version }) => {
        // Raised before save, which only lowers it. Meanwhile the rows are hidden, so no second
        // version can be pressed.
        dispatch(setLoading({ updatingDriveVersionPersonalization: true }));
        save(
          { version },
          {
            flag: 'updatingDriveVersionPersonalization',
            namesCircuit: isCircuitNamedAfterVehicle,
            isInFront: navigation.isFocused,
          },
        );
      }}
    />
  );
}
