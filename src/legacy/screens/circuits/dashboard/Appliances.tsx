/*
 * Lists a circuit's appliances as buttons, or shows an invitation in their place while the list is
 * empty. Whether the invitation was closed is the parent's state, which comes in as `dismiss` and
 * is changed through `onPressDismiss`.
 */
import { StyleSheet, View } from 'react-native';
import { kebabCase } from '@/core/utilities';
import { MAX_APPLIANCES } from '@/legacy/components/appliances/constants';
import { AppliancesIconKey, CustomIcon } from '@/legacy/components/CustomIcon';
import type { Appliance } from '@/store/spaces';
import { ApplianceButton } from './ApplianceButton';
import { EmptySpaces } from './EmptySpaces';

interface AppliancesProps {
  /**
   * May be longer than `MAX_APPLIANCES`, but the surplus gets no button.
   */
  appliances: readonly Appliance[];
  addAppliance: () => void;
  editAppliance: (appliance: Appliance) => void;
  /** The homeowner has closed the invitation to list appliances. */
  dismiss: boolean;
  onPressDismiss: () => void;
}

/**
 * An empty list that was dismissed renders just the empty container. Once there is an appliance,
 * the invitation is gone whatever `dismiss` says.
 */
export const Appliances = ({
  appliances,
  addAppliance,
  editAppliance,
  dismiss,
  onPressDismiss,
}: AppliancesProps) => (
  <View style={styles.list} testID="circuit-dashboard-appliances">
    {!appliances.length && !dismiss && (
      <EmptySpaces addAppliance={addAppliance} onPressDismiss={onPressDismiss} />
    )}
    {appliances.slice(0, MAX_APPLIANCES).map((appliance) => (
      <View key={appliance.applianceId} style={styles.slot}>
        <ApplianceButton
          Icon={
            <CustomIcon
              iconKey={AppliancesIconKey[appliance.icon as AppliancesIconKey]}
              size={35}
            />
          }
          name={appliance.name}
          onPress={() => editAppliance(appliance)}
          testID={`appliance-button-${kebabCase(appliance.name ?? '')}`}
        />
      </View>
    ))}
  </View>
);

/**
 * The slot is one point higher than the button's 63, and its margins put 10 points between
 * neighbours.
 */
const styles = StyleSheet.create({
  list: { width: '100%' },
  slot: { height: 64, marginVertical: 5 },
});
