/*
 * Holds the answers of the vehicle funnel and turns them into navigation and a save request. A
 * step hands its answer to goOn, which merges it and opens the next route; the step that ends the
 * funnel calls save instead, which sends everything gathered and, on completion, calls finish. The
 * step raises its loading flag before it calls save, and save lowers it.
 */
import { useState } from 'react';
import { sleepWithCallback } from '@/core/utilities';
import {
  createWexoDrivePersonalization,
  updateWexoDrivePersonalization,
} from '@/legacy/api/operations/wexoDrivePersonalization';
import { showUnknownErrorDropdown } from '@/shell/alerts';
import { useMergeState, useRouteParams } from '@/shell/hooks';
import { Routes } from '@/shell/routes';
import { NavigationService } from '@/shell/services/navigation';
import { setLoading } from '@/store/app';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  mostUpstreamPanelIdSelector,
  selectedCircuitSelector,
  wexoDrivePersonalizationByIdSelector,
} from '@/store/selectors';
import { createOptionsCache } from './options';
import type { Funnel, Personalization } from './StepStackContext';
import { getNextStep } from './steps';

/** A step's loading flag stays set until the next screen covers the step. */
const LOWER_FLAG_AFTER = 1000;

const UNKNOWN_VEHICLE: Personalization = { make: '', model: '', year: null, version: null };

type Vehicle = { make?: string | null; model?: string | null };
/**
 * Used both to write the circuit's name and to recognise it later, so both must keep the same
 * format, such as "Kia Niro".
 */
const circuitNameOf = ({ make, model }: Vehicle) => `${make} ${model}`;

/** What the steps share, from the first choice to the save. */
export function useFunnel(): Funnel {
  const dispatch = useAppDispatch();
  const { hardwareId, spaceId, targetScreen, targetScreenParams } = useRouteParams(
    Routes.WEXO_DRIVE_PERSONALIZATION_FUNNEL,
  );
  const panelId = useAppSelector(mostUpstreamPanelIdSelector);
  const saved = useAppSelector(wexoDrivePersonalizationByIdSelector({ hardwareId }));
  const circuitName = useAppSelector((state) => selectedCircuitSelector(spaceId)(state)?.name);
  const isCircuitNamedAfterVehicle = !!saved && circuitName === circuitNameOf(saved);
  const [personalization, setPersonalization] = useMergeState(UNKNOWN_VEHICLE);
  // Passed uncalled, so React creates the cache on the first render only, and the steps share it
  // while the funnel stays mounted.
  const [options] = useState(createOptionsCache);

  const goOn: Funnel['goOn'] = (from, choice) => {
    setPersonalization(choice);
    // `personalization` still holds the old answers in this render, so the choice is laid over
    // them. Without that, picking "Other" as the make would lead to the list of models.
    const next = getNextStep(from, { ...personalization, ...choice });
    if (next) NavigationService.navigate(next);
  };

  const finish = () => {
    // targetScreen comes last so that the target's own params cannot replace it; they may replace
    // the two ids.
    const params = { hardwareId, spaceId, ...targetScreenParams, targetScreen };
    NavigationService.navigate(targetScreen, params, { inverseAnimation: true });
  };

  const save: Funnel['save'] = (details, { flag, namesCircuit, isInFront }) => {
    // The two flags only steer the funnel and are kept out of the request. The details win over
    // the earlier answers.
    const { isCustomMake, isCustomModel, ...vehicle } = { ...personalization, ...details };
    // The service can validate only the vehicles of its own lists.
    const validate = !isCustomMake && !isCustomModel;
    const variables = { panelId, hardwareId, spaceId, ...vehicle, validate };
    const lowerFlag = () =>
      sleepWithCallback(LOWER_FLAG_AFTER, () => dispatch(setLoading({ [flag]: false })));
    const errand = {
      ...(namesCircuit && { circuitName: circuitNameOf(personalization) }),
      // If the user has left the step meanwhile, no other screen may open.
      onComplete: () => isInFront() && finish(),
      onEnd: lowerFlag,
    };
    // Without both ids no request is sent, yet the flag must still be lowered, or the step would
    // keep its spinner.
    if (!hardwareId || !spaceId) {
      dispatch(showUnknownErrorDropdown());
      return lowerFlag();
    }
    // An id from an earlier save means an update; without one the vehicle is created.
    const drivePersonalizationId = saved?.drivePersonalizationId;
    dispatch(
      drivePersonalizationId
        ? updateWexoDrivePersonalization({
            variables: { ...variables, drivePersonalizationId },
            ...errand,
          })
        : createWexoDrivePersonalization({ variables, ...errand }),
    );
  };

  return {
    hardwareId,
    personalization,
    options,
    goOn,
    isCircuitNamedAfterVehicle,
    save,
    finish,
  };
}
