import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build } from 'esbuild';
import type { Row } from './messages';

/** The app's modules need a bundler's rules, so they are measured as a bundle for production. */
export async function run(): Promise<Row[]> {
  const folder = await mkdtemp(join(tmpdir(), 'bench-'));
  const outfile = join(folder, 'store.cjs');
  try {
    await build({
      entryPoints: [join(__dirname, 'store/measure.ts')],
      outfile,
      bundle: true,
      platform: 'node',
      // One of the bundled libraries writes to `module.exports` itself, so the footer does so last.
      format: 'iife',
      globalName: 'bench',
      footer: { js: 'module.exports = bench;' },
      alias: {
        'react-native': 'react-native-web',
        '@/platform/storage': '@/platform/__mocks__/storage',
      },
      define: { __DEV__: 'false', 'process.env.NODE_ENV': '"production"' },
      loader: { '.js': 'jsx', '.png': 'dataurl', '.ttf': 'dataurl' },
      logLevel: 'error',
      mainFields: ['browser', 'module', 'main'],
      resolveExtensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.js', '.json'],
    });
    const { measure }: typeof import('./store/measure') = require(outfile);
    return measure();
  } finally {
    await rm(folder, { recursive: true });
  }
}
