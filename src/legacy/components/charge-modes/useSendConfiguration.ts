/*
 * Provides the function that sends the edited configuration, and a flag for the time it takes. A
 * press is first checked, then turned into one batch of actions: the request itself and, for a
 * schedule with a known tariff, a reload of the rate plan. The request gets two callbacks, one for
 * the follow-up work and one that clears the flag.
 */
import type { UnknownAction } from '@reduxjs/toolkit';
import { useRef, useState } from 'react';
import { BUTTON_PRESS_THROTTLE_INTERVAL } from '@/core/constants';
import { getRatePlanDetails } from '@/legacy/api/operations/getRatePlanDetails';
import { getSingleSpaceConsumption } from '@/legacy/api/operations/getSingleSpaceConsumption';
import { setPanelDriveChargeConfig } from '@/legacy/api/operations/setPanelDriveChargeConfig';
import { setShowRatePlanTimeInCoSSlider } from '@/store/app';
import { batchActions } from '@/store/batchActions';
import { ChargeType } from '@/store/chargeOptions';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import {
  mostUpstreamPanelIdSelector,
  panelIdThatOwnsSpaceSelector,
  ratePlanMasterTariffIdSelector,
  showRatePlanTimeInCoSSliderSelector,
  wexoDriveByIdSelector,
} from '@/store/selectors';
import { getConfigurationToSend } from './chargeConfig';
import { useWexoDriveChargeConfigContext } from './chargeConfigContext';
import { useWexoDriveChargeModalContext } from './chargeModalContext';

/** Sends the edited configuration. The worker of the request closes the modal and reports the success. */
export function useSendConfiguration(): [send: () => void, isSending: boolean] {
  const dispatch = useAppDispatch();
  const { chargeType, hardwareId } = useWexoDriveChargeModalContext();
  const { chargeConfiguration } = useWexoDriveChargeConfigContext();
  const panelId = useAppSelector(mostUpstreamPanelIdSelector) ?? '';
  const drive = useAppSelector(wexoDriveByIdSelector({ hardwareId }));
  // The configuration goes to the main panel, but the charger's circuit is read from the panel that
  // it belongs to.
  const circuitPanelId = useAppSelector(panelIdThatOwnsSpaceSelector(drive?.spaceId)) || panelId;
  const masterTariffId = useAppSelector(ratePlanMasterTariffIdSelector);
  const showsRatePlanTime = useAppSelector(showRatePlanTimeInCoSSliderSelector);
  const [isSending, setSending] = useState(false);
  // A ref and not state, so that a second press sees the new time even before the next render.
  const lastPress = useRef(0);

  // Works with the charger and the panel of the render in which `send` was called. Without a space
  // id there is no circuit to read, so that request is skipped.
  const onComplete = () => {
    const spaceId = drive?.spaceId;
    if (spaceId) {
      const variables = { panelId: circuitPanelId, spaceId };
      dispatch(getSingleSpaceConsumption({ variables, alerts: 'never' }));
    }
    if (showsRatePlanTime) dispatch(setShowRatePlanTimeInCoSSlider(false));
  };
  // Nothing else clears the flag, so the request has to call this after a failure too.
  const onEnd = () => setSending(false);

  const send = () => {
    const configuration = getConfigurationToSend(chargeType, chargeConfiguration, drive);
    // With nothing to send, the press has no effect and isn't timed. Refused presses don't update
    // the time either, so repeated tapping doesn't prolong the interval.
    if (!configuration || Date.now() - lastPress.current < BUTTON_PRESS_THROTTLE_INTERVAL) return;
    lastPress.current = Date.now();
    setSending(true);
    const actions: UnknownAction[] = [
      setPanelDriveChargeConfig({ panelId, ...configuration, onComplete, onEnd }),
    ];
    // The plan's details matter for a schedule only, and their request needs a tariff id.
    if (chargeType === ChargeType.BY_SCHEDULE && masterTariffId) {
      actions.push(getRatePlanDetails({ variables: { panelId, masterTariffId }, alerts: 'never' }));
    }
    dispatch(batchActions(actions));
  };

  return [send, isSending];
}
