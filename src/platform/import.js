module.exports = require('expo/internal/async-require-module');
