import { DriveMakers } from '@/store/vehicles';

/** The make with a capital first letter. Some vehicles report it all in capitals, some in small letters. */
export const capitalizeWexoDriveMaker = <Make extends string | null | undefined>(make: Make) =>
  make && make !== DriveMakers.BMW
    ? make.charAt(0).toUpperCase() + make.slice(1).toLowerCase()
    : make;
