import { clip, fill, glow, gradient, outline, picture, place, shine, toon, withPen } from '../../style/draw';
import { type Hue, type HueName, hues, INK, strengthHues } from '../../style/palette';
import { blob, box, ellipse, polygon, star } from '../../style/path';

/** Soft light, rays, ring and star come in the colours of what they celebrate. */
const colours: HueName[] = ['white', 'yellow', 'blue', 'purple', 'green', 'red'];

const pictures: Record<string, string> = {};
const draw = (name: string, width: number, height: number, art: () => string, scale?: number): void => {
  pictures[`img/fx/${name}`] = picture(width, height, place(width / 2, height / 2, 1, art), { scale });
};

const rays = (hue: Hue): string =>
  Array.from({ length: 14 }, (_, i) => {
    const reach = i % 2 ? 70 : 98;
    const half = i % 2 ? 7 : 11;
    const ray = polygon([
      [-half, -reach],
      [half, -reach],
      [0, 0],
    ]);
    const light = gradient(
      ray,
      [0, -reach, 0, 0],
      [
        [0, hue.light, 0],
        [0.35, hue.base, 0.6],
        [1, hue.light, 0.95],
      ],
    );
    return `<g transform="rotate(${(i * 360) / 14})">${light}</g>`;
  }).join('') +
  glow(0, 0, 52, [
    [0, '#ffffff', 0.95],
    [0.4, hue.light, 0.6],
    [1, hue.light, 0],
  ]);

/** A wave of light: sharp outside, fading inwards. */
const ring = (hue: Hue): string =>
  glow(0, 0, 78, [
    [0, hue.base, 0],
    [0.62, hue.base, 0],
    [0.84, hue.base, 0.75],
    [0.93, '#ffffff', 1],
    [0.97, hue.light, 0.9],
    [1, hue.light, 0],
  ]);

for (const name of colours) {
  const hue = hues[name];
  draw(
    `glow_${name}`,
    200,
    200,
    () =>
      glow(0, 0, 100, [
        [0, hue.light, 0.95],
        [0.4, hue.base, 0.6],
        [1, hue.base, 0],
      ]),
    0.75,
  );
  draw(`rays_${name}`, 200, 200, () => rays(hue), 0.75);
  draw(`ring_${name}`, 160, 160, () => ring(hue), 0.75);
  draw(
    `star_${name}`,
    44,
    44,
    () => fill(star(0, 1, 19, 9, 5, -90, 3), hue.base) + fill(star(0, 1, 12, 6, 5, -90, 2), hue.light),
  );
}

/** A ball of smoke or fire, without a line of its own: many of them melt into one cloud. */
const puff = (light: string, dark: string): string => {
  const lobes = (dx: number, dy: number, less: number): string =>
    (
      [
        [0, 0, 18],
        [-12, 6, 15],
        [-9, -12, 11],
        [9, -9, 17],
        [17, 8, 9],
        [3, 13, 14],
      ] as const
    )
      .map(([x, y, r]) => ellipse(x + dx, y + dy, r - less))
      .map((d) => fill(d, less ? light : dark))
      .join('');
  return lobes(0, 2, 0) + lobes(-1.5, -1, 3);
};

/** Half-moon that a swung blade leaves in the air, its hollow side down. */
const sweep = (): string => {
  const moon = blob(
    '-284,92! -236,-62 -112,-152 0,-172 112,-152 236,-62 284,92! 190,-22 92,-76 0,-90 -92,-76 -190,-22',
    0.34,
  );
  const edge = blob(
    '-284,92! -236,-62 -112,-152 0,-172 112,-152 236,-62 284,92! 212,-44 104,-116 0,-134 -104,-116 -212,-44',
    0.34,
  );
  return (
    gradient(
      moon,
      [0, -172, 0, -60],
      [
        [0, hues.ice.base, 0.95],
        [1, hues.blue.base, 0.35],
      ],
    ) + fill(edge, '#ffffff', 0.95)
  );
};

const bubble = (): string =>
  glow(0, 0, 98, [
    [0, hues.ice.base, 0],
    [0.7, hues.ice.base, 0.16],
    [0.95, hues.ice.base, 0.75],
    [1, hues.ice.light, 0.9],
  ]) +
  outline(ellipse(0, 0, 94), '#ffffff', 5) +
  shine(-48, -54, 24, 10, -42, 0.9) +
  shine(-70, -22, 8, 5, -60, 0.9);

const rune = (): string =>
  outline(ellipse(0, 0, 72), hues.purple.base, 9) +
  outline(ellipse(0, 0, 72), hues.purple.light, 3) +
  outline(ellipse(0, 0, 46), hues.purple.base, 6) +
  outline(star(0, 0, 68, 52, 4, -90), hues.pink.base, 5) +
  outline(star(0, 0, 68, 52, 4, -45), hues.pink.base, 5);

const tombstone = (): string =>
  toon(blob('-40,58! -42,-24 -26,-54 0,-62 26,-54 42,-24 40,58!'), hues.grey, { shade: 11, rim: 5 }) +
  outline('M-18 -28L18 -28M-22 -10L22 -10M-14 8L14 8', hues.grey.dark, 7) +
  toon(blob('-58,66! -56,52 -30,46 0,50 30,46 56,52 58,66!'), hues.leaf, { shade: 5, rim: 3 });

/** Tips of uneven length around hollows that are round. */
const burst = (size: number, turn: number): string => {
  const tips = [1, 0.84, 0.96, 0.8, 1, 0.88, 0.94, 0.82, 0.98, 0.86];
  const points = tips.flatMap((tip, i) => {
    const at = (part: number, reach: number): string => {
      const angle = ((i + part) * 2 * Math.PI) / tips.length + turn;
      return `${Math.round(Math.cos(angle) * reach)},${Math.round(Math.sin(angle) * reach)}`;
    };
    return [`${at(0, size * tip)}!`, at(0.5, size * 0.6)];
  });
  return blob(points.join(' '), 0.3);
};

const bang = (): string =>
  toon(burst(95, 0.1), hues.red, { shade: 0, rim: 0 }) +
  fill(burst(80, 0.16), hues.orange.base) +
  fill(burst(61, 0.3), hues.yellow.base) +
  fill(burst(40, 0.1), '#ffffff');

/** Where something hits: long thin tips around a white core. */
const clash = (hue: Hue): string => {
  const tips = (reach: number, turn: number): string => star(0, 0, reach, reach * 0.26, 4, turn, 1);
  return (
    fill(tips(56, -52), hue.dark, 0.9) +
    fill(tips(78, -90), hue.dark, 0.9) +
    fill(tips(46, -52), hue.base) +
    fill(tips(66, -90), hue.base) +
    fill(ellipse(0, 0, 24), hue.light) +
    fill(tips(50, -90), '#ffffff') +
    fill(ellipse(0, 0, 17), '#ffffff')
  );
};

const flame = (): string =>
  toon(blob('0,-66! 22,-30 34,4 26,44 0,58 -26,44 -34,4 -18,-18 -10,-40'), hues.orange, {
    shade: 0,
    rim: 4,
  }) +
  fill(blob('2,-32 14,-6 18,20 10,42 0,48 -12,42 -18,18 -8,-4'), hues.yellow.base) +
  fill(blob('2,2 10,20 6,38 -2,42 -8,34 -8,20'), '#ffffff');

const arrow = (up: boolean): string =>
  place(
    0,
    0,
    1,
    () =>
      toon(polygon('0,-44 40,0 18,0 18,42 -18,42 -18,0 -40,0', 6), up ? hues.green : hues.red, {
        shade: 8,
        rim: 5,
      }),
    up ? 0 : 180,
  );

const eggLook = [hues.white, hues.blue, hues.yellow];
const shell = 'M-52 20C-52 -30 -26 -78 0 -78C26 -78 52 -30 52 20C52 56 30 78 0 78C-30 78 -52 56 -52 20Z';
const crack: [number, number][] = [
  [-70, 4],
  [-38, -8],
  [-24, 10],
  [-6, -10],
  [10, 10],
  [26, -8],
  [38, 6],
  [70, -4],
];
const half = (i: number, top: boolean): string => {
  const edge = top ? -120 : 120;
  const part = polygon([...crack, [70, edge], [-70, edge]]);
  const hue = eggLook[i];
  const inner = toon(shell, hue, {
    shade: 12,
    rim: 6,
    inside: [
      [-24, -36],
      [20, -46],
      [-6, 40],
      [28, 24],
      [-32, 24],
    ]
      .map(([x, y]) => fill(ellipse(x!, y!, 9), hue.dark, 0.5))
      .join(''),
  });
  return clip(part, inner + clip(shell, outline(`M${crack.map((p) => p.join(' ')).join('L')}`, INK, 7)));
};

draw('puff', 64, 64, () => puff('#ffffff', hues.white.dark));
draw('smoke', 64, 64, () => puff(hues.grey.base, hues.grey.dark));
draw('fire', 64, 64, () => puff(hues.yellow.base, hues.orange.base));
draw(
  'flash',
  120,
  120,
  () =>
    glow(0, 0, 60, [
      [0, '#ffffff', 1],
      [0.7, '#ffffff', 1],
      [1, hues.yellow.light, 0],
    ]),
  0.75,
);
draw('sweep', 600, 400, () => `<g transform="translate(0 50)">${sweep()}</g>`, 0.75);
draw('bubble', 200, 200, bubble);
draw('rune', 160, 160, rune);
draw('tombstone', 130, 140, tombstone);
draw('bang', 200, 200, bang);
for (const name of ['yellow', 'blue', 'purple', 'red'] as const) {
  draw(`clash_${name}`, 160, 160, () => clash(hues[name]), 0.75);
}
draw('icicle', 24, 60, () =>
  withPen(2.5, () => toon(polygon('0,-26 9,4 0,26 -9,4', 1), hues.blue, { shade: 0, rim: 4 })),
);
draw('flame', 90, 140, flame);
draw('up', 100, 100, () => arrow(true));
draw('down', 100, 100, () => arrow(false));
draw(
  'spark',
  44,
  16,
  () =>
    fill(blob('-21,0! -2,-7 21,0! -2,7'), hues.orange.base) +
    fill(blob('-18,0! -2,-4 18,0! -2,4'), '#fff6b0'),
);
for (const i of [0, 1, 2]) {
  draw(`egg${i + 1}_top`, 120, 170, () => half(i, true));
  draw(`egg${i + 1}_bottom`, 120, 170, () => half(i, false));
}
draw(
  'beam',
  120,
  300,
  () =>
    fill(box(-44, -150, 88, 300, 30), hues.orange.base, 0.45) +
    fill(box(-30, -150, 60, 300, 24), hues.yellow.base, 0.8) +
    fill(box(-15, -150, 30, 300, 12), '#ffffff'),
  0.75,
);
const BOLT = '14,-210! -26,-96 2,-92 -30,2 -2,6 -18,208! 34,-22 6,-28 30,-118 6,-120 34,-210!';
draw(
  'lightning',
  110,
  430,
  () =>
    outline(polygon(BOLT.replaceAll('!', '')), hues.yellow.base, 22) +
    fill(polygon(BOLT.replaceAll('!', '')), '#ffffff'),
  0.75,
);
draw('trail', 40, 100, () => fill(blob('0,50! -14,10 -10,-30 0,-44 10,-30 14,10'), hues.yellow.light, 0.8));
draw(
  'hand',
  110,
  130,
  () =>
    toon(
      blob(
        '-14,-58 -2,-62 8,-54 10,-14! 20,-20 30,-14 40,-10 48,2 46,34 34,56 -4,58 -24,42 -44,14 -42,2 -30,0 -18,14!',
        0.34,
      ),
      hues.white,
      { shade: 9, rim: 0 },
    ) +
    outline('M10 -14L11 6M26 -16L26 6M38 -10L38 8', INK, 3.5) +
    toon(box(-12, 52, 46, 14, 5), hues.blue, { shade: 4, rim: 2 }),
);

draw(
  'juice',
  40,
  40,
  () => fill(blob('0,-18! 10,0 12,10 0,18 -12,10 -10,0'), '#ffffff') + fill(ellipse(-4, 8, 3, 5), '#ffffff'),
);
draw('drop', 12, 50, () => fill(blob('0,24! -4,14 -2,-16 0,-24! 2,-16 4,14'), hues.ice.light, 0.8));
draw('flake', 30, 30, () =>
  glow(0, 0, 14, [
    [0, '#ffffff', 1],
    [0.5, '#ffffff', 0.95],
    [1, '#ffffff', 0],
  ]),
);
draw('leaf', 34, 24, () =>
  withPen(2.5, () => toon(blob('-14,6! -4,-8 14,-6! 6,8'), hues.leaf, { shade: 3, rim: 2 })),
);

/** What burns around a shot that boosts have made stronger: behind one that flies ahead, and all around a spinning one. */
const comet = (k: number): string =>
  blob(
    `0,${-74 * k} ${34 * k},${-52 * k} ${42 * k},${-14 * k} ${34 * k},${26 * k} ${40 * k},${62 * k}! ${20 * k},${44 * k} ${4 * k},${112 * k}! ${-12 * k},${52 * k} ${-32 * k},${80 * k}! ${-34 * k},${26 * k} ${-42 * k},${-14 * k} ${-34 * k},${-52 * k}`,
    0.34,
  );
const spikes = (k: number): string => burst(88 * k, 0.1 + k);
strengthHues.forEach((hue, i) => {
  const fire = (shape: (k: number) => string, heart: string): string =>
    fill(shape(1), hue.base, 0.9) + fill(shape(0.82), hue.light) + fill(shape(0.64), heart);
  draw(`might_way${i + 1}`, 100, 240, () => fire(comet, '#ffffff'), 0.75);
  // Its heart is dark: the weapon that spins there stays in sight.
  draw(`might_spin${i + 1}`, 180, 180, () => fire(spikes, hue.dark), 0.75);
});

/** Light over the field in bad weather. */
const veil = (colour: string): string =>
  picture(
    750,
    1700,
    fill(box(0, 0, 750, 1700), colour, 0.28) +
      glow(375, 850, 940, [
        [0, colour, 0],
        [1, colour, 0.5],
      ]),
    { alone: true, scale: 0.25 },
  );
pictures['img/map/mask_other'] = veil(hues.night.dark);
pictures['img/map/mask_ground01'] = veil(INK);
pictures['img/map/mask_ground03'] = veil(hues.blue.dark);

/** Pieces of light and smoke that the effect skeletons move. */
export default pictures;
