// Glyphs by their name in @phosphor-icons/core, as the inside of a picture 256 wide.
import fs from 'node:fs';
import path from 'node:path';
import { createRequire } from 'node:module';

const icons = createRequire(import.meta.url)
  .resolve('@phosphor-icons/core')
  .replace(/(@phosphor-icons.core).*/, '$1/assets');

// Glyphs that the icon set lacks, in its own manner: 256 grid, 16 wide strokes.
const stroke = (d, extra = '') =>
  `<path d="${d}" fill="none" stroke="currentColor" stroke-width="16" stroke-linecap="round" stroke-linejoin="round" ${extra}/>`;
const sheet = 'M60 32 H196 V220 L173.3 204 L150.7 220 L128 204 L105.3 220 L82.7 204 L60 220Z';
const own = {
  bill: {
    regular: stroke(sheet) + stroke('M96 84 H160 M96 124 H160'),
    duotone:
      `<path d="${sheet}" opacity="0.2"/>` + stroke(sheet) + stroke('M96 84 H160 M96 124 H160'),
    fill: `<path d="${sheet}" stroke="currentColor" stroke-width="16" stroke-linejoin="round"/><path d="M96 84 H160 M96 124 H160" stroke="#fff" stroke-width="16" stroke-linecap="round"/>`,
  },
};

export function glyph(name, weight) {
  if (own[name]) return own[name][weight];
  const file = path.join(
    icons,
    weight,
    weight === 'regular' ? `${name}.svg` : `${name}-${weight}.svg`,
  );
  if (!fs.existsSync(file)) throw new Error(`no icon "${name}" in ${weight}`);
  return fs
    .readFileSync(file, 'utf8')
    .replace(/^[\s\S]*?<svg[^>]*>/, '')
    .replace('</svg>', '');
}
