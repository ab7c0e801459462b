// Draws every picture that manifest.txt names: assets/… into src/, content/… into backend/, ios/… into tools/phone/.
//   npm run pictures [part of a file name]
// One row a picture:  file | style | subject | options
//   line, solid   24 px icon, thin or filled, one colour            x | ink
//   duo           32 px icon in two tones: services, products       gift | pink
//   tile          48 px duo icon on a soft square                   receipt | blue
//   badge         64 px status disc                                 check | blue
//   spot          240 x 200 illustration of the cast                phone | mood=sad pose=shrug accent=rain stamp=alert tone=blue
//   art           a composition of scenes.mjs                       home-header
// Subjects of the first four are names of @phosphor-icons/core; those of spot are in cast.mjs.
import fs from 'node:fs';
import path from 'node:path';
import zlib from 'node:zlib';
import { fileURLToPath } from 'node:url';
import { Resvg } from '@resvg/resvg-js';
import { optimize } from 'svgo';
import { colors, tones } from './palette.mjs';
import { cast } from './cast.mjs';
import { glyph } from './glyph.mjs';
import { art, spot } from './scenes.mjs';

const here = path.dirname(fileURLToPath(import.meta.url));
const rooms = { assets: '../../src', content: '../../backend', ios: '../phone' };
const frame = (size, body) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size} ${size}" width="${size}" height="${size}">${body}</svg>`;
const put = (body, x, size, color) =>
  `<g transform="translate(${x} ${x}) scale(${size / 256})" fill="${color}" color="${color}">${body}</g>`;
const twoTone = (name, t) =>
  glyph(name, 'duotone').replaceAll('opacity="0.2"', `fill="${t.bright}" fill-opacity=".3"`);

export const styles = {
  line: (s, tone) => frame(24, put(glyph(s, 'regular'), 0, 24, tones[tone].strong)),
  solid: (s, tone) => frame(24, put(glyph(s, 'fill'), 0, 24, tones[tone].strong)),
  duo: (s, tone) => frame(32, put(twoTone(s, tones[tone]), 0, 32, tones[tone].strong)),
  tile: (s, tone) =>
    frame(
      48,
      `<rect width="48" height="48" rx="15" fill="${tones[tone].soft}"/>` +
        put(twoTone(s, tones[tone]), 10, 28, tones[tone].strong),
    ),
  badge: (s, tone) =>
    frame(
      64,
      `<circle cx="32" cy="32" r="32" fill="${tones[tone].soft}"/><circle cx="32" cy="32" r="23" fill="${tone === 'blue' ? colors.blue600 : tones[tone].bright}"/>` +
        put(glyph(s, 'bold'), 19, 26, tone === 'orange' ? colors.ink : colors.white),
    ),
};

export function picture({ style, subject, options }) {
  if (style === 'art') return art[subject]();
  const o = Object.fromEntries(options.filter((x) => x.includes('=')).map((x) => x.split('=')));
  const tone = options.find((x) => tones[x]) ?? 'blue';
  if (style === 'spot') {
    if (!cast[subject]) throw new Error(`"${subject}" is not in the cast`);
    return spot(subject, { tone, ...o });
  }
  return styles[style](subject, tone);
}

export function readManifest(file = path.join(here, 'manifest.txt')) {
  return fs
    .readFileSync(file, 'utf8')
    .split('\n')
    .filter((l) => l.trim() && !l.startsWith('#'))
    .map((l) => {
      const [name, style, subject, options = ''] = l.split('|').map((x) => x.trim());
      return { file: name, style, subject, options: options.split(/\s+/).filter(Boolean) };
    });
}

// PNG without an alpha channel, which the App Store does not accept and the renderer always writes.
function opaquePng({ pixels, width, height }) {
  const rows = Buffer.alloc(height * (1 + width * 3)); // each row begins with its filter: none
  for (let i = 0; i < width * height; i++)
    pixels.copy(rows, 1 + Math.floor(i / width) + i * 3, i * 4, i * 4 + 3);
  const chunk = (type, data) => {
    const body = Buffer.concat([Buffer.from(type), data]);
    const [length, check] = [data.length, zlib.crc32(body)].map((number) => {
      const four = Buffer.alloc(4);
      four.writeUInt32BE(number);
      return four;
    });
    return Buffer.concat([length, body, check]);
  };
  const head = Buffer.from([0, 0, 0, 0, 0, 0, 0, 0, 8, 2, 0, 0, 0]); // 8 bits each of red, green and blue
  head.writeUInt32BE(width, 0);
  head.writeUInt32BE(height, 4);
  return Buffer.concat([
    Buffer.from('89504e470d0a1a0a', 'hex'),
    chunk('IHDR', head),
    chunk('IDAT', zlib.deflateSync(rows, { level: 9 })),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

function png(svg, row) {
  const width =
    Number(row.options.find((o) => o.startsWith('width='))?.slice(6)) || pngWidth[row.style];
  const image = new Resvg(svg, { fitTo: { mode: 'width', value: width } }).render();
  return row.options.includes('opaque') ? opaquePng(image) : image.asPng();
}

const pngWidth = { line: 96, solid: 96, duo: 128, tile: 192, badge: 192, spot: 720, art: 1290 };

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const rows = readManifest().filter((r) => !process.argv[2] || r.file.includes(process.argv[2]));
  let failed = 0;
  for (const row of rows) {
    try {
      const out = path.join(here, rooms[row.file.split('/')[0]], row.file);
      fs.mkdirSync(path.dirname(out), { recursive: true });
      const svg = optimize(picture(row), { multipass: true, plugins: ['preset-default'] }).data;
      fs.writeFileSync(out, /\.(png|jpg)$/.test(row.file) ? png(svg, row) : svg);
    } catch (e) {
      failed++;
      console.error(`${row.file}: ${e.message}`);
    }
  }
  console.log(`${rows.length - failed} pictures drawn, ${failed} failed`);
  process.exitCode = failed ? 1 : 0;
}
