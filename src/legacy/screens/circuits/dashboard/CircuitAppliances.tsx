/*
 * Joins the title, the add button and the list of a circuit's appliances, and holds the one piece
 * of state they share: whether the invitation was closed. Adding and editing both lead to the same
 * screen, so the list here is just a way in.
 */
import { useState } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { Text } from '@/legacy/components/Text';
import { PaletteTavelin, TextStyles } from '@/legacy/components/theme';
import { navigateTo } from '@/shell/navigateTo';
import { Routes } from '@/shell/routes';
import { useAppSelector } from '@/store/hooks';
import { selectedCircuitAppliancesSelector } from '@/store/selectors';
import { buildTranslate } from '@/texts/legacy';
import { Appliances } from './Appliances';
import { BlockTitle } from './BlockTitle';

const translate = buildTranslate('screens.CircuitDashboard');

/** The appliances that the circuit powers, or an invitation to list them. */
export function CircuitAppliances({ spaceId }: { spaceId: string }) {
  // The selector may give nothing for the circuit, which is treated as an empty list.
  const appliances = useAppSelector(selectedCircuitAppliancesSelector(spaceId)) ?? [];
  // Kept just while this component is mounted, so a closed invitation comes back the next time the
  // circuit is opened.
  const [dismiss, setDismiss] = useState(false);
  // With no appliances the title is the `noAppliances` text and the add button is hidden, since
  // the invitation offers adding itself. Closing the invitation makes this true, so the button
  // appears and adding stays possible.
  const isListed = appliances.length > 0 || dismiss;
  // A callback with the route and circuit already bound; nothing opens until it is pressed.
  const openAppliances = navigateTo(Routes.CIRCUIT_APPLIANCES, { spaceId });

  return (
    <>
      <BlockTitle title={translate(isListed ? 'appliancesTitle' : 'noAppliances')}>
        {isListed && (
          <TouchableOpacity
            accessibilityRole="button"
            hitSlop={20}
            onPress={openAppliances}
            style={styles.add}
            testID="circuit-dashboard-add-button-touchable"
          >
            <Text style={styles.addText}>{translate('addButton')}</Text>
            <CustomIcon iconKey={CustomIconKey.ADD} size={16} />
          </TouchableOpacity>
        )}
      </BlockTitle>
      <Appliances
        appliances={appliances}
        addAppliance={openAppliances}
        editAppliance={openAppliances}
        dismiss={dismiss}
        onPressDismiss={() => setDismiss(true)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  add: { flexDirection: 'row', alignItems: 'center', columnGap: 6 },
  addText: { ...TextStyles.paragraph, color: PaletteTavelin.white100 },
});
