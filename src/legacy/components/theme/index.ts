export * from '@/ui-kit/theme/blending';
export * from '@/ui-kit/theme/palette';
export * from './fonts';
export * from './textStyles';
export * from './variant';
