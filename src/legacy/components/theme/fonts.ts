/** The typeface's family names by weight, as the legacy screens call them. */
export { fontFamilies as FontsTavelin } from '@/ui-kit/fonts';
