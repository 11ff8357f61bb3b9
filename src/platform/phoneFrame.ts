/** A phone needs no frame. */
export const showInPhoneFrame = (): boolean => false;
