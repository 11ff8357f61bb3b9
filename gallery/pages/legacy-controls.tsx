/*
 * Lays out the legacy buttons, switches, cards and small display pieces in their variants, grouped
 * by named state. A Redux Provider with a minimal store surrounds the page, so components that
 * read the store find one. Most examples are fixed by their props, while Switch and Circuits hold
 * local state so that pressing them has a visible effect. Nothing pressed here reaches beyond the
 * page.
 */
import { configureStore } from '@reduxjs/toolkit';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { ButtonFlat } from '@/legacy/components/ButtonFlat';
import { ButtonSwitch } from '@/legacy/components/ButtonSwitch';
import { AppliancesIconKey, CustomIcon, CustomIconKey } from '@/legacy/components/CustomIcon';
import { GradientButtonFlat } from '@/legacy/components/GradientButtonFlat';
import { MeasurementValue } from '@/legacy/components/MeasurementValue';
import { NavigationBackButton } from '@/legacy/components/NavigationBackButton';
import { SectionSeparator } from '@/legacy/components/SectionSeparator';
import { SelectionCard } from '@/legacy/components/SelectionCard';
import { TextOnlyButton } from '@/legacy/components/TextOnlyButton';
import { Title } from '@/legacy/components/Title';
import { PaletteTavelin } from '@/legacy/components/theme';
import { IconPosition, WideButton } from '@/legacy/components/WideButton';
import { i18n } from '@/texts/legacy';
import { Box } from '@/ui-kit';
import { Skeleton } from '@/ui-kit/skeleton/Skeleton';
import { State, States } from '../States';

/**
 * The reducer ignores both state and action, so the contents stay the same whatever is dispatched.
 * It builds a new object on each call, though, so a selector that returns app or loading sees a
 * new reference after every action.
 */
const store = configureStore({ reducer: () => ({ app: { loading: {} } }) });

/**
 * Declared at module level so that the component type stays the same between renders; a function
 * written inline in the Icon prop would be a new type each time and would remount the icon.
 */
const Next = () => <CustomIcon iconKey={CustomIconKey.ARROW_RIGHT} size={20} />;
const Fridge = () => <CustomIcon iconKey={AppliancesIconKey.fridge} size={28} />;

/**
 * Owns the on/off value that ButtonSwitch only receives. It starts on, and each call of onSwitch
 * flips the value held at the last render, whatever arguments the call brings.
 */
const Switch = ({ label }: { label?: string }) => {
  const [active, setActive] = useState(true);
  return <ButtonSwitch active={active} label={label} onSwitch={() => setActive(!active)} />;
};

/**
 * Keeps one name for the whole group, so choosing a card releases the other and exactly one is
 * selected at a time. Pressing the chosen card again leaves it chosen.
 */
const Circuits = () => {
  const [chosen, setChosen] = useState('Kitchen outlets');
  // The name serves as React key, label and selection value at once, so the names in this list
  // must differ. The second one is long on purpose of layout: it shows how a card copes with more
  // text than a short label.
  return ['Kitchen outlets', 'Water heater in the cellar below the stairs'].map((name) => (
    <SelectionCard
      key={name}
      text={name}
      subtitle="must have"
      isSelected={chosen === name}
      onPress={() => setChosen(name)}
    />
  ));
};

/**
 * The switches beside Switch get constant props and no handler, so their active, disabled and
 * loading looks stay put. The same holds for the single selection cards below Circuits, whose
 * isSelected never changes here.
 */
export default function LegacyControlsPage() {
  return (
    <Provider store={store}>
      <States>
        <State name="back, title">
          <NavigationBackButton onPress={() => {}} showWexoIcon />
          <Title color={PaletteTavelin.white100}>{i18n.t('common.buttons.back')}</Title>
        </State>
        <State name="wide button">
          <WideButton text="Try Again" />
          <WideButton text="Continue" Icon={Next} />
          <WideButton text="Back" Icon={Next} iconPosition={IconPosition.LEFT} disabled />
          <WideButton text="Saving" loading showLoadingSpinner loadingSpinnerSize={20} />
          <WideButton text="Battery" subtext="76 %" Icon={Next}>
            <Box padding={12} />
          </WideButton>
        </State>
        <State name="flat button">
          <ButtonFlat text="Delete" customStyle={{ height: 56 }} />
          <ButtonFlat text="Save" color={PaletteTavelin.green100} />
          <ButtonFlat text="Save" color={PaletteTavelin.green100} disabled />
          <ButtonFlat color={PaletteTavelin.green100} loading />
        </State>
        <State name="gradient and text buttons">
          <GradientButtonFlat text="Send the invitation again" showInsetShadow />
          <TextOnlyButton text="Not now" style={{ alignItems: 'center' }} />
          <TextOnlyButton text="Not now" disabled style={{ alignItems: 'center' }} />
        </State>
        <State name="switch">
          <Box flexDirection="row" gap={16}>
            <Switch />
            <ButtonSwitch toggleColor={PaletteTavelin.white100} />
            <ButtonSwitch active disabled />
            <ButtonSwitch active loading />
          </Box>
        </State>
        <State name="selection card">
          <Circuits />
          <SelectionCard text="Heat pump" showAsDisabled />
          <SelectionCard text="Refrigerator" Icon={Fridge} touchableIcon isSelected />
        </State>
        <State name="measurement, separator, skeleton">
          <MeasurementValue
            measurement={{ value: 1234, unit: 'WATT' }}
            color={PaletteTavelin.green100}
          />
          <SectionSeparator />
          <Skeleton width={192} height={8} borderRadius={4} />
          <Skeleton width="100%" height={64} borderRadius={10} />
        </State>
      </States>
    </Provider>
  );
}
