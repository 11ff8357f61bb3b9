/*
 * Shows the SheetSelector closed in several looks and one that works, RateSelector. Its options
 * are drawn by the page, while the kit's DropdownSheet is mounted once beside the states, inside
 * InUsedTheme.
 */
import { useState } from 'react';
import { Box, Button, DropdownSheet, Icon, SheetSelector } from '@/ui-kit';
import { InUsedTheme } from '../InUsedTheme';
import { State, States } from '../States';

const rates = [{ label: 'Flat' }, { label: 'Time of use' }, { label: 'Tiered' }];

/**
 * Starts with no rate, so the placeholder has its turn until a choice is made.
 */
const RateSelector = () => {
  const [rate, setRate] = useState<{ label: string }>();
  return (
    <SheetSelector
      testID="rate"
      variant="dropdown"
      fieldLabel="Rate plan"
      placeholder="Choose a plan"
      options={rates}
      selectedOption={rate}
      rightIcon={<Icon name="arrowForward" size={24} color="neutral.900" />}
      headerProps={{ title: 'Rate plan' }}
      bodyProps={{ gap: 10, paddingBottom: 24 }}
      onRenderItem={(option, onSelectItem) => (
        <Button
          variant="secondary"
          label={option.label}
          onPress={() => {
            // The choice is stored here, because the selector only gets it back as selectedOption.
            // onSelectItem then tells the selector that an item was taken; pressing Tiered makes
            // rate the third entry of rates.
            setRate(option);
            onSelectItem();
          }}
        />
      )}
    />
  );
};

/**
 * The other selectors have constant selections and no options, so they show looks only.
 */
export default function SheetSelectorPage() {
  return (
    <Box height={844}>
      <States>
        <State name="dropdown">
          <RateSelector />
        </State>
        <State name="chosen and checked">
          <SheetSelector selectedOption={rates[0]} showCheckIcon />
        </State>
        <State name="in error">
          <SheetSelector placeholder="Choose a plan" showError errorText="Please choose a plan" />
        </State>
        <State name="disabled">
          <SheetSelector selectedOption={rates[1]} disabled />
        </State>
        <State name="small">
          <SheetSelector isSmall selectedOption={{ label: '2.4' }} />
        </State>
      </States>
      <InUsedTheme>
        <DropdownSheet />
      </InUsedTheme>
    </Box>
  );
}
