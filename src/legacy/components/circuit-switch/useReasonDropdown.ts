/*
 * Returns a function that shows a circuit's reason as an info notice after a short delay. Presses
 * that come too soon are dropped, not queued.
 */
import { useRef } from 'react';
import { sleep } from '@/core/utilities';
import { dropdownSelector, showDropdown } from '@/store/alert';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { buildTranslate } from '@/texts/legacy';
import { type DisabledReason, getDisabledDropdownTitle, stateDisabled } from './disabledReasons';

const THROTTLE = 1000;
const DELAY = 500;

const translate = buildTranslate('screens.CircuitDashboard');

/** Shows why a circuit can't be switched, unless a notice is on the screen or about to come. */
export function useReasonDropdown() {
  const dispatch = useAppDispatch();
  const isShown = useAppSelector((state) => dropdownSelector(state).isDropdownAlertShown);
  const quietUntil = useRef(0);

  return async (reason: DisabledReason) => {
    if (isShown || Date.now() < quietUntil.current) return;
    // Set before the wait, so presses during it are dropped too. After a press at 0 ms the notice
    // is dispatched at about 500, and a press at 700 is ignored whatever isShown says.
    quietUntil.current = Date.now() + THROTTLE;
    await sleep(DELAY);
    const title = translate(getDisabledDropdownTitle(reason));
    dispatch(showDropdown({ type: 'info', title, message: stateDisabled[reason] }));
  };
}
