/*
 * Sets up the enrolment flow as a stack of four screens under one provider. The provider sits
 * outside the navigator, so the selected appliance and the answers outlive each move from screen
 * to screen and needn't travel as route parameters. With no initial route named, the stack starts
 * at its first entry, the list. The shared header in `screenOptions` holds for the first three
 * screens, while the last one replaces it through its own `options`.
 */
import { createStackNavigator } from '@react-navigation/stack';
import { cardStyle } from '@/legacy/navigation/headerOptions';
import {
  applianceMonitoringHeader,
  ThanksForEnrollingAppliancesHeader,
} from '@/legacy/navigation/headers/screenHeaders';
import { customHorizontalAnimation } from '@/legacy/navigation/transitions';
import type { ApplianceMonitoringParamList } from '@/shell/routeParams';
import { Routes } from '@/shell/routes';
import { ApplianceBrandModelSelection } from './ApplianceBrandModelSelection';
import { ApplianceCharacteristicsForm } from './form/ApplianceCharacteristicsForm';
import { QualifiedApplianceList } from './QualifiedApplianceList';
import { ApplianceMonitoringProvider } from './state/ApplianceMonitoringProvider';
import { ThanksForEnrollingAppliances } from './ThanksForEnrollingAppliances';

/**
 * Made once for the module. A navigator created during render would be a new component type each
 * time, which would remount the screens and lose their local state.
 */
const Stack = createStackNavigator<ApplianceMonitoringParamList>();

/** Enrols appliances in the monitoring programme, one after another. */
export const ApplianceMonitoringStack = () => (
  <ApplianceMonitoringProvider>
    <Stack.Navigator
      screenOptions={{ cardStyle, ...customHorizontalAnimation, header: applianceMonitoringHeader }}
    >
      <Stack.Screen name={Routes.QUALIFIED_APPLIANCE_LIST} component={QualifiedApplianceList} />
      <Stack.Screen
        name={Routes.APPLIANCE_CHARACTERISTICS_FORM}
        component={ApplianceCharacteristicsForm}
      />
      <Stack.Screen
        name={Routes.APPLIANCE_BRAND_MODEL_SELECTION}
        component={ApplianceBrandModelSelection}
      />
      <Stack.Screen
        name={Routes.THANKS_FOR_ENROLLING_APPLIANCES}
        component={ThanksForEnrollingAppliances}
        options={{ header: ThanksForEnrollingAppliancesHeader }}
      />
    </Stack.Navigator>
  </ApplianceMonitoringProvider>
);
