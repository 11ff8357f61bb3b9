import { RefreshControl, type RefreshControlProps } from 'react-native';

export type PullToRefreshProps = Pick<
  RefreshControlProps,
  'refreshing' | 'onRefresh' | 'tintColor' | 'progressViewOffset' | 'testID' | 'style' | 'children'
>;

/**
 * For the `refreshControl` of any scroll view or list, which passes in `style` and `children`. On
 * iOS it works only on a list that may bounce.
 */
export const PullToRefresh = ({ tintColor = 'white', ...props }: PullToRefreshProps) => (
  <RefreshControl
    tintColor={tintColor}
    // Android draws its spinner on a disc, which is white unless told otherwise.
    colors={[tintColor]}
    progressBackgroundColor="#2B2B2B"
    {...props}
  />
);
