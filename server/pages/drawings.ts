/** Returns a number below `count`, always the same for the same picture and index. */
type Choose = (index: number, count: number) => number;

/**
 * `index` names a feature of the picture rather than a position in the list. Features with
 * different indexes can vary independently, while one index always gives the same choice within a
 * picture.
 */
const pick = <Item>(choose: Choose, index: number, items: Item[]) => items[choose(index, items.length)];
/**
 * `poster` in leaflet.ts finds the first `width="…" height="…"` in this text and replaces it, so
 * the two attributes must stay together, in this order and as whole numbers. The `viewBox` then
 * scales the drawing to its new size.
 */
const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;

const SOFT = ['#F6D9C6', '#CFE5E8', '#E6DCF2', '#F7E7B4', '#D5E8CF', '#F3CFD3'];
const CLOTHES = ['#3F6C8F', '#7A5C8E', '#4F8A78', '#C0694E', '#5B6475', '#B98A3A'];
const HAIR = ['#2A2422', '#3B2C26', '#1F2430', '#4A352B'];
const SKIN = ['#F3CDB0', '#EBBE9C', '#F7D8C0'];

/**
 * Drawn before the head, which covers the middle of it. Short hair needs nothing here.
 */
const HAIR_BACK = {
  man: '',
  boy: '',
  woman: '<path d="M62 92q-4-50 38-50t38 50v44q-38 14-76 0z"/>',
  girl: '<circle cx="56" cy="88" r="15"/><circle cx="144" cy="88" r="15"/>',
};
/**
 * Alternative fringes, drawn over the head. Boys use the list for men and girls the one for women.
 */
const HAIR_FRONT = {
  man: [
    'M66 88q-4-44 34-44t34 44q-6-22-20-24-26 8-48 24z',
    'M66 84q0-42 36-40 34 0 32 42-8-20-34-20t-34 18z',
    'M66 86q-2-40 30-42 40-4 38 42-4-14-12-20-30 4-56 20z',
  ],
  woman: ['M64 92q0-48 36-48t36 48q-4-22-32-30-24 10-40 30z', 'M64 94q-2-50 36-50t36 50q-10-26-36-28-26 2-36 28z'],
};

/**
 * Takes the kind first and `choose` later, so that `drawings` can hold one function per kind. The
 * indexes are 0 for the background, 1 clothes, 2 hair colour, 3 skin, 4 fringe and 5 glasses.
 */
const face = (kind: keyof typeof HAIR_BACK) => (choose: Choose) => {
  const child = kind === 'boy' || kind === 'girl';
  const hair = pick(choose, 2, HAIR);
  const skin = pick(choose, 3, SKIN);
  const front = pick(choose, 4, HAIR_FRONT[kind === 'woman' || kind === 'girl' ? 'woman' : 'man']);
  const eyes = child ? 4.4 : 3.4;
  // One of four values gives an adult glasses; children never get them.
  const glasses = !child && choose(5, 4) === 0;
  // Later shapes cover earlier ones, so the order matters: back hair, shoulders, neck, head,
  // fringe, and then the features of the face. The glasses come last, over the eyes.
  return svg(
    200,
    200,
    `<rect width="200" height="200" fill="${pick(choose, 0, SOFT)}"/>
    <g fill="${hair}">${HAIR_BACK[kind]}</g>
    <path d="M30 200q4-52 70-52t70 52z" fill="${pick(choose, 1, CLOTHES)}"/>
    <path d="M86 122h28v28q-14 14-28 0z" fill="${skin}"/><path d="M86 128q14 12 28 0v8q-14 10-28 0z" fill="#0002"/>
    <ellipse cx="100" cy="94" rx="34" ry="39" fill="${skin}"/>
    <path d="${front}" fill="${hair}"/>
    <circle cx="87" cy="98" r="${eyes}" fill="#2B2523"/><circle cx="113" cy="98" r="${eyes}" fill="#2B2523"/>
    <circle cx="79" cy="109" r="6" fill="#E8927C55"/><circle cx="121" cy="109" r="6" fill="#E8927C55"/>
    <path d="M90 115q10 9 20 0" fill="none" stroke="#A8553F" stroke-width="3" stroke-linecap="round"/>
    ${glasses ? '<g fill="none" stroke="#39424E" stroke-width="2.4"><circle cx="87" cy="98" r="10"/><circle cx="113" cy="98" r="10"/><path d="M97 97h6"/></g>' : ''}`,
  );
};

/**
 * Each row has the colours of the sky, the far hills and the near hills, in the order in which
 * `landscape` unpacks them.
 */
const SKY = [
  ['#BFE0EA', '#8FBF9F', '#5F9B82'],
  ['#F9DFC0', '#E2A77B', '#B8755A'],
  ['#D9DDF3', '#9AA5D6', '#6B78B4'],
  ['#FBE9B7', '#A9C98B', '#6FA06B'],
];

/**
 * Returns only the shapes, without an `<svg>` element, so that callers can put more in front of
 * them. It uses the indexes 0 and 1; whatever is drawn with it should use others, as `building`
 * does.
 */
const landscape = (choose: Choose, width: number, height: number) => {
  const [sky, far, near] = pick(choose, 0, SKY);
  // Keeps the sun's centre at least 60 from both sides. With a width of 600 it lies between 60 and
  // 539, and the radius is about 37, so the sun is never cut off.
  const sun = 60 + choose(1, width - 120);
  // Positions are fractions of the size, so the same hills fit both 600 × 338 and 400 × 300. The
  // near hills come last and overlap the far ones.
  return `<rect width="${width}" height="${height}" fill="${sky}"/>
    <circle cx="${sun}" cy="${height * 0.28}" r="${height * 0.11}" fill="#FFF7DD"/>
    <path d="M0 ${height * 0.66}Q${width * 0.25} ${height * 0.4} ${width * 0.55} ${height * 0.64}T${width} ${height * 0.56}V${height}H0z" fill="${far}"/>
    <path d="M0 ${height * 0.8}Q${width * 0.35} ${height * 0.62} ${width * 0.7} ${height * 0.8}T${width} ${height * 0.76}V${height}H0z" fill="${near}"/>`;
};

/**
 * The coordinates are fixed for the 400 × 300 canvas of `school` and don't scale with `landscape`.
 */
const building = (choose: Choose) => {
  const wall = pick(choose, 2, ['#FFF6E6', '#FBEDE4', '#EFF3F6']);
  const roof = pick(choose, 3, ['#C4604A', '#3F6C8F', '#4F8A78', '#8A5C7A']);
  // Two rows of three windows: number 4 is in the second column and second row, at x = 180 and y =
  // 190.
  const windows = [0, 1, 2, 3, 4, 5]
    .map((n) => `<rect x="${118 + (n % 3) * 62}" y="${142 + Math.floor(n / 3) * 48}" width="38" height="30" rx="4"/>`)
    .join('');
  return `<rect x="96" y="124" width="208" height="136" rx="4" fill="${wall}"/>
    <path d="M80 128L200 68l120 60z" fill="${roof}"/><circle cx="200" cy="104" r="12" fill="${wall}"/>
    <g fill="#9CC3D5">${windows}</g><path d="M182 260v-34a18 18 0 0 1 36 0v34z" fill="${roof}"/>`;
};

/** The objects on the table in front of the hills, one for each subject. */
const THINGS = {
  // Seven rods, 38 apart, from x = 186 to 414, which stays inside the frame.
  abacus: () => {
    const rods = [0, 1, 2, 3, 4, 5, 6].map((n) => {
      const x = 186 + n * 38;
      // One bead above the bar at y = 178 and three below it. The shift of 0, 6 or 12 makes the
      // rods look different, yet is small enough that no bead touches the bar or passes the end of
      // its rod.
      const beads = [150, 196, 214, 232].map((y) => `<ellipse cx="${x}" cy="${y + (n % 3) * 6}" rx="15" ry="8"/>`);
      return `<path d="M${x} 128v126" stroke="#C9A36A" stroke-width="4"/><g fill="#A8452F">${beads.join('')}</g>`;
    });
    // The frame has to come first, because its fill would hide the rods and beads.
    return `<rect x="154" y="120" width="292" height="142" rx="10" fill="#F8EBD2" stroke="#7B4A2B" stroke-width="12"/>
      <path d="M156 178h288" stroke="#7B4A2B" stroke-width="8"/>${rods.join('')}`;
  },
  brush: () =>
    `<rect x="170" y="110" width="230" height="160" rx="4" fill="#FFFDF6"/>
    <g stroke="#D98C7B" stroke-width="2" fill="none"><path d="M180 120h210v140H180zM285 120v140M180 190h210"/></g>
    <path d="M210 150q24-8 46 0M234 136v44M212 176q20 8 44-4M308 214q30-10 58 2M336 204q-4 34-28 44" stroke="#26211F" stroke-width="9" fill="none" stroke-linecap="round"/>
    <path d="M396 96l34 12-58 108-12 10-2-18z" fill="#8A5A34"/><path d="M372 216l-12 10-2-18z" fill="#26211F"/>`,
  palette: () =>
    `<path d="M300 100c96 0 150 44 140 100-8 44-52 30-74 30s-18 36-50 38c-72 4-146-30-146-84s60-84 130-84z" fill="#E9C79A"/>
    <circle cx="226" cy="176" r="18" fill="#D0574A"/><circle cx="276" cy="140" r="18" fill="#E8B23C"/><circle cx="340" cy="138" r="18" fill="#5F9B6B"/>
    <circle cx="394" cy="172" r="18" fill="#4C7FB0"/><circle cx="240" cy="222" r="14" fill="#7A5C8E"/><circle cx="318" cy="206" r="13" fill="#F6E7CF"/>`,
  books: () =>
    `<rect x="180" y="226" width="240" height="34" rx="5" fill="#4C7FB0"/><rect x="198" y="192" width="210" height="34" rx="5" fill="#E8B23C"/>
    <rect x="188" y="158" width="216" height="34" rx="5" fill="#D0574A"/><path d="M300 156q-44-34-96-18V92q52-14 96 18 44-32 96-18v46q-52-16-96 18z" fill="#FFFDF6" stroke="#C9BBA0" stroke-width="3"/>`,
  stage: () =>
    `<rect x="150" y="96" width="300" height="170" rx="8" fill="#FFFDF6"/><path d="M150 96h300v36q-38 24-75 0-37 24-75 0-37 24-75 0-38 24-75 0z" fill="#C4604A"/>
    <circle cx="240" cy="190" r="17" fill="#F3CDB0"/><path d="M212 258q0-44 28-44t28 44z" fill="#4F8A78"/>
    <circle cx="302" cy="182" r="19" fill="#EBBE9C"/><path d="M270 258q0-50 32-50t32 50z" fill="#3F6C8F"/>
    <circle cx="366" cy="190" r="17" fill="#F7D8C0"/><path d="M338 258q0-44 28-44t28 44z" fill="#B98A3A"/>`,
};

/**
 * Only the landscape depends on `choose`; the object itself is the same in every picture. The
 * ellipse is its shadow on the ground, so it is drawn between the two.
 */
const scene = (thing: keyof typeof THINGS) => (choose: Choose) =>
  svg(
    600,
    338,
    `${landscape(choose, 600, 338)}<ellipse cx="300" cy="272" rx="190" ry="16" fill="#0002"/>${THINGS[thing]()}`,
  );

/** The captcha with the code "1234", drawn as lines so that no font is needed. */
const code = () =>
  svg(
    160,
    60,
    `<rect width="160" height="60" fill="#F4F1EA"/><path d="M0 42Q40 8 80 34T160 20M0 14Q60 52 160 44" stroke="#C9BBA0" stroke-width="2" fill="none"/>
    <g fill="none" stroke="#3F6C8F" stroke-width="6" stroke-linecap="round" stroke-linejoin="round">
    <path d="M18 20l10-8v36"/><path d="M46 20q2-9 12-8 12 2 8 14L46 48h24" transform="rotate(-6 58 30)"/>
    <path d="M86 14h20L94 27q14 0 13 11-2 10-13 10-8 0-11-6" transform="rotate(5 96 30)"/><path d="M140 48V12l-20 26h28" transform="rotate(-3 134 30)"/></g>`,
  );

/** Looks like a QR code, but can't be scanned. */
const qr = (choose: Choose) => {
  // A grid of 21 × 21 cells without the three corners, which are left free for the eyes. For each
  // cell, one bit of a chosen number decides whether it is dark. Cell 220 is at x = 10, y = 10 and
  // reads bit 6 of the number for index 0: if that is 200, 200 >> 6 is 3, which is odd, so the
  // cell is drawn.
  const cells = Array.from({ length: 21 * 21 }, (_, n) => [n % 21, Math.floor(n / 21)])
    .filter(
      ([x, y]) =>
        !((x < 8 && y < 8) || (x > 12 && y < 8) || (x < 8 && y > 12)) &&
        (choose((x * 7 + y * 3) % 20, 251) >> ((x + y) % 7)) % 2,
    )
    .map(([x, y]) => `M${x} ${y}h1v1h-1z`);
  // Three nested squares in one path. The even-odd fill rule of the surrounding path turns the
  // middle one into a white ring.
  const eye = (x: number, y: number) => `M${x} ${y}h7v7h-7zM${x + 1} ${y + 1}v5h5v-5zM${x + 2} ${y + 2}h3v3h-3z`;
  // 21 cells at a scale of 17.14 are about 360 wide, which leaves a white margin of 30 on each
  // side.
  return svg(
    420,
    420,
    `<rect width="420" height="420" fill="#fff"/><path transform="translate(30 30) scale(17.14)" fill="#26211F" fill-rule="evenodd" d="${cells.join('')}${eye(0, 0)}${eye(14, 0)}${eye(0, 14)}"/>`,
  );
};

/**
 * The keys are the names by which other modules request a drawing, and each value turns a `choose`
 * function into a complete SVG.
 */
export const drawings = {
  qr,
  code,
  man: face('man'),
  woman: face('woman'),
  boy: face('boy'),
  girl: face('girl'),
  school: (choose: Choose) => svg(400, 300, landscape(choose, 400, 300) + building(choose)),
  abacus: scene('abacus'),
  brush: scene('brush'),
  palette: scene('palette'),
  books: scene('books'),
  stage: scene('stage'),
};
