/*
 * Shows the kit's Selectable in three flavours, as a number and in its small height. Every example
 * is a Chip, which keeps the selection itself so that a press can change it.
 */
import { type ComponentProps, useState } from 'react';
import { Box, Selectable } from '@/ui-kit';
import { State, States } from '../States';

const Chip = (props: ComponentProps<typeof Selectable>) => {
  // The selected prop is only the first value. Left out, the state starts undefined rather than
  // false.
  const [selected, setSelected] = useState(props.selected);
  return <Selectable {...props} selected={selected} onSelected={setSelected} />;
};

/**
 * The flavours are marked as const so that they keep their literal types; as plain strings they
 * would not fit the flavor prop.
 */
export default function SelectablePage() {
  return (
    <States>
      {(['common', 'mint', 'gray-out'] as const).map((flavor) => (
        <State key={flavor} name={flavor}>
          <Box flexDirection="row" flexWrap="wrap" gap={8}>
            <Chip flavor={flavor} text="Weekdays" testID={flavor} />
            <Chip flavor={flavor} text="Every day" selected />
            <Chip flavor={flavor} text="Never" disabled />
          </Box>
        </State>
      ))}
      <State name="number">
        <Box flexDirection="row" gap={8}>
          <Chip variant="number" />
          <Chip variant="number" number={2} selected />
          <Chip variant="number" number={3} disabled />
        </Box>
      </State>
      <State name="small">
        <Box flexDirection="row" gap={8}>
          <Chip height="small" text="Flat" selected flavor="mint" />
          <Chip height="small" text="Time of use" flavor="mint" />
        </Box>
      </State>
    </States>
  );
}
