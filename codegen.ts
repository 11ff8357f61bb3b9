import type { CodegenConfig } from '@graphql-codegen/cli';

const scalars = { DateTime: 'string', JSON: 'unknown', ID: 'string' };

const typesOf = (documents: string[]) => ({
  documents,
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
});

const config: CodegenConfig = {
  schema: 'schema.graphql',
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
    // The same enums, named as the second generation names them: ERR_01 is Message_Code.Err_01.
    'src/shell/graphql/generated/gen3Enums.ts': {
      plugins: ['typescript'],
      config: { onlyEnums: true },
    },
    // Types are named after operations, and the generations share some names: each gets a file of its own.
    'src/shell/graphql/generated/graphql.ts': typesOf([
      'src/**/*.{ts,tsx}',
      '!src/gen3/**',
      '!src/shell/graphql/generated/**',
      '!src/messages/**',
    ]),
    'src/shell/graphql/generated/gen3.ts': typesOf(['src/gen3/state/graphql/documents.ts']),
  },
};

export default config;
