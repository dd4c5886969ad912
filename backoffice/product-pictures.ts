/*
 * Draws the shop's pictures as SVG text: a single product on white, or a banner of three products.
 * The drawings are gathered once, when the module loads, and are then looked up by product id. One
 * side hands out picture addresses, the other takes the middle part of such an address apart and
 * draws what it names, so both must keep to the same pattern. Each shape goes from its form, over
 * a ground shadow, into one frame that carries the shared gradients.
 */
import { createProducts } from './world/products.ts';

/** How a product looks in its pictures. */
export interface Drawing {
  form: 'bottle' | 'box' | 'flask' | 'jar' | 'pouch' | 'pump' | 'shirt' | 'tube';
  colour: string;
  /** Big and small words on the pack. */
  label: string;
  size: string;
}

/**
 * The ids `light` and `ground` are used by `lit` and `drawn` through `url(#…)`, so they must
 * change together. `light` runs from left to right across each shape's own box, which gives wide
 * and narrow parts the same shading.
 */
const light = `<linearGradient id="light" x1="0" x2="1"><stop offset="0" stop-opacity=".22"/><stop offset=".18" stop-color="#fff" stop-opacity=".28"/>
<stop offset=".42" stop-color="#fff" stop-opacity="0"/><stop offset=".8" stop-opacity=".08"/><stop offset="1" stop-opacity=".26"/></linearGradient>
<radialGradient id="ground"><stop offset="0" stop-color="#10222c" stop-opacity=".3"/><stop offset="1" stop-color="#10222c" stop-opacity="0"/></radialGradient>`;

/** A shape in its colour, and the light that falls on it. */
const lit = (shape: string, colour: string) => `<g fill="${colour}">${shape}</g><g fill="url(#light)">${shape}</g>`;
const block = (x: number, y: number, width: number, height: number, round = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${round}"/>`;
const path = (d: string) => `<path d="${d}"/>`;

function print({ label, size }: Drawing, y: number, room: number, colour = '#fff'): string {
  const font = (height: number, weight: number) =>
    `text-anchor="middle" font-family="IBM Plex Sans,system-ui,sans-serif" font-weight="${weight}" font-size="${height}" fill="${colour}"`;
  // Long labels shrink to fit `room`. With a room of 170, 7 letters would give 34 and are held at
  // 30, while 10 letters give 23.8. An empty label counts as one letter and also gets 30.
  const height = Math.min(30, (1.4 * room) / Math.max(label.length, 1));
  return `<text x="200" y="${y}" ${font(height, 700)}>${label}</text><text x="200" y="${y + 24}" ${font(14, 400)}>${size}</text>`;
}

/**
 * Each form is drawn around x = 200 in a field of 400 by 400, and later parts cover earlier ones,
 * as a lid does the body. Flask and shirt print no label.
 */
const forms: Record<Drawing['form'], (drawing: Drawing) => string> = {
  jar: (own) =>
    lit(block(105, 120, 190, 222, 22), '#f4f1ea') + lit(block(105, 175, 190, 118), own.colour) + print(own, 232, 170) + lit(block(98, 74, 204, 54, 10), own.colour),
  tube: (own) => lit(path('M118 52h164l-22 246h-120z'), own.colour) + print(own, 160, 110) + lit(block(146, 298, 108, 56, 8), '#f3f6f4'),
  // The side face is drawn twice: in the product's colour, then in SVG's default black at 30
  // percent to darken it. The front runs from 90 to 290, so the text, centred on 200, moves 10 to
  // the left.
  box: (own) =>
    lit(block(90, 96, 200, 246, 4), own.colour) +
    `<path d="M290 96l34 20v214l-34 12z" fill="${own.colour}"/><path d="M290 96l34 20v214l-34 12z" fill-opacity=".3"/>` +
    `<g transform="translate(-10)">${print(own, 210, 170)}</g><g fill="#f2c14b">${block(90, 300, 200, 10)}</g>`,
  bottle: (own) =>
    lit(path('M160 104h80v22c0 16 32 26 32 62v142a20 20 0 0 1-20 20H148a20 20 0 0 1-20-20V188c0-36 32-46 32-62z'), own.colour) +
    lit(block(128, 206, 144, 104), '#f5ead6') + print(own, 254, 128, '#3a2413') + lit(block(154, 54, 92, 52, 7), '#2a2320'),
  pump: (own) =>
    lit(path('M186 60h42c14 0 22 8 22 18h-34v26h-30z'), '#e9eef1') + lit(block(166, 100, 68, 32, 5), '#dde5ea') +
    lit(block(130, 130, 140, 220, 24), '#e3eee8') + lit(block(130, 196, 140, 104), own.colour) + print(own, 246, 124),
  pouch: (own) =>
    lit(path('M110 70h180l14 262q-104 26-208 0z'), own.colour) + lit(block(110, 62, 180, 26, 4), '#d9cfc0') + print(own, 206, 160) +
    '<circle cx="200" cy="278" r="24" fill="#fff" opacity=".18"/>',
  flask: (own) =>
    lit(path('M150 132q0-24 20-32h60q20 8 20 32v192a24 24 0 0 1-24 24h-52a24 24 0 0 1-24-24z'), own.colour) + lit(block(166, 52, 68, 46, 10), '#2a3338') +
    '<path d="M176 200q24-24 48 0t0 48q-24 24-48 0t0-48z" fill="#fff" opacity=".2"/>',
  shirt: (own) => lit(path('M150 70q50 34 100 0l76 44-30 64-34-16v182H138V162l-34 16-30-64z'), own.colour),
};

const drawn = (drawing: Drawing) => `<ellipse cx="200" cy="346" rx="112" ry="12" fill="url(#ground)"/>${forms[drawing.form](drawing)}`;

const svg = (width: number, height: number, ground: string, content: string, view = `0 0 ${width} ${height}`) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="${view}"><defs>${light}</defs>
<rect width="${width}" height="${height}" fill="${ground}"/>${content}</svg>`;

/** Three products side by side, the middle one in front. */
function drawBanner(ground: string, [left, middle, right]: Drawing[]): string {
  // The scale works first and the shift after it: at 0.72 and x = 90, the middle of a drawing
  // lands on 90 + 144 = 234.
  const place = (drawing: Drawing, x: number, y: number, scale: number) => `<g transform="translate(${x} ${y}) scale(${scale})">${drawn(drawing)}</g>`;
  const circle = '<circle cx="400" cy="190" r="250" fill="#fff" opacity=".35"/>';
  // The middle product comes last because it overlaps both neighbours and must cover them.
  return svg(800, 360, ground, circle + place(left, 90, 80, 0.72) + place(right, 420, 80, 0.72) + place(middle, 216, 8, 0.9));
}

const drawings = new Map(createProducts().map(({ id, drawing }) => [id, drawing]));

/** Address of a product's picture, from afar or from near, or in another colour. */
export const productPicture = (id: number, how: 'close' | `#${string}` | '' = ''): string =>
  `/pictures/products/${id}${how && '-'}${how.replace('#', '')}.svg`;

/**
 * The position in this list is the number in the banner's address, so a new order changes what an
 * existing address shows. `drawBanner` places three drawings, so all three ids must be those of
 * known products.
 */
const banners: [ground: string, products: [number, number, number]][] = [
  ['#dceff9', [301, 311, 321]],
  ['#ffefcc', [328, 335, 332]],
  ['#ddf3e6', [344, 348, 345]],
];
export const bannerPictures = banners.map((_, at) => `/pictures/banners/${at}.svg`);

/** By the address of the picture, without its beginning and end; nothing for other pictures. */
export function drawShopPicture(name: string): string | undefined {
  // `products/301-close` gives kind, id and `close`; `products/301-1a2b3c` gives a colour. Only
  // six lower-case hex digits match. Any other name leaves all three parts undefined and ends in
  // the undefined answer below.
  const [, kind, id, how] = /^(products|banners)\/(\d+)-?(close|[\da-f]{6})?$/.exec(name) ?? [];
  if (kind === 'banners' && banners[Number(id)]) {
    const [ground, products] = banners[Number(id)];
    return drawBanner(ground, products.flatMap((product) => drawings.get(product) ?? []));
  }
  const drawing = drawings.get(Number(id));
  // The kind is tested again because a banner number that is not in the list also gets here, and
  // it could equal a product's id.
  if (kind !== 'products' || !drawing) return undefined;
  // The address carries the colour without its `#`, which would otherwise start a fragment, so it
  // is put back here.
  const colour = how && how !== 'close' ? `#${how}` : drawing.colour;
  // The near view shows a window of 240 units on 400 pixels, so all appears about 1.67 times as
  // large.
  return svg(400, 400, '#fff', drawn({ ...drawing, colour }), how === 'close' ? '80 110 240 240' : undefined);
}
