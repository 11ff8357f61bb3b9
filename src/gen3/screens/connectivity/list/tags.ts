/*
 * Holds the colour and text of each tag that the connectivity cards use, keyed by connection
 * status or by signal grade. The texts are looked up once, when the module loads.
 */
import { SignalStrength } from '@/gen3/state/signalStrength';
import { gen3Texts } from '@/texts/gen3';

const text = (name: 'connected' | 'notConnected' | 'noInternet' | 'poor' | 'fair' | 'good') =>
  gen3Texts.t(`settings:connectivityList.tagText.${name}`);

/**
 * Good and excellent signals get the same tag; only the card's icon tells them apart.
 */
export const TAGS = {
  connected: { color: 'blue', text: text('connected') },
  notConnected: { color: 'outlined', text: text('notConnected') },
  unknown: { color: 'outlined', text: gen3Texts.t('common:unknown') },
  noInternet: { color: 'red', text: text('noInternet') },
  [SignalStrength.POOR]: { color: 'red', text: text('poor') },
  [SignalStrength.FAIR]: { color: 'yellow', text: text('fair') },
  [SignalStrength.GOOD]: { color: 'green', text: text('good') },
  [SignalStrength.EXCELLENT]: { color: 'green', text: text('good') },
} as const;
