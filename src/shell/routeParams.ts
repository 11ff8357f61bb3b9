import type { NavigatorScreenParams } from '@react-navigation/native';
import type {
  DestinationParameters,
  LinkPath,
} from '@/messages/io/wexo/services/common_dispatch/common_dispatch';
import type { ExtraRoute, RouteOfTab, TabRoute } from './routePlaces';
import type { GEN3_APP, RouteName, Routes } from './routes';
import type { MfaTypes } from './services/authentication/secondFactor';

/** Parameters that may be left out, each or all. */
type Optional<Params> = Partial<Params> | undefined;

/** A navigator opens at its first screen, or at `{ screen, params }`. */
export type Nested<List extends object> = NavigatorScreenParams<List> | undefined;

/** The panel that the screen is about. Without it, that is the panel next to the grid. */
type OfPanel = { panelId: string };
/** The testing mode, which sends nothing. */
type Testable = { hiddenAccess: boolean };
type FromFeed = { fromFeed: boolean };
type FromSettings = { fromSettings: boolean };

export interface OnboardingStepParams {
  /** Opened as a step of the onboarding, which then goes on. */
  fromOnboarding?: boolean;
  /** The home of an invitation. Without it the step is about the user's own home. */
  nextBuilding?: { buildingId: string; streetLine?: string | null };
  remainOnboarding?: boolean;
}

export interface VehicleAccountParams {
  /** The screen that opens once the user has named the vehicle's make and model. */
  targetScreen:
    | typeof Routes.DRIVE
    | typeof Routes.CIRCUIT_DASHBOARD
    | typeof Routes.VEHICLE_ACCOUNT;
  targetScreenParams?: { initialAvatarIndex?: number };
  /** The charger. */
  hardwareId: string;
}

type RatePlanParams = Optional<{ hardwareId: string } & FromSettings>;
type KindraSettingsParams = Optional<
  FromSettings & {
    fromRecap: boolean;
    panelIdToSelect: string;
    spaceIdToScroll: string;
    fromMiniSplitDetection: boolean;
  }
>;

/** The parameters of the screens in the tabs and above them, whichever stacks hold the screens. */
export type AppScreenParams = {
  // Home
  [Routes.FLOW]: Optional<{
    /** With `MORE_MODAL`, the screen scrolls to its top. */
    from: typeof Routes.MORE_MODAL | '';
    launchWexoChat: boolean;
    /** Added to the assistant's link. */
    assistantParams: Record<string, string>;
  }>;
  [Routes.FEED]: undefined;

  // Circuits and appliances
  [Routes.CIRCUITS]: Optional<{ hideBackButton: boolean }>;
  [Routes.CIRCUIT_DASHBOARD]: { spaceId: string; componentKey?: string } & Partial<FromFeed>;
  [Routes.CIRCUIT_APPLIANCES]: { spaceId: string };
  /** The id of an existing room, or the number in the name of a new one. */
  [Routes.ROOMS_DASHBOARD]: { roomId?: string; roomIndex?: number };
  [Routes.APPLIANCE_MONITORING_STACK]: Nested<ApplianceMonitoringParamList>;

  // Backup and battery
  [Routes.BACKUP_PRIORITIES]: Optional<{ hideTabBar: boolean } & FromFeed>;
  [Routes.BACKUP_COMMUNICATION_LOST]: undefined;
  [Routes.CALIBRATE_BATTERY]: undefined;
  [Routes.CALIBRATE_BATTERY_INFORMATION]: undefined;
  [Routes.POWERWALL]: Optional<OfPanel>;
  [Routes.POWERWALL_FORGOT_CHANGE]: undefined;

  // Charger, vehicle and rate plan
  [Routes.DRIVE]: Optional<{ initialAvatarIndex: number; hardwareId: string; spaceId: string }>;
  [Routes.ABOUT_DRIVE]: undefined;
  [Routes.VEHICLE_ACCOUNT]: VehicleAccountParams;
  [Routes.WEXO_DRIVE_PERSONALIZATION_FUNNEL]: VehicleAccountParams & { spaceId: string };
  [Routes.WELCOME_COS_FUNNEL]: RatePlanParams;
  [Routes.COS_FUNNEL]: RatePlanParams;
  [Routes.UTILITY_RATE_PLAN_SETTINGS]: NonNullable<RatePlanParams>;

  // Statistics and history
  [Routes.QUANTIFIED_HOME]: Optional<{
    active: 'Home' | 'Solar' | 'Grid' | 'Battery' | 'Drive';
    hideBackButton: boolean;
  }>;
  [Routes.UTILITY_RATE_PLAN_SCREEN]: undefined;
  [Routes.DIVE_DEEPER]: Optional<
    OfPanel & {
      /** Decides whose history is shown. */
      from: RouteName;
      /** Decides the title. */
      diveDeeperVariant: 'home' | 'space' | 'battery' | 'solar' | 'grid' | 'drive';
      spaceId: string;
      anchorDate: string;
      driveGraphs: boolean;
    }
  >;

  // Load management and mini-splits
  [Routes.KINDRA_SETTINGS]: KindraSettingsParams;
  [Routes.KINDRA_SETTINGS_WELCOME]: KindraSettingsParams;
  [Routes.KINDRA_OFF_GRID_SETTINGS]: Optional<FromSettings>;
  [Routes.ABOUT_KINDRA]: undefined;
  [Routes.KINDRA_EVENT_INFO]: Optional<OfPanel & FromFeed & { eventStartMs: number | string }>;
  [Routes.CONNECT_TO_MINI_SPLIT]: { applianceId: string; spaceId: string };
  [Routes.MINI_SPLIT_TROUBLESHOOT]: Partial<OfPanel> & {
    miniSplitInfo: { spaceId: string; applianceId: string };
    fromDiscoveryProcess?: boolean;
  };

  // Settings of the account
  [Routes.SETTINGS]: undefined;
  [Routes.PROFILE]: undefined;
  [Routes.CHANGE_PASSWORD]: undefined;
  [Routes.NOTIFICATIONS]: Optional<FromFeed>;
  [Routes.SECURITY_STACK]: Nested<SecurityParamList>;
  [Routes.ALEXA]: undefined;
  /** `params` are those of the link that has opened the screen. */
  [Routes.SUPPORT_FEEDBACK]: Optional<{ initial: false; params: object }>;

  // Settings of the home
  [Routes.HOME_INFORMATION]: undefined;
  [Routes.HOME_MEMBERS]: undefined;
  [Routes.ABOUT_SYSTEM]: undefined;
  /** Asks for the panel, then opens `targetRoute` with it and with the other parameters. */
  [Routes.MULTI_PANELS_LOBBY]: {
    targetRoute: typeof Routes.PANEL_CONNECTIONS | typeof Routes.EMERGENCY_RECONNECT;
    fromOnboarding?: boolean;
  };
  [Routes.PANEL_CONNECTIONS]: Optional<OfPanel & { fromOnboarding: boolean }>;
  [Routes.PANEL_CONNECTION]: Optional<OfPanel & OnboardingStepParams>;
  [Routes.PANEL_CONNECTION_SETTINGS]: Optional<OfPanel & OnboardingStepParams>;
  [Routes.ALWAYS_ON_CIRCUITS]: Optional<OnboardingStepParams & Testable>;
  [Routes.EMERGENCY_RECONNECT]: Optional<OfPanel>;
};

export type TabStackParamList<Tab extends TabRoute> = Pick<AppScreenParams, RouteOfTab<Tab>>;

export type TabsParamList = { [Tab in TabRoute]: Nested<TabStackParamList<Tab>> };

export type AppLegacyParamList = Pick<AppScreenParams, ExtraRoute> & {
  [Routes.TABS]: Nested<TabsParamList>;
};

export type ApplianceMonitoringParamList = {
  [Routes.QUALIFIED_APPLIANCE_LIST]: undefined;
  [Routes.APPLIANCE_CHARACTERISTICS_FORM]: undefined;
  [Routes.APPLIANCE_BRAND_MODEL_SELECTION]: undefined;
  [Routes.THANKS_FOR_ENROLLING_APPLIANCES]: undefined;
};

export type CoSFunnelParamList = {
  ZIPCODE_STEP: undefined;
  UTILITY_STEP: undefined;
  PLAN_STEP: undefined;
  REVIEW_STEP: undefined;
};

export type PersonalizationFunnelParamList = {
  CAR_MAKE_SELECTION: undefined;
  CAR_CUSTOM_MAKE_SELECTION: undefined;
  CAR_MODEL_SELECTION: undefined;
  CAR_CUSTOM_MODEL_SELECTION: undefined;
  CAR_YEAR_SELECTION: undefined;
  CAR_VERSION_SELECTION: undefined;
};

export type SecurityParamList = {
  [Routes.SECURITY_SETTINGS]: undefined;
  [Routes.SETUP_TOTP]: undefined;
  [Routes.VERIFY_TOTP]: undefined;
  [Routes.SETUP_SMS]: undefined;
  [Routes.VERIFY_SMS]: undefined;
  [Routes.MFA_ENABLED]: Optional<{ MFAType: MfaTypes }>;
};

export type OnboardingParamList = {
  /** `_code` is the temporary password. */
  [Routes.CREATE_ACCOUNT]: Optional<{ _user: string; _code: string; _email: string } & Testable>;
  [Routes.NAME_YOUR_HOME]: Optional<OnboardingStepParams & Testable>;
} & Pick<AppScreenParams, typeof Routes.PANEL_CONNECTION | typeof Routes.ALWAYS_ON_CIRCUITS>;

export type SimulatedWexoHomeParamList = {
  [Routes.SIMULATED_WEXO_HOME_ENTRY_POINT]: undefined;
  [Routes.SIMULATED_WEXO_HOME_INPUT_CODE]: Optional<{ error: string }>;
};

export type AuthParamList = {
  [Routes.LOGIN_STACK]: undefined;
  [Routes.MFA]: {
    challengeName: string | undefined;
    _email: string;
    /** For a new sign-in if the user needs another code: the provider sends one with each sign-in. */
    _password: string;
    selectedBuildingId?: string;
  };
  [Routes.FORGOT_PASSWORD_REQUEST]: undefined;
  /** The address and the code of the reset link. */
  [Routes.FORGOT_PASSWORD]: Optional<{ _email: string; _code: string } & Testable>;
  [Routes.REQUEST_INVITE_LOGIN]: Optional<{ hideBackButton: boolean }>;
  [Routes.REQUEST_INVITE_LOGIN_AUTO]: Optional<{ hideBackButton: boolean; email: string }>;
  [Routes.REQUEST_INVITE]: Optional<{ _email: string; fromManual: boolean }>;
  [Routes.PRIVACY_POLICY_AND_TOS]: undefined;
  [Routes.FORCE_UPGRADE]: undefined;
  [Routes.ONBOARDING_STACK]: Nested<OnboardingParamList>;
  [Routes.SIMULATED_WEXO_HOME_STACK]: Nested<SimulatedWexoHomeParamList>;
};

/** A link's destination in the second generation's screens. */
export type Gen3DestinationParams = LinkPath & {
  navigationFromDeeplink: boolean;
  fromBackground: boolean;
  destinationParameters: DestinationParameters;
};

export type RootParamList = {
  [Routes.APP_LOADING_GUARD]: undefined;
  [Routes.OFFLINE_SCREEN]: undefined;
  [Routes.AUTH]: Nested<AuthParamList>;
  [Routes.APP]: Nested<AppLegacyParamList> | OnboardingStepParams;
  [GEN3_APP]: Gen3DestinationParams | undefined;
};

/**
 * The parameter lists of all navigators. Code that the shell can't import adds its own:
 * `declare module '@/shell/routeParams' { interface ParamLists { devices: DevicesParamList } }`.
 */
export interface ParamLists {
  root: RootParamList;
  auth: AuthParamList;
  onboarding: OnboardingParamList;
  simulatedWexoHome: SimulatedWexoHomeParamList;
  appLegacy: AppLegacyParamList;
  tabs: TabsParamList;
  tabStacks: TabStackParamList<TabRoute>;
  security: SecurityParamList;
  applianceMonitoring: ApplianceMonitoringParamList;
  cosFunnel: CoSFunnelParamList;
  personalizationFunnel: PersonalizationFunnelParamList;
}

type AnyList = ParamLists[keyof ParamLists];
type KeyOfAny<Union> = Union extends unknown ? keyof Union : never;
type ValueInAny<Union, Key> = Union extends unknown ? Union[Key & keyof Union] : never;

/** A route that some navigator holds. Some names of `Routes` only tell where the user came from. */
export type OpenableRoute = KeyOfAny<AnyList>;

/** What a route is opened with. A name that both generations use takes the parameters of either. */
export type ParamsOf<Name extends OpenableRoute> = ValueInAny<AnyList, Name>;

/** A route that opens by its name alone. */
export type PlainRoute = {
  [Name in OpenableRoute]: undefined extends ParamsOf<Name> ? Name : never;
}[OpenableRoute];

/** The arguments after a route's name: its parameters, which only a plain route may go without. */
export type ParamsArgument<Name extends OpenableRoute, Rest extends unknown[] = []> = [
  Name,
] extends [PlainRoute]
  ? [params?: ParamsOf<Name>, ...Rest]
  : [params: ParamsOf<Name>, ...Rest];

/** A screen reads its own parameters, never those of a navigator that has the same name. */
type OwnParams<Name extends OpenableRoute> = Exclude<
  ParamsOf<Name>,
  { screen: unknown } | { state: unknown }
>;

/** What a screen finds in its route: an empty record where it was opened without parameters. */
export type ReceivedParams<Name extends OpenableRoute> = Name extends PlainRoute
  ? Partial<NonNullable<OwnParams<Name>>>
  : OwnParams<Name>;

/** For a screen that takes its route as a property. */
export type RouteProps<Name extends OpenableRoute> = {
  route: Name extends PlainRoute ? { params?: OwnParams<Name> } : { params: OwnParams<Name> };
};

type AnyParams =
  | NonNullable<OwnParams<OpenableRoute>>
  /** Parameters that the navigation service and the transparent header set on any route. */
  | { fromStackNavigation: boolean; titleVisible: boolean };

/** The parameters that the active route may have, whichever that is. */
export type ActiveParams = { [Key in KeyOfAny<AnyParams>]?: ValueInAny<AnyParams, Key> };

type AllRoutes = { [Name in OpenableRoute]: ParamsOf<Name> };

declare global {
  namespace ReactNavigation {
    /** What `useNavigation()` can open. */
    interface RootParamList extends AllRoutes {}
  }
}
