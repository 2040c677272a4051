// Draws the app's pictures from the shapes below: node script/drawAssets.mjs (needs rsvg-convert and ImageMagick). The
// PNG files are committed, so run this only after changing a picture.
import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const root = join(dirname(fileURLToPath(import.meta.url)), '..');
const orange = '#F9660C';
const teal = '#00A0AC';
const ink = '#12172E';
const green = '#00A832';
const red = '#E5001E';
const blue = '#0D54DF';
const amber = '#D97706';
const grey = '#94A3B8';

/** Lines on a grid of 24 points. Tinting a picture keeps only its opacity, so no picture may depend on its colours. */
const lines = (body, colour = ink) =>
  `<g fill="none" stroke="${colour}" stroke-width="1.75" stroke-linecap="round" stroke-linejoin="round">${body}</g>`;
/**
 * For bodies without a stroke of their own: the filled area ends exactly at the path. Selected
 * tabs add `lines` on top, so that they are as large as their outlined versions.
 */
const solid = (body, colour = ink) => `<g fill="${colour}">${body}</g>`;
/** A shape with parts cut out of it. */
const cut = (shape, holes, colour = ink) =>
  `<mask id="m"><g fill="#fff" stroke="#fff" stroke-width="1.75" stroke-linejoin="round">${shape}</g>` +
  `<g fill="none" stroke="#000" stroke-width="1.75" stroke-linecap="round" stroke-linejoin="round">${holes}</g></mask>` +
  `<rect width="24" height="24" fill="${colour}" mask="url(#m)"/>`;
/**
 * The opacity, not the colour, makes this pale, so the filling stays lighter than the outline even
 * after tinting.
 */
const soft = (shape, colour) => `<g fill="${colour}" fill-opacity=".14" stroke="none">${shape}</g>`;
/** An outline with a pale filling. */
const tinted = (shape, details, colour) => soft(shape, colour) + lines(shape + details, colour);

/**
 * With half the stroke of 1.75 added, the disc reaches 9.625 from the centre, which leaves a
 * margin of 2.375 on each side of the grid.
 */
const disc = '<circle cx="12" cy="12" r="8.75"/>';
const tick = '<path d="M8.2 12.3l2.6 2.6 5-5.4"/>';
const cross = '<path d="M9 9l6 6M15 9l-6 6"/>';
const house = '<path d="M4 10.6L12 4l8 6.6V18a2 2 0 0 1-2 2H6a2 2 0 0 1-2-2z"/>';
const bowl = '<path d="M3.5 11.5h17a8.5 7.8 0 0 1-5 7.1V20h-7v-1.4a8.5 7.8 0 0 1-5-7.1z"/>';
const steam = '<path d="M8.5 8.3c-1-1.4 1-2.2 0-3.8M12 8.3c-1-1.4 1-2.2 0-3.8M15.5 8.3c-1-1.4 1-2.2 0-3.8"/>';
const tableTop = '<path d="M3.5 8.5h17l-1.6 3.5H5.1z"/>';
const tableLegs = '<path d="M12 12v7M8.5 19.5h7"/>';
const slip = '<path d="M5.5 4h13v16l-2.2-1.5L14.2 20 12 18.5 9.8 20l-2.1-1.5L5.5 20z"/>';
const sheet = '<path d="M6.5 3.5h7.5l4.5 4.5v10.5a2 2 0 0 1-2 2h-10a2 2 0 0 1-2-2v-13a2 2 0 0 1 2-2z"/>';
const person = '<circle cx="12" cy="8" r="3.75"/><path d="M4.8 20a7.2 6 0 0 1 14.4 0z"/>';
const colleague = '<circle cx="9.5" cy="8" r="3.6"/><path d="M3 19.5a6.5 5.8 0 0 1 13 0z"/>';
const handset =
  '<path d="M6.2 4h2.9a1 1 0 0 1 1 .8l.7 3.3a1 1 0 0 1-.3.9l-1.6 1.6a12 12 0 0 0 4.5 4.5l1.6-1.6a1 1 0 0 1 .9-.3l3.3.7a1 1 0 0 1 .8 1v2.9a2.2 2.2 0 0 1-2.2 2.2A14 14 0 0 1 4 6.2 2.2 2.2 0 0 1 6.2 4z"/>';
const calendar = '<rect x="4" y="5.5" width="16" height="14.5" rx="2.5"/>';
const calendarTop = '<path d="M4 10h16M8.2 3.5v4M15.8 3.5v4"/>';
const camera =
  '<path d="M5.5 7.5h2.3l1.5-2.3h5.4l1.5 2.3h2.3a2 2 0 0 1 2 2V17a2 2 0 0 1-2 2h-13a2 2 0 0 1-2-2V9.5a2 2 0 0 1 2-2z"/>';
/**
 * The tip is on the left. The icon for the other direction is this shape mirrored, so a change
 * here alters both.
 */
const arrow = '<path d="M16.2 6.3v11.4a1 1 0 0 1-1.6.8l-7.5-5.7a1 1 0 0 1 0-1.6l7.5-5.7a1 1 0 0 1 1.6.8z"/>';
/**
 * The matrix maps x to 24 - x and keeps y, so a point at 7 moves to 17 and the shape stays within
 * the grid.
 */
const flipped = (body) => `<g transform="matrix(-1 0 0 1 24 0)">${body}</g>`;

/** A wheel of eight rounded teeth. */
const gear = (() => {
  // The outline has 32 points, four for each tooth: up from the inner radius of 6.7 to the outer
  // one of 8.9, along the tip, and down again.
  const points = [];
  for (let tooth = 0; tooth < 8; tooth++)
    for (const [turn, radius] of [
      [-0.3, 6.7],
      [-0.19, 8.9],
      [0.19, 8.9],
      [0.3, 6.7],
    ]) {
      // Teeth stand an eighth of a turn apart, about 0.785 radians. A tooth is 0.6 wide at its
      // foot, which leaves a gap of about 0.185 before the next; turns beyond 0.39 would make
      // neighbours overlap.
      const angle = (tooth * Math.PI) / 4 + turn;
      // Sine for x and minus cosine for y put angle 0 at the top and let angles grow clockwise, as
      // y points down in SVG. The first point, with turn -0.3 and radius 6.7, becomes "10.02
      // 5.60".
      points.push(`${(12 + radius * Math.sin(angle)).toFixed(2)} ${(12 - radius * Math.cos(angle)).toFixed(2)}`);
    }
  // The corners here are sharp. They look rounded because `lines` draws with round joins.
  return `<path d="M${points.join('L')}z"/>`;
})();
/** A seal with a wavy edge. */
const seal = (() => {
  // 96 steps of π/48 make one full turn, without repeating the first point; the z at the end
  // closes the path.
  const points = Array.from({ length: 96 }, (_, i) => {
    const angle = (i * Math.PI) / 48;
    // Eight waves go round the edge, with twelve points to each. The radius runs from 9.05 at a
    // crest, as at i = 0, to 7.95 in a trough, as at i = 6.
    const radius = 8.5 + 0.55 * Math.cos(8 * angle);
    return `${(12 + radius * Math.sin(angle)).toFixed(2)} ${(12 - radius * Math.cos(angle)).toFixed(2)}`;
  });
  return `<path d="M${points.join('L')}z"/>`;
})();

/**
 * Each key becomes a file name under assets/images, so renaming one leaves the old files in place
 * and adds new ones. Pieces such as "h.01" are strokes of almost no length: their round caps show
 * as dots as wide as the stroke. Selected icons with inner details use `cut`, because a line drawn
 * over a filling would vanish once the picture is tinted.
 */
const icons = {
  ic_arrow_left: lines('<path d="M19.5 12h-15M10.5 6l-6 6 6 6"/>'),
  ic_close: lines('<path d="M6 6l12 12M18 6L6 18"/>'),
  ic_close_with_bg: cut('<circle cx="12" cy="12" r="8"/>', cross, grey),
  ic_previous_solid: solid(arrow),
  ic_next_solid: solid(flipped(arrow)),
  ic_angle_down: lines('<path d="M6 9.5l6 6 6-6"/>'),
  ic_lock: lines(
    '<rect x="5" y="10.5" width="14" height="10" rx="2.5"/><path d="M8 10.5V7.7a4 4 0 0 1 8 0v2.8M12 14.5v2"/>',
  ),
  ic_phone: lines(handset),
  ic_call: lines(`${handset}<path d="M14.5 4.2a6.5 6.5 0 0 1 5.3 5.3M14.5 7.7a3 3 0 0 1 1.8 1.8"/>`),
  ic_smartphone: lines('<rect x="6.5" y="3" width="11" height="18" rx="2.5"/><path d="M10.5 18h3"/>'),
  ic_tab_home: lines(`${house}<path d="M9.5 20v-5.5h5V20"/>`),
  ic_tab_home_selected: cut(house, '<path d="M12 20.5v-5" stroke-width="4.5" stroke-linecap="butt"/>'),
  ic_tab_products: lines(bowl + steam),
  ic_tab_products_selected: solid(bowl) + lines(bowl + steam),
  ic_tab_table: lines(tableTop + tableLegs),
  ic_tab_table_selected: solid(tableTop) + lines(tableTop + tableLegs),
  ic_tab_order: lines(`${slip}<path d="M9 8.5h6M9 12h6"/>`),
  ic_tab_order_selected: cut(slip, '<path d="M9 8.5h6M9 12h6"/>'),
  ic_tab_user: lines(person),
  ic_tab_user_selected: solid(person) + lines(person),
  ic_tab_hr: lines(`${colleague}<path d="M15.5 11.5l2 2 3.7-4"/>`),
  ic_tab_hr_selected: solid(colleague) + lines(`${colleague}<path d="M15.5 11.5l2 2 3.7-4"/>`),
  ic_menu: lines('<path d="M4 6.5h16M4 12h16M4 17.5h16"/>'),
  ic_order_type_now: tinted(bowl, '<path d="M8 8.5l9.5-4.5M8 8.5l11-1.5"/>', orange),
  ic_order_type_reservation: tinted(calendar, `${calendarTop}<path d="M9 14.8l2.2 2.2 4-4.2"/>`, teal),
  ic_order_type_shipping: tinted(
    '<rect x="3" y="4.5" width="8" height="6" rx="1.3"/>',
    '<path d="M3.2 16.5a4 4 0 0 1 4-3.5h2.3a2.5 2.5 0 0 1 2.5 2.5v1h2.7l1.5-5.5-1.2-5.5H13M16.2 11l1.9 3.2"/><circle cx="7" cy="17.2" r="2.3"/><circle cx="18.7" cy="16.8" r="2.3"/>',
    blue,
  ),
  ic_order_type_takeaway: tinted(
    '<path d="M5.5 8h13l1.2 10.3a2 2 0 0 1-2 2.2H6.3a2 2 0 0 1-2-2.2z"/>',
    '<path d="M8.5 11V7a3.5 3.5 0 0 1 7 0v4"/>',
    amber,
  ),
  ic_calendar: lines(
    `${calendar}${calendarTop}<path d="M8.2 14h.01M12 14h.01M15.8 14h.01M8.2 17h.01M12 17h.01" stroke-width="2"/>`,
  ),
  ic_user: lines(person),
  ic_clock: lines(`${disc}<path d="M12 7v5.2l3.4 2"/>`),
  ic_action_request_process: lines('<path d="M20.5 3.5L14 20.5l-3.5-7-7-3.5zM20.5 3.5l-10 10"/>'),
  ic_save: lines(`${slip}<path d="M8.8 11.3l2.3 2.3 4.2-4.6"/>`),
  ic_add: lines('<path d="M12 5v14M5 12h14"/>'),
  ic_search: lines('<circle cx="10.8" cy="10.8" r="6.5"/><path d="M15.6 15.6l4.6 4.6"/>'),
  ic_more: solid(
    '<circle cx="5.5" cy="12" r="1.7"/><circle cx="12" cy="12" r="1.7"/><circle cx="18.5" cy="12" r="1.7"/>',
  ),
  ic_note: lines(`${sheet}<path d="M14 3.5V8h4.5M8.5 12.5h6M8.5 16h4"/>`),
  ic_status_confirm: tinted(disc, tick, green),
  ic_status_cancel: tinted(disc, cross, red),
  ic_status_return: tinted(disc, '<path d="M10.3 7.7L7.8 10.2l2.5 2.5M8 10.2h5.3a2.9 2.9 0 0 1 0 5.8h-2.5"/>', blue),
  ic_product_status_waiting: tinted(disc, '<path d="M12 7.5v4.7l3 1.8"/>', amber),
  ic_product_status_processing: tinted(
    '<path d="M12 3.3c.6 3.2 6.2 5.3 6.2 10.7a6.2 6.5 0 0 1-12.4 0c0-2.5 1.3-4 2.4-5.2.4 1.5 1 2.3 2 2.7C10 8.5 10.4 5.7 12 3.3z"/>',
    '<path d="M12 20.5a2.7 3 0 0 0 2.7-3c0-1.7-1.5-2.5-2.7-3.9-1.2 1.4-2.7 2.2-2.7 3.9a2.7 3 0 0 0 2.7 3z"/>',
    orange,
  ),
  ic_product_status_processed: tinted(
    '<path d="M3.8 15.5a8.2 8 0 0 1 16.4 0z"/>',
    '<path d="M3 18.8h18M12 7.3V5.3M10.5 5.2h3"/>',
    teal,
  ),
  ic_product_status_served: tinted(disc, tick, green),
  ic_radio_ticked: lines(disc, orange) + solid('<circle cx="12" cy="12" r="4.8"/>', orange),
  ic_radio_unticked: lines(disc, grey),
  ic_check: lines('<path d="M5 12.7l4.6 4.6L19.2 7" stroke-width="2.25"/>'),
  ic_checkbox_rounder: lines(`<rect x="4" y="4" width="16" height="16" rx="4.5"/>${tick}`),
  ic_change: lines('<path d="M19.8 10.5A8 8 0 0 0 5.4 7.5M4.2 13.5a8 8 0 0 0 14.4 3M5 3.7v4h4M19 20.3v-4h-4"/>'),
  ic_pick_image: lines(
    '<rect x="3.5" y="5" width="17" height="14" rx="2.5"/><circle cx="8.5" cy="9.7" r="1.5"/><path d="M4 16.7l4.3-3.7 3 2.6 3.9-4.1 5 4.9"/>',
  ),
  ic_add_a_photo: lines(`${camera}<path d="M12 10.2v5.6M9.2 13h5.6"/>`),
  ic_shift_checkout: lines(
    '<path d="M13.5 4.2a8 8 0 1 0 0 15.6M11.5 8v4.2l2 1.2M16 12.2h5.5M19 9.5l2.7 2.7-2.7 2.7"/>',
  ),
  ic_deposit: tinted(
    '<rect x="2.8" y="5.8" width="18.4" height="12.4" rx="2.2"/>',
    '<circle cx="12" cy="12" r="2.7"/><path d="M6.3 12h.01M17.7 12h.01" stroke-width="2"/>',
    green,
  ),
  ic_confirm: tinted(seal, tick, teal),
  ic_settings: lines(`${gear}<circle cx="12" cy="12" r="2.9"/>`),
};

/** Drawn four times as large, for empty order lists. */
const largeIcons = ['ic_order_type_shipping', 'ic_order_type_takeaway'];

/**
 * Width and height serve twice: as the drawing's coordinate system and as its size in pixels at
 * scale 1.
 */
const wide = (width, height, body) => ({ width, height, body });
/** The brand mark in a square of 100: a person with both arms up, which is also the letter V. */
const mark = (arms, head) =>
  `<path d="M18 30L50 82 82 30" fill="none" stroke="${arms}" stroke-width="20" stroke-linecap="round" stroke-linejoin="round"/>` +
  `<circle cx="50" cy="25" r="12.5" fill="${head}"/>`;
/**
 * The offset is in the units of the outer picture, since the scaling applies only to the body. In
 * the logo, size 184 at x = 8 covers 8 to 192, which centres the mark's square across a width of
 * 200.
 */
const placed = (x, y, size, body) => `<g transform="translate(${x} ${y}) scale(${size / 100})">${body}</g>`;
/**
 * Here y is the baseline of the text, not its top. The text goes into the SVG as it is, so
 * characters such as & or < would have to be escaped by the caller.
 */
const words = (text, x, y, size, colour) =>
  `<text x="${x}" y="${y}" font-family="Be Vietnam Pro" font-weight="700" font-size="${size}" letter-spacing="-1" fill="${colour}">${text}</text>`;

/**
 * Unlike the icons, these have sizes of their own. The white ones need a coloured background to be
 * visible.
 */
const pictures = {
  // Shown on the orange start screen, 200 wide.
  logo: wide(200, 200, placed(8, 4, 184, mark('#fff', '#fff'))),
  logo_velm_text: wide(168, 60, placed(2, 4, 48, mark('#fff', '#fff')) + words('velm', 58, 45, 48, '#fff')),
  logo_text: wide(168, 60, placed(2, 4, 48, mark(orange, teal)) + words('velm', 58, 45, 48, ink)),
  notification_icon: wide(24, 24, placed(1.5, 1, 21, mark('#fff', '#fff'))),
  ic_menu_signout_16px: wide(
    16,
    16,
    `<g fill="none" stroke="${ink}" stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round"><path d="M6.5 2.5H4A1.5 1.5 0 0 0 2.5 4v8A1.5 1.5 0 0 0 4 13.5h2.5M6.5 8h7M10.8 5.2L13.6 8l-2.8 2.8"/></g>`,
  ),
};
/**
 * The gradient runs from the top left corner to the bottom right. Its id must match the fill that
 * `launcher` uses.
 */
const ground = `<linearGradient id="g" x2="1" y2="1"><stop stop-color="#FB8A2E"/><stop offset="1" stop-color="${orange}"/></linearGradient>`;
/**
 * The corner is a radius on the grid of 100: 22 gives a rounded tile, 0 a full square.
 */
const launcher = (corner) =>
  `${ground}<rect width="100" height="100" rx="${corner}" fill="url(#g)"/>${placed(21, 20, 58, mark('#fff', '#fff'))}`;

/**
 * One folder holds the current drawing, the font configuration and the font cache, so a single
 * removal at the end clears them all.
 */
const temporary = mkdtempSync(join(tmpdir(), 'draw-'));
const source = join(temporary, 'picture.svg');
// The wordmark is set in the app's own font.
const fontConfig = join(temporary, 'fonts.conf');
// This replaces the system's font configuration, so the wordmark's font is found in assets/fonts
// without being installed, and no other font folder is searched.
writeFileSync(
  fontConfig,
  `<fontconfig><dir>${join(root, 'assets/fonts')}</dir><cachedir>${temporary}</cachedir></fontconfig>`,
);

/**
 * Goes from shapes to SVG to PNG, then packs the PNG in place. All calls share one SVG file, which
 * works because each program finishes before the next step starts; drawing in parallel would need
 * a file for each call.
 */
function draw(file, { width, height, body }, scale = 1) {
  const target = join(root, 'assets', file);
  mkdirSync(dirname(target), { recursive: true });
  writeFileSync(source, `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${body}</svg>`);
  // The sizes are rounded because the scales can be fractions and a picture has whole pixels: 100
  // at scale 10.24 becomes 1024.
  const size = ['-w', `${Math.round(width * scale)}`, '-h', `${Math.round(height * scale)}`];
  execFileSync('rsvg-convert', [...size, source, '-o', target], {
    env: { ...process.env, FONTCONFIG_FILE: fontConfig },
  });
  // Metadata and optional chunks, such as times, are left out. They would take up space and could
  // change the committed files although the picture is the same.
  execFileSync('convert', [
    target,
    '-strip',
    '-define',
    'png:compression-level=9',
    '-define',
    'png:exclude-chunks=all',
    target,
  ]);
}

/**
 * Icons and pictures share one set of names here, and an icon would replace a picture of the same
 * name.
 */
const all = { ...pictures };
for (const [name, body] of Object.entries(icons)) all[name] = wide(24, 24, body);
for (const [name, picture] of Object.entries(all)) {
  const size = largeIcons.includes(name) ? 4 : 1;
  for (const scale of [1, 2, 3]) draw(`images/${name}${scale === 1 ? '' : `@${scale}x`}.png`, picture, size * scale);
}

// These single files have no variants for denser screens. This one is 192 pixels wide and has its
// rounded corners drawn in.
draw('images/app-icon.png', wide(100, 100, launcher(22)), 1.92);
// The background fills the square to its corners, at 1024 pixels.
draw('app/icon.png', wide(100, 100, launcher(0)), 10.24);
// Launchers show only the inner two thirds of the foreground, and the splash screen a circle of that size.
draw('app/icon-foreground.png', wide(100, 100, placed(29, 28, 42, mark('#fff', '#fff'))), 10.24);
// The same drawing as in the loop above, but once, at 96 pixels.
draw('app/notification-icon.png', pictures.notification_icon, 4);
// The mark's square covers 21 to 79 of 100 on a transparent ground, at 600 pixels.
draw('app/splash.png', wide(100, 100, placed(21, 20, 58, mark(orange, teal))), 6);
// This must stay last, since every drawing needs the font configuration in this folder.
rmSync(temporary, { recursive: true });
