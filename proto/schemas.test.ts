/*
 * Checks the trait schemas as a whole, for rules that no single message can show. It loads the
 * generated modules, keeps their message types and reads the options that mark a type as a trait,
 * an event or a metric. From these it proves that ids are unique and that events and metrics name
 * their owner. The last test leaves style to the `buf` linter.
 */
import { execFileSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { MessageType, readMessageOption } from '@protobuf-ts/runtime';
import {
  TraitEventOptions,
  TraitMetricOptions,
  TraitOptions,
} from '@/messages/io/wexo/traits/common/options';

const generated = join(__dirname, '../src/messages/io/wexo/traits');

/**
 * Modules also export enums, so the instance check keeps just the messages. New files are picked
 * up without a list to maintain.
 */
const types = readdirSync(generated, { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.ts'))
  .flatMap((file) => Object.values(require(join(generated, file))))
  .filter((type) => type instanceof MessageType);

const traits = types.flatMap((type) => {
  const trait = readMessageOption(type, 'io.wexo.traits.common.trait', TraitOptions);
  return trait ? [{ name: type.typeName, trait }] : [];
});

test('no two traits share an id', () => {
  // The vendor is part of the key: `v5_t1` and `v1_t1` may both exist.
  const keys = traits.map(({ trait }) => `v${trait.vendorId}_t${trait.id}`);
  // These two also guard against an empty list, in which nothing could clash.
  expect(keys).toContain('v5_t1');
  expect(keys).toContain('v1_t1');
  expect(new Set(keys).size).toBe(keys.length);
});

test.each([
  ['event', TraitEventOptions],
  ['metric', TraitMetricOptions],
] as const)(
  'every %s belongs to the trait that declares it, under an id of its own',
  (kind, options) => {
    const declared = types.flatMap((type) => {
      const option = readMessageOption(type, `io.wexo.traits.common.${kind}`, options);
      if (!option) return [];
      // The dot keeps a trait from claiming the types of another whose name merely starts the
      // same.
      const owner = traits.find(({ name }) => type.typeName.startsWith(`${name}.`));
      // Without an owner both expected ids are undefined, so a stray event or metric fails here.
      expect(option).toMatchObject({ traitId: owner?.trait.id, vendorId: owner?.trait.vendorId });
      return [`${owner?.name} ${option.id}`];
    });
    expect(declared).not.toHaveLength(0);
    expect(new Set(declared).size).toBe(declared.length);
  },
);

test('the schemas keep to the rules', () => {
  const buf = join(__dirname, '../node_modules/.bin/buf');
  // `execFileSync` throws when the linter exits with an error.
  expect(() => execFileSync(buf, ['lint'], { cwd: join(__dirname, '..') })).not.toThrow();
});
