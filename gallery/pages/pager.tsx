/*
 * Exercises the kit's Pager with full-width pages, narrow pages and explicit offsets. Each Example
 * prints what its pager reports and which page button was pressed, so movement and presses can be
 * followed in the text.
 */
import { useRef, useState } from 'react';
import { Box, Button, Pager, type PagerHandle, type PagerProps, Text } from '@/ui-kit';

const PAGES = ['Garage', 'Driveway', 'Barn'];

/**
 * The remaining props are spread after the handlers, so an onRest or onMoveStart passed in would
 * replace the one that updates the text.
 */
function Example({ name, ...props }: Omit<PagerProps, 'children'>) {
  // Filled once the Pager mounts. The button below calls goToPage(2) through it: pages count from
  // 0, so 2 is Barn, the last of three.
  const pager = useRef<PagerHandle>(null);
  // Stays 'Not moved' until the pager reports something, even with initialPage={1}. Resting on
  // page 1 then gives 'At Driveway'.
  const [state, setState] = useState('Not moved');
  const [pressed, setPressed] = useState<string>();
  return (
    <Box testID={name} gap={8}>
      <Text color="primaryText" paddingHorizontal={22}>
        {name}: {state}
        {pressed && `, ${pressed} pressed`}
      </Text>
      <Pager
        ref={pager}
        name={name}
        onMoveStart={() => setState('Moving')}
        onRest={(page) => setState(`At ${PAGES[page]}`)}
        {...props}
      >
        {PAGES.map((page) => (
          <Box key={page} paddingHorizontal={8} paddingVertical={24}>
            <Button variant="secondary" label={page} onPress={() => setPressed(page)} />
          </Box>
        ))}
      </Pager>
      <Button variant="tertiary" label="To the last" onPress={() => pager.current?.goToPage(2)} />
    </Box>
  );
}

export default function PagerPage() {
  return (
    <Box paddingVertical={22} gap={24}>
      <Example name="Whole pages" />
      <Example name="Narrow pages" pageWidth={280} initialPage={1} />
      <Example
        name="Given offsets"
        pageWidth={344}
        offsets={[0, 357, 701]}
        contentContainerStyle={{ paddingHorizontal: 23, gap: 10 }}
      />
    </Box>
  );
}
