/*
 * Stacks settings items with an even gap, in the order given; an empty list leaves an empty Box.
 */
import { Box } from '../primitives';
import {
  SettingsSectionItem,
  type SettingsSectionItemProps,
} from '../settings-section-item/SettingsSectionItem';
import { SETTINGS_SECTION_LIST_GAP } from './constants';

/**
 * `testID` is mandatory here because it is also the React key, so it must be unique within the
 * list.
 */
type Props = { sections: readonly (SettingsSectionItemProps & { testID: string })[] };

export const SettingsSectionList = ({ sections }: Props) => (
  <Box gap={SETTINGS_SECTION_LIST_GAP}>
    {sections.map((section) => (
      <SettingsSectionItem key={section.testID} {...section} />
    ))}
  </Box>
);
