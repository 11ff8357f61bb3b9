export enum RequestState {
  Pending,
  InProgress,
  Complete,
  /** Not sent, because no panel was current. */
  Canceled,
  Failed,
}
