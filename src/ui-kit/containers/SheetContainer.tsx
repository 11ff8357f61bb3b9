import type { PropsWithChildren } from 'react';
import { Box } from '../primitives';
import type { ColorToken } from '../theme';
import { useSafeSpacing } from './useSafeSpacing';

type Props = PropsWithChildren<{ testID?: string; bg?: ColorToken }>;

/** The body of a sheet that `openSheet` shows. It begins below the handle, so it has no top inset. */
export function SheetContainer({ children, testID, bg }: Props) {
  const { paddingBottom, marginBottom } = useSafeSpacing();
  return (
    <Box
      testID={testID}
      flex={1}
      backgroundColor={bg}
      paddingBottom={paddingBottom}
      marginBottom={marginBottom}
    >
      {children}
    </Box>
  );
}
