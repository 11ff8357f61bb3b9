/*
 * Draws an alert from its props: an icon chosen by type, a title, a text, an error code and a
 * column of buttons. A press goes from `AlertButton` to `press`, which either leaves everything to
 * the button's callback or dispatches its action and closes the modal.
 */
import { Text, useWindowDimensions, View } from 'react-native';
import { useDispatch } from 'react-redux';
import {
  type AlertModalProps,
  AlertModalTypes,
  type ModalButton,
  ModalButtonType,
} from '@/shell/alertModal';
import { ModalHandler } from '@/shell/modals';
import { i18n } from '@/texts/legacy';
import { Markdown } from '@/ui-kit/markdown/Markdown';
import { ButtonFlat } from './ButtonFlat';
import { CustomIcon, CustomIconKey, SettingsIconKey } from './CustomIcon';
import layout, { markdownStyles } from './markdownStyles';
import { TextOnlyButton } from './TextOnlyButton';
import { Title } from './Title';
import { PaletteTavelin } from './theme';
import { WideButton } from './WideButton';

/**
 * The keys are the values of `AlertModalTypes`, since `type` is the index. The entry without an
 * icon is there so that this type can be looked up as well.
 */
const icons = {
  successAlert: { iconKey: CustomIconKey.ALERT_SUCCESS, color: PaletteTavelin.green100, size: 64 },
  errorAlert: { iconKey: CustomIconKey.ALERT_ERROR, color: PaletteTavelin.red100, size: 84 },
  wexoAlert: { iconKey: SettingsIconKey.WEXO, color: PaletteTavelin.white100, size: 64 },
  noIcon: undefined,
} as const;

export function AlertModal({
  type = AlertModalTypes.ALERT_SUCCESS,
  title,
  titleStyle,
  text,
  textStyle,
  errorCode = 0,
  buttons = [],
  testID,
}: AlertModalProps) {
  const { width } = useWindowDimensions();
  const dispatch = useDispatch();
  const icon = icons[type];

  // A callback takes over completely: the button's action is not dispatched and the modal stays
  // open, so the callback has to close it if it should go. Without one, the modal closes, whether
  // there is an action or not.
  const press = ({ callback, action }: ModalButton) => {
    if (callback) {
      callback();
      return;
    }
    if (action) dispatch(action);
    ModalHandler.close();
  };

  // The texts of the buttons are their React keys, so they must differ within one alert. The error
  // code is compared with zero because a bare 0 before `&&` would itself be rendered, and React
  // Native allows no loose text in a `View`. The title's padding follows the window: at a width of
  // 400 it is 24 on each side.
  return (
    <View style={layout.container} testID={testID}>
      {icon && <CustomIcon {...icon} />}
      <View style={layout.topInfo}>
        <Title style={[layout.title, { paddingHorizontal: width * 0.06 }, titleStyle]}>
          {title}
        </Title>
        {typeof text === 'string' ? (
          <Markdown styles={markdownStyles(textStyle)}>{text}</Markdown>
        ) : (
          <View>{text}</View>
        )}
        {errorCode > 0 && (
          <Text allowFontScaling={false} style={layout.errorCode}>
            {`${i18n.t('errors.errorCode')} ${errorCode}`}
          </Text>
        )}
      </View>
      <View style={layout.buttons}>
        {buttons.map((button) => (
          <View key={button.text} style={{ width: '90%', paddingVertical: 5 }}>
            <AlertButton {...button} onPress={() => press(button)} />
          </View>
        ))}
      </View>
    </View>
  );
}

function AlertButton({
  text,
  buttonType = ModalButtonType.PRIMARY,
  onPress,
}: ModalButton & { onPress: () => void }) {
  // The test id comes from the type, so two buttons of one type in an alert share it.
  const button = { text, onPress, testID: `alert-modal-button-${buttonType}` };
  const centredText = { textAlign: 'center' } as const;
  // For the buttons that are just text, which need centring of their own.
  const plain = { ...button, textStyle: centredText, style: { alignItems: 'center' } } as const;
  switch (buttonType) {
    case ModalButtonType.PRIMARY:
      return (
        <WideButton
          {...button}
          containerStyle={{ height: 56 }}
          textStyle={{ fontSize: 16, lineHeight: 19 }}
        />
      );
    case ModalButtonType.DELETE:
      return <ButtonFlat {...button} color={PaletteTavelin.red100} customStyle={{ height: 56 }} />;
    case ModalButtonType.SAVE:
      return (
        <ButtonFlat {...button} color={PaletteTavelin.green100} customStyle={{ height: 56 }} />
      );
    case ModalButtonType.PLAINGRAY:
      return <TextOnlyButton {...plain} textColor={PaletteTavelin.gray600} />;
    // This `textStyle` replaces the one from `plain`, so the centring has to be repeated in it.
    case ModalButtonType.PLAINGRAYBIG:
      return (
        <TextOnlyButton
          {...plain}
          textColor={PaletteTavelin.gray600}
          textStyle={[centredText, { fontSize: 16, lineHeight: 16 }]}
        />
      );
    // Any other type becomes white text.
    default:
      return <TextOnlyButton {...plain} textColor={PaletteTavelin.white100} />;
  }
}
