/*
 * Shows the surfaces that hold other content: cards, modules and the inside of an information
 * sheet. The content goes in as children, or as elements in props such as `icon` and
 * `footerContent`, so the page composes the pieces itself.
 */
import { Box, Button, Card, Icon, InformationSheetContent, Module, Text, TextType } from '@/ui-kit';
import { State, States } from '../States';

/**
 * The first card has a press handler, though an empty one, and the second has none, so the two
 * also compare a pressable card with a plain one.
 */
export default function CardPage() {
  // The sheet's content is drawn without its sheet; the Box around it supplies the background and
  // the rounded corners.
  return (
    <States>
      <State name="card">
        <Card onPress={() => {}} paddingHorizontal={24}>
          <Text variant="header6" color="primaryText">
            Panel
          </Text>
          <Icon name="arrowForward" size={24} color="primaryText" />
        </Card>
      </State>
      <State name="card with a height and colour of its own">
        <Card height={60} backgroundColor="energy.home" paddingHorizontal={24}>
          <Text color="neutral.950">Maple Street</Text>
        </Card>
      </State>
      <State name="module">
        <Box flexDirection="row" gap={12}>
          <Module variant="full" text="Inverter" width={140} height={100} />
          <Module variant="empty" width={140} height={100} />
        </Box>
      </State>
      <State name="information sheet content">
        <Box backgroundColor="dividerColor" borderRadius={35} paddingBottom={20}>
          <InformationSheetContent
            title="Invitation sent"
            subtitle={[{ text: 'Ada can now see and control your home.', textType: TextType.Text }]}
            icon={<Icon name="circleConfirm" size={48} color="mint.400" />}
            footerContent={<Button variant="primary" label="Done" />}
          />
        </Box>
      </State>
    </States>
  );
}
