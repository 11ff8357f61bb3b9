/*
 * Picks the component for a breaker slot by its `type` and hands it the props.
 */
import type { ComponentProps } from 'react';
import { EditBreaker } from './EditBreaker';
import { EmptyBreaker } from './EmptyBreaker';
import { NamedBreaker } from './NamedBreaker';
import { OccupiedBreaker } from './OccupiedBreaker';

export type BreakerProps =
  | ({ type: 'empty' } & ComponentProps<typeof EmptyBreaker>)
  | ({ type: 'occupied' } & ComponentProps<typeof OccupiedBreaker>)
  | ({ type: 'edit' } & ComponentProps<typeof EditBreaker>)
  | ({ type: 'named' } & ComponentProps<typeof NamedBreaker>);

/**
 * The props stay in one object so that checking `type` narrows them to what the chosen component
 * accepts. An unknown type renders nothing.
 */
export const Breaker = (props: BreakerProps) => {
  switch (props.type) {
    case 'empty':
      return <EmptyBreaker {...props} />;
    case 'occupied':
      return <OccupiedBreaker {...props} />;
    case 'edit':
      return <EditBreaker {...props} />;
    case 'named':
      return <NamedBreaker {...props} />;
    default:
      return null;
  }
};
