/*
 * Gives components isChargeUnknownSelector's answer from the store as a hook.
 */
import { useAppSelector } from '@/store/hooks';
import { isChargeUnknownSelector } from '@/store/selectors';

export const useIsChargeUnknown = (): boolean => useAppSelector(isChargeUnknownSelector);
