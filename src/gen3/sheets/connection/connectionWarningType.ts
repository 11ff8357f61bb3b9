/**
 * Tells a connection warning which kind of link it concerns.
 */
export enum ConnectionWarningType {
  WIFI = 0,
  CELLULAR = 1,
}
