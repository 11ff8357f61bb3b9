/*
 * Lets the user rename the circuits of one breaker, with a text field for each circuit. Fields and
 * stored names come from the app state, edits stay local, and saving sends all names in one trait
 * command. The breaker type shapes the request, and the number of fields decides the sheet's size
 * and dividers.
 */
import { useState } from 'react';
import { useAppState } from '@/gen3/state/appState';
import { isTwoPole } from '@/gen3/state/breakerType';
import { editCircuitNameSelector } from '@/gen3/state/selectors';
import { getSpaceText } from '@/gen3/state/spaceText';
import {
  CircuitBreakerTrait_CircuitBreakerCommandRequests as BreakerCommands,
  CircuitBreakerTrait_CircuitBreakerCommandResponses as BreakerResponses,
} from '@/messages/io/wexo/traits/circuitry/circuitry';
import { SheetSnapPoints } from '@/shell/sheets';
import { useTranslation } from '@/texts/gen3';
import { sendTraitCommandRequest } from '@/trait-client/gen3/queries/traitMutations';
import { Button, TextInput } from '@/ui-kit';
import { FormSheet } from '../parts/FormSheet';
import { CancelButton } from '../parts/NoticeSheet';
import { useCloseWithPanel } from '../parts/useCloseWithPanel';
import { useSave } from '../parts/useSave';
import { getCircuitNameEditTextProps } from './circuitFields';
import { getHomeownerUpdateCircuitBreakerRequest } from './renameRequest';

const ID = 'edit-circuit-name-sheet';
const EDIT_CIRCUIT_NAME_MAX_LENGTH = 40;
/**
 * Used in test IDs by position, and long enough for the three fields that the sizes below allow
 * for.
 */
const ORDINALS = ['first', 'second', 'third'];
/**
 * A single field isn't listed and falls back to the small size.
 */
const SIZE_BY_FIELD_COUNT: Record<number, SheetSnapPoints> = {
  2: SheetSnapPoints.MEDIUM,
  3: SheetSnapPoints.LARGE,
};

/** Renames the circuits of the breaker whose details are shown. */
export function EditCircuitName() {
  const { t } = useTranslation();
  const { tabNumber, breakerDetailsData, breakerType, circuitNameList, getRequestMetaData } =
    useAppState(editCircuitNameSelector);
  useCloseWithPanel();
  // Keeps the names as they were when the sheet opened. Later updates of the app state therefore
  // neither overwrite what the user is typing nor shift what counts as a change.
  const [storedNames] = useState(circuitNameList);
  // Keyed by the field's position, the same index that names and storedNames use.
  const [typed, setTyped] = useState<Record<number, string>>({ ...storedNames });

  const fields = getCircuitNameEditTextProps(breakerDetailsData);
  // Trimmed here rather than while typing, so that the user can still type a space between two
  // words.
  const names = fields.map((_, position) => (typed[position] ?? '').trim());
  // Needs all names filled in and at least one changed. With "Kitchen" and "Den" stored, "Kitchen
  // " is trimmed to the same name and doesn't allow saving, "Pantry" does, and an empty second
  // field blocks it whatever the first one holds.
  const canSave =
    !names.includes('') && names.some((name, position) => name !== storedNames[position]);

  // Sends the names that were left unchanged too, since the request is built from the full list in
  // field order.
  const [save, isSaving] = useSave(async () => {
    const commandRequest = getHomeownerUpdateCircuitBreakerRequest(breakerType, names);
    // Without a request for this breaker type nothing is sent. Throwing makes the save fail, so it
    // can't pass for a success.
    if (!commandRequest) throw new Error('No breaker to rename');
    await sendTraitCommandRequest(BreakerCommands, (bytes) => BreakerResponses.fromBinary(bytes), {
      commandRequest,
      instanceMetadata: getRequestMetaData(),
    });
  }, 'GenericError');

  const title = isTwoPole(breakerType) ? 'multipleCircuitsTitle' : 'singleCircuitTitle';

  // The text fields show what was typed, untrimmed. Each change merges into the latest texts by
  // position, so an edit of one field keeps the others.
  return (
    <FormSheet
      title={t(`breakerDetails.editCircuitName.${title}`)}
      subtitle={getSpaceText(tabNumber, { isTwoPole: isTwoPole(breakerType) })}
      testID={ID}
      withDividers={fields.length > 1}
      size={SIZE_BY_FIELD_COUNT[fields.length] ?? SheetSnapPoints.SMALL}
      sizeWithKeyboard={SheetSnapPoints.LARGE}
      buttons={
        <>
          <Button
            testID={`${ID}-save-button`}
            variant="primary"
            label={t('common:save')}
            disabled={!canSave}
            loading={isSaving}
            onPress={() => save()}
          />
          <CancelButton testID={`${ID}-cancel-button`} variant="secondary" />
        </>
      }
    >
      {fields.map(({ originalNameKey, originalCircuitName }, position) => (
        <TextInput
          key={originalNameKey}
          testID={`${ID}-${ORDINALS[position]}-circuit`}
          fieldLabel={t(originalNameKey, { circuitName: originalCircuitName })}
          fieldLabelNumLines={1}
          value={typed[position]}
          maxLength={EDIT_CIRCUIT_NAME_MAX_LENGTH}
          onChangeText={(text) => setTyped((texts) => ({ ...texts, [position]: text }))}
        />
      ))}
    </FormSheet>
  );
}
