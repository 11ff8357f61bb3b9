/*
 * Binds a translate function to each group of the event screen's texts, so that callers pass short
 * keys such as 'title'.
 */
import { buildTranslate } from '@/texts/legacy';

const PREFIX = 'screens.KindraEvent.kindraEventInfo';

export const kindraEventTexts = buildTranslate(PREFIX);
export const headerTexts = buildTranslate(`${PREFIX}.header`);
export const recapLinkTexts = buildTranslate(`${PREFIX}.recapLinkToSettings`);
export const eventDetailsTexts = buildTranslate(`${PREFIX}.details`);
export const affectedCircuitsTexts = buildTranslate(`${PREFIX}.affectedCircuits`);
export const managedAppliancesTexts = buildTranslate(`${PREFIX}.managedAppliances`);
export const restoredAppliancesTexts = buildTranslate(`${PREFIX}.restoredAppliances`);

/**
 * Both groups must have these two keys, since the same component asks for them during an event and
 * in its recap.
 */
export const getTextByKey = (isRecapScreen: boolean, key: 'title' | 'link'): string =>
  isRecapScreen ? restoredAppliancesTexts(key) : managedAppliancesTexts(key);
