/*
 * Opens two bottom sheets from buttons, one short with an input and one long enough to scroll.
 * createSheets ties the parts together: its functions open and close by name, and the Sheets
 * component, mounted at the end of the page, is where the content appears.
 */
import { Box, Button, createSheets, Sheet, Text, TextInput, TextType } from '@/ui-kit';
import { InUsedTheme } from '../InUsedTheme';

/**
 * Called once at module level, so the buttons and the mounted Sheets share one set. The property
 * names short and long are the names openSheet accepts.
 */
const { openSheet, closeSheet, Sheets } = createSheets({
  short: ({ closeSheet }) => (
    <Sheet.Container paddingBottom={24}>
      <Sheet.Header
        title="Battery reserve"
        subtitle={[
          { text: 'The part of your battery that waits for an outage.', textType: TextType.Text },
          { text: 'Learn more', textType: TextType.LinkText },
        ]}
        onClose={closeSheet}
      />
      <TextInput fieldLabel="Reserve" placeholder="20" keyboardType="numeric" />
      <Sheet.Footer paddingHorizontal={0}>
        <Button variant="primary" flavor="emphasized" label="Save" onPress={closeSheet} />
      </Sheet.Footer>
    </Sheet.Container>
  ),
  // Forty rows do not fit the page's height of 844, so they go into Sheet.Body, while the header
  // stays outside it.
  long: ({ closeSheet }) => (
    <Sheet.Container>
      <Sheet.Header title="Circuits" withDivider onClose={closeSheet} />
      <Sheet.Body testID="sheet-body">
        {Array.from({ length: 40 }, (_, circuit) => `Circuit ${circuit + 1}`).map((circuit) => (
          <Text key={circuit} color="primaryText" paddingVertical={12}>
            {circuit}
          </Text>
        ))}
      </Sheet.Body>
    </Sheet.Container>
  ),
});

/**
 * The third button opens the same short sheet with other options; the backdrop is chosen per
 * opening, not per sheet.
 */
export default function SheetPage() {
  return (
    <Box height={844}>
      <Box padding={22} gap={12}>
        <Button variant="secondary" label="Short sheet" onPress={() => openSheet('short')} />
        <Button variant="secondary" label="Long sheet" onPress={() => openSheet('long')} />
        <Button
          variant="secondary"
          label="Without a backdrop"
          onPress={() => openSheet('short', { withBackdrop: false })}
        />
        <Button variant="tertiary" label="Close" onPress={closeSheet} />
      </Box>
      <InUsedTheme>
        <Sheets />
      </InUsedTheme>
    </Box>
  );
}
