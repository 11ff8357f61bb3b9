/**
 * What a browser gets in place of react-native-keyboard-controller (see metro.config.js): it keeps the
 * field that is typed into in view by itself.
 */
export { ScrollView as KeyboardAwareScrollView, View as KeyboardAvoidingView } from 'react-native';
