/**
 * Takes the place of react-native-keyboard-controller in a browser (see metro.config.js), since a
 * browser keeps the focused field in view by itself.
 */
export { ScrollView as KeyboardAwareScrollView, View as KeyboardAvoidingView } from 'react-native';
