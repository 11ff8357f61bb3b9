// What stands behind `import()`. The bundler finds this file without regard to the platform.
module.exports =
  process.env.EXPO_OS === 'web'
    ? require('./browserImport')
    : require('expo/internal/async-require-module');
