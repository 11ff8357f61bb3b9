export * from './ApplianceCard';
export * from './AppliancesIcons';
export * from './CheckCircleWithIcon';
export * from './constants';
export * from './defaultAppliances';
export * from './InteractableIconWithGradient';
export * from './SelectableApplianceCard';
export * from './TouchableCardWithShadow';
