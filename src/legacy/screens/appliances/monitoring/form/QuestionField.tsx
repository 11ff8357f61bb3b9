/*
 * Renders one enrolment question as a text field or as radio buttons, depending on its response
 * type. Both kinds read and write the shared `formData` under the question's `responseKey`, and
 * report the answer to analytics: typed text when the field is left, a choice at once.
 */
import { Keyboard } from 'react-native';
import { sendApplianceMonitoringCharacteristicsFieldSetAnalytics } from '@/legacy/components/appliance-monitoring/analytics';
import { FormTextInput } from '@/legacy/components/FormTextInput';
import { i18n } from '@/texts/legacy';
import { useApplianceMonitoringContext } from '../state/ApplianceMonitoringProvider';
import {
  type EnrollmentQuestion,
  isInvalidNumber,
  isRadioButtonResponseType,
  isRadioButtonWithOptionsResponseType,
  isTextInputResponseType,
} from '../state/answers';
import { RadioButtonGroup, RadioButtonGroupDirection } from './RadioButtonGroup';

type Props = { question: EnrollmentQuestion };

/**
 * A question that fits neither kind renders nothing.
 */
export function QuestionField({ question }: Props) {
  if (isTextInputResponseType(question)) return <TypedAnswer question={question} />;
  return isRadioButtonResponseType(question) && <ChosenAnswer question={question} />;
}

function TypedAnswer({ question }: Props) {
  const { formData, inputErrors, updateSingleFormField, updateSingleInputError } =
    useApplianceMonitoringContext();
  const { responseKey, title } = question;
  const value = formData[responseKey];
  const error = inputErrors[responseKey];

  // Typing clears a shown error by storing an empty string, which counts as no error. The number
  // isn't checked again until the field is left, so nobody is warned halfway through.
  const type = (text: string) => {
    updateSingleFormField(responseKey, text);
    if (error) updateSingleInputError(responseKey, '');
  };
  // An invalid number is flagged but stays in the form, and is reported like any other value.
  const leave = () => {
    if (isInvalidNumber(question, value)) {
      updateSingleInputError(
        responseKey,
        i18n.t('screens.ApplianceMonitoring.applianceForm.textInputMustBeNumeric'),
      );
    }
    sendApplianceMonitoringCharacteristicsFieldSetAnalytics({ responseKey, newValue: value });
  };

  return (
    <FormTextInput
      labelAboveContent={title ?? ''}
      value={value ?? ''}
      keyboardType={question.responseType === 'NUMBER' ? 'phone-pad' : 'default'}
      returnKeyType="done"
      error={!!error}
      errorMessage={error}
      onChangeText={type}
      onBlur={leave}
      onSubmitEditing={() => Keyboard.dismiss()}
    />
  );
}

function ChosenAnswer({ question }: Props) {
  const { formData, updateSingleFormField } = useApplianceMonitoringContext();
  const { responseKey, title } = question;
  // `undefined` makes the group fall back to yes and no. A question that should bring its own
  // options but has none gets an empty list instead, so it shows no buttons rather than a wrong
  // yes and no.
  const options = isRadioButtonWithOptionsResponseType(question)
    ? (question.options ?? [])
    : undefined;
  const { ROW, COLUMN } = RadioButtonGroupDirection;

  const choose = (newValue: string) => {
    updateSingleFormField(responseKey, newValue);
    sendApplianceMonitoringCharacteristicsFieldSetAnalytics({ responseKey, newValue });
  };

  // Three or more options are stacked. Two options, or the default yes and no, share a row.
  return (
    <RadioButtonGroup
      title={title ?? ''}
      buttons={options}
      selectedOption={formData[responseKey]}
      direction={options && options.length > 2 ? COLUMN : ROW}
      callback={choose}
    />
  );
}
