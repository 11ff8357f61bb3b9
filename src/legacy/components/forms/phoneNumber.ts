import parsePhoneNumber, { type PhoneNumber } from 'libphonenumber-js';

/** What the field of a US phone number holds before its first digit. */
export const defaultPhoneValue = '+1 (';

/** Each 0 in brackets is a digit to type; the field writes everything else by itself. */
export const US_PHONE_MASK = '+1 ([000]) [000] [0000]';
const SLOTS = US_PHONE_MASK.replace(/[[\]]/g, '');
export const US_PHONE_MASK_LENGHT = SLOTS.length;

const digitsOf = (text: string) => text.replace(/\D/g, '').replace(/^1/, '').slice(0, 10);

/** Formats typed, pasted or automatically filled text as "+1 (415) 555 0132". */
export function formatUSPhoneNumber(text: string): string {
  const digits = [...digitsOf(text)];
  let formatted = '';
  for (const slot of SLOTS) {
    if (!digits.length) break;
    formatted += slot === '0' ? digits.shift() : slot;
  }
  return formatted;
}

export const parseUSPhoneNumber = (text: string): PhoneNumber | undefined =>
  parsePhoneNumber(text, 'US');

export const isValidPhoneNumber = (text: string) => () =>
  parseUSPhoneNumber(text)?.isValid() ?? false;

export const isPhonePopulated = (text: string) => () =>
  text.trim() !== '' && text !== defaultPhoneValue;
