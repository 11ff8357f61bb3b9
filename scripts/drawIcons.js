// Draws the app's icons and splash picture from the SVG files in assets/. Run it after changing one.
const { readFileSync } = require('node:fs');
const { join } = require('node:path');
const { chromium } = require('@playwright/test');
const { ensureChromium } = require('./chromium');

const assets = join(__dirname, '..', 'assets');

// Android may crop an adaptive icon to a circle of 66/108 of its width.
const INSIDE_ANY_MASK = 0.68;

const PICTURES = [
  {
    name: 'icon',
    mark: 'mark',
    ground: 'radial-gradient(circle at 50% 55%, #1c1d20, #0a0a0a 75%)',
  },
  { name: 'icon-foreground', mark: 'mark', scale: INSIDE_ANY_MASK },
  { name: 'icon-monochrome', mark: 'mark-monochrome', scale: INSIDE_ANY_MASK },
  { name: 'notification', mark: 'mark-monochrome', scale: 1.25, size: 96 },
  { name: 'splash', mark: 'mark' },
];

async function drawIcons() {
  ensureChromium();
  const browser = await chromium.launch({ executablePath: process.env.CHROMIUM });
  const page = await browser.newPage();
  for (const { name, mark, ground = 'none', scale = 1, size = 1024 } of PICTURES) {
    await page.setViewportSize({ width: size, height: size });
    await page.setContent(`
      <style>
        body { margin: 0; overflow: hidden; background: ${ground} }
        svg { display: block; scale: ${scale} }
      </style>
      ${readFileSync(join(assets, `${mark}.svg`), 'utf8')}`);
    await page.screenshot({ path: join(assets, `${name}.png`), omitBackground: true });
  }
  await browser.close();
}

drawIcons();
