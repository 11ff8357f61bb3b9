/*
 * Gathers small components on one page, grouped into a section with a switch row, instructions,
 * and alerts with data cards. Only the switch row changes the page's state when pressed; the other
 * handlers do nothing.
 */
import { useState } from 'react';
import Svg, { Rect } from 'react-native-svg';
import { DataCard } from '@/gen3/components/DataCard';
import { GreyText } from '@/gen3/components/GreyText';
import { InstructionItem } from '@/gen3/components/InstructionItem';
import { SectionContainer } from '@/gen3/components/SectionContainer';
import { TextToggleRow } from '@/gen3/components/TextToggleRow';
import { TypeAlertIcon } from '@/gen3/components/TypeAlertIcon';
import { Box, Colors } from '@/ui-kit';
import { State, States } from '../States';

/**
 * Fills the handlers whose effect would lie outside this page, so pressing edit, reset or a data
 * card changes nothing.
 */
const ignore = () => {};

/**
 * InstructionItem receives this component itself, not an element, and so can hand it a size. The
 * fixed viewBox scales the drawing to that size: at 148.5 by 60 all lengths halve, and the corner
 * radius of 12 comes out as 6.
 */
const Picture = (size: { width: number; height: number }) => (
  <Svg {...size} viewBox="0 0 297 120">
    <Rect width={297} height={120} rx={12} fill={Colors.neutral[900]} />
  </Svg>
);

export default function SmallPartsPage() {
  // The row gets the setter itself as onToggle, so whatever value it reports becomes the next
  // isOn.
  const [isOn, setIsOn] = useState(true);
  return (
    <States>
      <State name="section, switch row and grey text">
        <SectionContainer title="Main panel" onEditPress={ignore}>
          <TextToggleRow
            testID="outage"
            text="When the grid goes down and the home runs on its battery"
            isOn={isOn}
            onToggle={setIsOn}
          />
          <GreyText text="The battery is not connected." />
        </SectionContainer>
      </State>
      <State name="instructions">
        <Box marginHorizontal={-22} gap={20}>
          <InstructionItem
            testID="first"
            numberIconName="numberOne"
            title="Make sure your router is plugged in."
          />
          <InstructionItem
            testID="second"
            numberIconName="numberTwo"
            title="Check the lights on the panel to see if the router's breaker is off."
            imageSrc={Picture}
            imageSize={{ width: 297, height: 120 }}
            buttonLabel="Reset all breakers to on"
            onButtonPress={ignore}
          />
        </Box>
      </State>
      <State name="alerts and data cards">
        <Box flexDirection="row" gap={10}>
          <TypeAlertIcon variant="critical" />
          <TypeAlertIcon />
        </Box>
        <Box flexDirection="row" gap={10}>
          <DataCard
            testId="usage"
            icon="flashOn"
            iconColor="energy.home"
            text="Usage"
            onPress={ignore}
          />
          <DataCard
            testId="settings"
            icon="settings"
            iconColor="mint.400"
            text="Settings"
            onPress={ignore}
          />
        </Box>
      </State>
    </States>
  );
}
