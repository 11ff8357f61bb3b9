export * from './colors';
export * from './fonts';
export * from './palette';
export * from './variant';
