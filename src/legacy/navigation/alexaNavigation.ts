/** Opens the Alexa screen without the answer of an earlier linking. */
export const ALEXA_SCREEN_CLEAN_PARAMS = { _code: '', error: '', errorDescription: '' };
