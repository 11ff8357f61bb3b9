// The real module looks for its native half as soon as it is loaded, and Jest has none.
module.exports = require('react-native-keyboard-controller/jest');
