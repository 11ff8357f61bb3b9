import { DriveMakers } from '@/store/vehicles';

/** The make as it is written: some vehicles tell theirs in capitals, some in small letters. */
export const capitalizeWexoDriveMaker = <Make extends string | null | undefined>(make: Make) =>
  make && make !== DriveMakers.BMW
    ? make.charAt(0).toUpperCase() + make.slice(1).toLowerCase()
    : make;
