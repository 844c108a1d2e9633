import { type Colour, fx } from './effect';
import { type Motion, type Rig, sway, through } from './rig';

const ball = (colour: Colour): Rig => ({
  size: [60, 60],
  centred: true,
  bones: [{ name: 'root', x: 0, y: 0 }],
  slots: [{ name: 'ball', bone: 'root', image: fx(`ball_${colour}`) }],
  animations: {
    animation: {
      length: 0.6,
      bones: { root: { scaleX: through(0.6, 1, 1.08, 1), scaleY: through(0.6, 1, 0.92, 1) } },
    },
  },
});

const shark: Rig = (() => {
  const bite = (seconds: number, size: number): Motion => ({
    length: seconds,
    bones: {
      root: {
        angle: through(seconds, 0, -8, 6, 0),
        scaleX: through(seconds, 1, size, 1),
        scaleY: through(seconds, 1, 2 - size, 1),
      },
    },
  });
  return {
    size: [330, 330],
    centred: true,
    bones: [{ name: 'root', x: 0, y: 0 }],
    slots: [{ name: 'shark', bone: 'root', image: 'img/prop/5000' }],
    animations: {
      animation: { length: 1.6, bones: { root: { angle: sway(3, 1.6) } } },
      '01': bite(0.5, 1.08),
      '02': bite(0.5, 1.14),
      '03': bite(0.6, 1.2),
    },
  };
})();

const gunHand: Rig = {
  size: [130, 170],
  bones: [{ name: 'root', x: 0, y: 0 }],
  slots: [{ name: 'hand', bone: 'root', image: 'img/mini/launcher2', y: 85 }],
  animations: {
    idle: { length: 1.4, bones: { root: { y: sway(3, 1.4) } } },
    fire: { length: 0.16, bones: { root: { y: through(0.16, 0, -14, 0), angle: through(0.16, 0, 3, 0) } } },
  },
};

/** Weather that falls over the whole screen, also that of the tallest phone. */
function falling(image: string, seconds: number, slant: number, size: number): Rig {
  const drops = Array.from({ length: 44 }, (_, i) => ({
    name: `drop${i}`,
    x: ((i * 283) % 860) - 430,
    y: 900,
    late: ((i * 0.61803) % 1) * seconds,
  }));
  return {
    size: [750, 1334],
    centred: true,
    bones: drops.map(({ name, x, y }) => ({ name, x, y })),
    slots: drops.map(({ name }) => ({ name, bone: name, image, scaleX: size, scaleY: size })),
    animations: {
      more: {
        length: seconds,
        // Each drop falls all the way once, from where it is when the loop begins.
        bones: Object.fromEntries(
          drops.map(({ name, late }) => {
            const part = late / seconds;
            const at = (fallen: number, reach: number): number => -fallen * reach;
            return [
              name,
              {
                y: [
                  [0, at(part, 1800)],
                  [seconds - late, -1800, 'step'],
                  [seconds - late, 0],
                  [seconds, at(part, 1800)],
                ] as const,
                x: [
                  [0, at(part, slant)],
                  [seconds - late, -slant, 'step'],
                  [seconds - late, 0],
                  [seconds, at(part, slant)],
                ] as const,
              },
            ];
          }),
        ),
      },
    },
  };
}

/** Balls, weather and a shark. */
export default {
  'prop/5000': shark,
  'ui/launcher2': gunHand,
  'weather/fx_weather03': falling(fx('drop'), 0.9, 160, 1),
  'weather/fx_weather4': falling(fx('drop'), 0.6, 260, 1.2),
  'weather/fx_weather5': falling(fx('leaf'), 2.6, 420, 1),
  'weather/fx_weather6': falling(fx('snow'), 4, 120, 0.6),
  'weather/fx_weather7': falling(fx('snow'), 2.4, 260, 0.9),
  'img/ModeJumpBall/ball1': ball('red'),
  'img/ModeJumpBall/ball2': ball('blue'),
  'img/ModeJumpBall/ball3': ball('yellow'),
  'img/ModeJumpBall/ball4': ball('green'),
} satisfies Record<string, Rig>;
