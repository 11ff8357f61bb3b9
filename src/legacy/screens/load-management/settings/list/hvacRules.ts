/*
 * Decides whether a circuit that has just been moved may stay in its new place, judging by the
 * HVAC equipment named in its text. checkIfHVACorrectOrder sorts the moved row and the rows given
 * with it into groups, compares their positions, and then takes one of two ways. An accepted move
 * calls correctOrderCallback before the check returns. A refused one opens an alert, and
 * modalCallback runs only when that alert closes or another one opens.
 */
import { TextStyles } from '@/legacy/components/theme';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { ModalEventEmitter, ModalEvents } from '@/shell/modals';
import { buildTranslate } from '@/texts/legacy';

export const hvacPrioritizationModalTexts = buildTranslate(
  'screens.KindraSettings.HVACPriorizationModal',
);

export enum HVACCircuitName {
  HEAT_STRIP = 'Heat Strip',
  AIR_HANDLER = 'Air Handler',
  FURNACE = 'Furnace',
  AC_CONDENSER = 'AC Condenser',
  HEAT_PUMP = 'Heat Pump (HP)',
  GEOTHERMAL = 'Geothermal',
}

/** Heat strips stand above indoor blowers, and those above outdoor compressors. */
export enum HVACOrderGroup {
  FIRST_GROUP = 'FIRST_GROUP',
  SECOND_GROUP = 'SECOND_GROUP',
  THIRD_GROUP = 'THIRD_GROUP',
  NO_HVAC = 'NO_HVAC',
}

const { FIRST_GROUP, SECOND_GROUP, THIRD_GROUP, NO_HVAC } = HVACOrderGroup;
/**
 * The index in this array is the rank that the check compares, so the order of the entries is the
 * rule itself. It is also the order in which a name is tried.
 */
const GROUPS = [FIRST_GROUP, SECOND_GROUP, THIRD_GROUP] as const;

export const HVAC_GROUP_CIRCUIT_NAMES = {
  [FIRST_GROUP]: [HVACCircuitName.HEAT_STRIP],
  [SECOND_GROUP]: [HVACCircuitName.AIR_HANDLER, HVACCircuitName.FURNACE],
  [THIRD_GROUP]: [
    HVACCircuitName.AC_CONDENSER,
    HVACCircuitName.HEAT_PUMP,
    HVACCircuitName.GEOTHERMAL,
  ],
};

export enum HVACPrioritizationErrors {
  OUTDOOR_CIRCUITS_OVER_INDOOR_OR_HEAT_STRIP = 'OUTDOOR_CIRCUITS_OVER_INDOOR_OR_HEAT_STRIP',
  HEAT_STRIP_NOT_FIRST = 'HEAT_STRIP_NOT_FIRST',
  INDOOR_CIRCUITS_ABOVE_HEAT_STRIP_OR_BELOW_OUTDOOR = 'INDOOR_CIRCUITS_ABOVE_HEAT_STRIP_OR_BELOW_OUTDOOR',
}

export const HVACPrioritizationErrorsTextKey = {
  OUTDOOR_CIRCUITS_OVER_INDOOR_OR_HEAT_STRIP: 'outdoorAbove',
  HEAT_STRIP_NOT_FIRST: 'heatStripNotFirst',
  INDOOR_CIRCUITS_ABOVE_HEAT_STRIP_OR_BELOW_OUTDOOR: 'indoorAboveHeatStripOrBelowOutdoor',
} as const satisfies Record<HVACPrioritizationErrors, string>;

/**
 * Keyed by the group of the moved row, so the alert speaks of the circuit that the user moved, not
 * of the one it clashes with.
 */
const errorOfGroup = {
  [FIRST_GROUP]: HVACPrioritizationErrors.HEAT_STRIP_NOT_FIRST,
  [SECOND_GROUP]: HVACPrioritizationErrors.INDOOR_CIRCUITS_ABOVE_HEAT_STRIP_OR_BELOW_OUTDOOR,
  [THIRD_GROUP]: HVACPrioritizationErrors.OUTDOOR_CIRCUITS_OVER_INDOOR_OR_HEAT_STRIP,
};

export interface HVACRow {
  circuitNamesStr: string;
  position: number;
}

export function getHVACCircuitOrder({ position, circuitNamesStr }: HVACRow) {
  const names = circuitNamesStr.toLowerCase();
  // The first group with a match wins, so "Furnace, Heat Strip" counts as FIRST_GROUP. Case is
  // ignored and part of a name is enough: "garage heat strips" matches, while "Heat Pump" without
  // "(HP)" doesn't and is treated as no HVAC circuit.
  const group = GROUPS.find((one) =>
    HVAC_GROUP_CIRCUIT_NAMES[one].some((name) => names.includes(name.toLowerCase())),
  );
  return { hvacOrder: group ?? (NO_HVAC as typeof NO_HVAC), position };
}

interface Check {
  currentSpace: HVACRow;
  /**
   * Positions must come from the order after the move, as currentSpace's does. Without any rows
   * here the move is accepted.
   */
  restSpaces?: HVACRow[];
  modalCallback: () => void;
  correctOrderCallback: () => void;
}

/** Checks the moved row alone: other rows in a wrong order don't keep it from moving. */
export function checkIfHVACorrectOrder({
  currentSpace,
  restSpaces = [],
  modalCallback,
  correctOrderCallback,
}: Check): void {
  const { hvacOrder: group, position } = getHVACCircuitOrder(currentSpace);
  if (group === NO_HVAC) {
    correctOrderCallback();
    return;
  }
  // A smaller position is higher in the list. Take a Furnace moved to 2 with Geothermal at 0:
  // Geothermal ranks below it, but 0 < 2, so the move is refused. Rows of the same group or of
  // none have no say.
  const isRefused = restSpaces.map(getHVACCircuitOrder).some((other) => {
    if (other.hvacOrder === NO_HVAC || other.hvacOrder === group) return false;
    const belongsAbove = GROUPS.indexOf(other.hvacOrder) < GROUPS.indexOf(group);
    return belongsAbove ? other.position > position : other.position < position;
  });
  if (isRefused) showHVACPrioritizationErrorModal(errorOfGroup[group], modalCallback);
  else correctOrderCallback();
}

export function showHVACPrioritizationErrorModal(
  error: HVACPrioritizationErrors,
  callback: () => void,
): void {
  const errorType = error === HVACPrioritizationErrors.HEAT_STRIP_NOT_FIRST ? 'Heat strip' : 'HVAC';
  showAlertModal(
    AlertModalTypes.NO_ICON,
    {
      title: hvacPrioritizationModalTexts('title', { errorType }),
      text: hvacPrioritizationModalTexts(`text.${HVACPrioritizationErrorsTextKey[error]}`),
    },
    'hvac-prioritization-error-modal',
    [{ text: hvacPrioritizationModalTexts('button'), buttonType: ModalButtonType.PRIMARY }],
    { titleStyle: TextStyles.titleStrong },
    { allowToCloseWithoutTapButton: false },
  );

  // Android's back button closes the alert too, and another alert may replace it.
  const end = () => {
    // Both listeners are removed together before the callback, so it runs once for this alert and
    // a later alert can't set it off again.
    ModalEventEmitter.off(ModalEvents.CLOSE, end).off(ModalEvents.OPEN, end);
    callback();
  };
  ModalEventEmitter.on(ModalEvents.CLOSE, end).on(ModalEvents.OPEN, end);
}
