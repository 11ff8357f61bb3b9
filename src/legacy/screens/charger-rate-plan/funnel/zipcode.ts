/**
 * Accepts exactly five digits as a zip code and supplies the zip code field's starting values.
 */
export const ZIPCODE_LENGTH = 5;

export const checkZipcodeIsCorrect = (text: string): boolean =>
  text.length === ZIPCODE_LENGTH && /^\d+$/.test(text);

export const getInitialData = (homeZipcode?: string | null, funnelZipcode?: string) => ({
  zipcode: homeZipcode ?? funnelZipcode ?? '',
  zipcodeError: '',
  autofocusTextInput: true,
});
