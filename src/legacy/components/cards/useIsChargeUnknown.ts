import { useAppSelector } from '@/store/hooks';
import { areStorageCommsLostSelector, isBatteryCalibratingSelector } from '@/store/selectors';

/** While the battery calibrates or can't be reached, nobody knows its charge. */
export const useIsChargeUnknown = (): boolean =>
  useAppSelector(
    (state) => isBatteryCalibratingSelector()(state) || areStorageCommsLostSelector(state),
  );
