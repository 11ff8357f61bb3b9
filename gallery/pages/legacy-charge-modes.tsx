/*
 * Shows the charge mode options and their modals for one charger. The store runs the app's root
 * reducer and is filled by plain dispatches when the module loads, so the rate plan and the
 * charger exist before the first render. Each modal gets its own feature flags through a context.
 */
import { configureStore } from '@reduxjs/toolkit';
import { View } from 'react-native';
import { Provider } from 'react-redux';
import { FeatureFlagContext, LaunchDarklyService } from '@/core/featureFlags';
import { WexoDriveChargeModal } from '@/legacy/components/charge-modes/WexoDriveChargeModal';
import { WexoDriveChargeOption } from '@/legacy/components/charge-modes/WexoDriveChargeOption';
import { PaletteTavelin } from '@/legacy/components/theme';
import { setBuildingData } from '@/store/building';
import { ChargeType } from '@/store/chargeOptions';
import { rootReducer } from '@/store/rootReducer';
import { bulkUpdateWexoDrives, updateRatePlan } from '@/store/wexoDrive';

/**
 * The dispatch below and the components share this id; with a different one they would ask for a
 * charger that the store doesn't hold.
 */
const hardwareId = 'charger';
const store = configureStore({ reducer: rootReducer });
store.dispatch(setBuildingData({ utilityRatePlan: 'nights' }));
// The window crosses midnight: from 21:00 to 07:00 is ten hours.
store.dispatch(updateRatePlan({ startTime: '21:00', endTime: '07:00', observeOnDays: [6, 7] }));
store.dispatch(
  bulkUpdateWexoDrives({ wexoDrives: [{ hardwareId, selectedChargeMode: 'SOLAR_CHARGING' }] }),
);

function Modal({ type, hasTopUp = true }: { type: ChargeType; hasTopUp?: boolean }) {
  // The override has to follow the spread, or the service's own value would win. The page uses it
  // to show the solar modal a second time with the flag off.
  const flags = { ...LaunchDarklyService.getAllFlagValues(), DRIVE_ON_SUNSHINE_ENABLED: hasTopUp };
  return (
    <FeatureFlagContext value={flags}>
      <View style={{ borderRadius: 40, backgroundColor: PaletteTavelin.black500 }} testID="modal">
        <WexoDriveChargeModal
          chargeType={type}
          hardwareId={hardwareId}
          params={{ doAnimation: true }}
        />
      </View>
    </FeatureFlagContext>
  );
}

export default function ChargeModes() {
  return (
    <Provider store={store}>
      <View style={{ padding: 20 }}>
        <WexoDriveChargeOption type={ChargeType.DYNAMICALLY} hardwareId={hardwareId} />
        <WexoDriveChargeOption type={ChargeType.BY_SCHEDULE} hardwareId={hardwareId} />
        <WexoDriveChargeOption type={ChargeType.BY_SOLAR} hardwareId={hardwareId} />
      </View>
      <View style={{ gap: 16 }}>
        {Object.values(ChargeType).map((type) => (
          <Modal key={type} type={type} />
        ))}
        <Modal type={ChargeType.BY_SOLAR} hasTopUp={false} />
      </View>
    </Provider>
  );
}
