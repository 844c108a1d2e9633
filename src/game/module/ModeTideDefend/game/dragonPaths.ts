import type { Point } from '#engine';
import { TideDefendDragonType } from '../TideDefendModel';

const toPoints = (...points: [x: number, y: number][]): Point[] => points.map(([x, y]) => ({ x, y }));

/** The paths of the dragons, by dragon ID. The boss zigzags across the whole field. */
// biome-ignore format: one path per line
export const DRAGON_PATHS: Record<number, Point[] | undefined> = {
  [TideDefendDragonType.LEFT]: toPoints([-477, 1808], [-156, 1156], [-303, 945], [-173, 684], [-273, 480], [-150, 280], [-288, 51], [-183, -151], [-298, -380], [-174, -621], [-326, -948], [-292, -1269], [-1236, -1601]),
  [TideDefendDragonType.MIDDLE]: toPoints([23, 1781], [47, 1198], [-57, 954], [14, 693], [-82, 484], [37, 242], [-105, 10], [-8, -234], [-136, -430], [-12, -717], [-172, -927], [-155, -1356], [-1236, -1601]),
  [TideDefendDragonType.RIGHT]: toPoints([355, 1665], [215, 1457], [367, 1243], [237, 1000], [396, 722], [255, 515], [426, 263], [306, -5], [436, -267], [310, -545], [443, -900], [172, -1330], [91, -2493]),
  [TideDefendDragonType.BOSS]: toPoints([-678, 1100], [-294, 1100], [404, 1100], [412, 1000], [-403, 1000], [-392, 900], [399, 900], [405, 800], [-406, 800], [-424, 700], [396, 700], [400, 600], [-409, 600], [-411, 500], [414, 500], [394, 400], [-405, 400], [-383, 300], [0, 300], [0, -1454]),
};
