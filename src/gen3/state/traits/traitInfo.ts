/*
 * Checks the links by which one trait refers to another, and follows them to a state. Internal
 * links name a trait and an instance; external ones must also name the resource. Messages may lack
 * any of these, hence the guards that narrow the types.
 */
import type {
  ExternalTraitInfo,
  ResourceTraitInfo,
  TraitInfo,
  UTCTime,
} from '@/messages/io/wexo/traits/common/common';
import type { Instances } from './selectors';

/**
 * Tests that both parts are present, not what they hold: linkTo(1) passes with empty metadata.
 */
export const isValidTraitInfo = (info: TraitInfo | undefined): info is Required<TraitInfo> =>
  Boolean(info?.traitMetadata && info.traitInstanceId);

export type ValidExternalTraitInfo = Required<ExternalTraitInfo> & {
  traitInfo: Required<TraitInfo>;
};

export const isValidExternalTraitInfo = (
  info: ExternalTraitInfo | undefined,
): info is ValidExternalTraitInfo => Boolean(info?.resourceId && isValidTraitInfo(info.traitInfo));

/**
 * A link of no kind, or no link at all, is false.
 */
export function isValidResourceTraitInfo(info: ResourceTraitInfo | undefined): boolean {
  const link = info?.traitInfo;
  if (link?.oneofKind === 'internal') return isValidTraitInfo(link.internal);
  return link?.oneofKind === 'external' && isValidExternalTraitInfo(link.external);
}

/** Follows one trait's link to another. */
export const getTraitInstanceState = <State extends object>(
  info: TraitInfo | undefined,
  instances: Instances<State>,
): State | undefined => info?.traitInstanceId && instances[info.traitInstanceId.id]?.state;

/** An absent time sorts before every real one. */
export const parseUtcTimeIntoMs = (time: UTCTime | undefined): number =>
  Number(time?.timeMsec ?? 0);
