// The function behind `import()`. The bundler takes the same file for every platform, so no `.web`
// twin can stand beside it.
module.exports =
  process.env.EXPO_OS === 'web'
    ? require('./browserImport')
    : require('expo/internal/async-require-module');
