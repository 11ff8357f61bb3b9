// Its real module asks for the native side as soon as it is loaded.
module.exports = require('react-native-keyboard-controller/jest');
