import type { CodegenConfig } from '@graphql-codegen/cli';

const scalars = { DateTime: 'string', JSON: 'unknown', ID: 'string' };

const config: CodegenConfig = {
  schema: 'schema.graphql',
  documents: ['src/**/*.{ts,tsx}', '!src/shell/graphql/generated/**', '!src/messages/**'],
  ignoreNoDocuments: true,
  config: { sort: false },
  generates: {
    // The schema's 92 enums, named as the store names them: BATTERY_OPERATING_MODE is BatteryOperatingMode.
    'src/store/schemaEnums.ts': {
      plugins: ['typescript'],
      config: {
        onlyEnums: true,
        namingConvention: {
          typeNames: 'change-case-all#pascalCase',
          enumValues: 'change-case-all#upperCase',
        },
      },
    },
    'src/shell/graphql/generated/graphql.ts': {
      plugins: ['typescript', 'typescript-operations'],
      config: {
        scalars,
        strictScalars: true,
        enumsAsTypes: true,
        namingConvention: 'keep',
        avoidOptionals: { field: true },
        dedupeOperationSuffix: true,
        onlyOperationTypes: true,
      },
    },
  },
};

export default config;
