// Rewrites makeMarks.ts from the icon package, whose single marks are files that no bundler for
// phones can import: node src/legacy/components/pictures/vehicles/updateMakeMarks.mjs
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';

const makes = [
  'audi',
  'bentley',
  'bmw',
  'cadillac',
  'chevrolet',
  'chrysler',
  'ferrari',
  'ford',
  'honda',
  'hyundai',
  'jeep',
  'kia',
  'lucid',
  'mini',
  'mitsubishi',
  'nissan',
  'polestar',
  'porsche',
  'renault',
  'subaru',
  'tesla',
  'toyota',
  'volkswagen',
  'volvo',
];

const { resolve } = createRequire(import.meta.url);
const pathOf = (make) =>
  readFileSync(resolve(`simple-icons/icons/${make}.svg`), 'utf8').match(/ d="([^"]+)"/)[1];

const marks = makes.map((make) => `  ${make}:\n    '${pathOf(make)}',\n`).join('');
writeFileSync(
  new URL('makeMarks.ts', import.meta.url),
  `/** Marks of vehicle makes from simple-icons, on a grid of 24. Written by updateMakeMarks.mjs. */\nexport const makeMarks = {\n${marks}};\n`,
);
