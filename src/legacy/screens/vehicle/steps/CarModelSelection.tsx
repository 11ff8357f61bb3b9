/*
 * Lists the models of the make chosen before and passes the choice to goOn. "Other" sets
 * isCustomModel, which leads to the step for typing a model; a listed model sets it to false,
 * which also clears the flag left by an earlier typed model.
 */
import { OTHER_OPTION } from '@/core/constants';
import { getDriveIconKey } from '@/legacy/components/charger-avatar/vehiclePictures';
import { VehiclePersonalizationFields } from '../funnel/options';
import { useStepStackContext } from '../funnel/StepStackContext';
import { funnelTexts, PersonalizationSteps } from '../funnel/steps';
import { OptionList } from './OptionList';

export function CarModelSelection() {
  const { personalization, goOn } = useStepStackContext();
  const { make } = personalization;
  return (
    <OptionList
      field={VehiclePersonalizationFields.MODEL}
      make={make}
      placeholder={funnelTexts('CarModelSelection.placeholder')}
      withOther
      iconOf={(model) => getDriveIconKey(make, model)}
      onChoose={({ field: model }) =>
        goOn(PersonalizationSteps.CAR_MODEL_SELECTION, {
          model,
          isCustomModel: model === OTHER_OPTION,
        })
      }
    />
  );
}
