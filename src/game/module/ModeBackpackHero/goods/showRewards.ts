import { Node, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import type { Reward } from '#game/vo/Reward';
import { M20Gooditem } from './M20Gooditem';
import { rewardLook } from './rewardLook';

/** The side of a cell, and the room between two. */
const CELL = 110;
const GAP = 16;
/** The width of a row, and the cells in it: four at most, or five when there are more than two rows of four. */
const ROOM = 645;
const mostInARow = (count: number): number => (count <= 8 ? 4 : 5);

interface Manner {
  /** Seconds until the first cell appears, and from one to the next. */
  first?: number;
  next: number;
  /** Seconds until a cell has come out. */
  flight?: number;
  /** The scale of the cells where a few have all the room. */
  largest: number;
}

/** Above the list's middle: there they come from. */
const SOURCE = 40;

/** Fills a list, which has a grid layout, with a cell for each reward; they fly out one after the other. */
export function showRewards(
  list: Node,
  rewards: readonly Reward[],
  { first = 0, next, flight = 0.2, largest }: Manner,
): void {
  const count = rewards.length;
  // Rows of one length, as far as that goes; what is left stands in the middle of the last one.
  const inARow = Math.ceil(count / Math.ceil(count / mostInARow(count))) || 1;
  const full = count - (count % inARow);
  const inset = ((inARow - (count % inARow)) * (CELL + GAP)) / 2;
  list.removeAllChildren();
  list.scale = Math.min(largest, ROOM / (inARow * (CELL + GAP)));
  list.width = inARow * (CELL + GAP) - GAP;
  rewards.forEach((reward, i) => {
    void showReward(list, reward, { delay: first + next * i, flight, x: i < full ? 0 : inset });
  });
}

interface Flight {
  delay: number;
  flight: number;
  /** Where it ends, from the cell's place. */
  x: number;
}

async function showReward(list: Node, reward: Reward, { delay, flight, x }: Flight): Promise<void> {
  // They arrive in any order: each has its place from the start.
  const place = new Node('reward');
  place.setContentSize(CELL, CELL);
  place.parent = list;
  const cell = await Manager.loader.loadPrefab('ui/ModeBackpackHero/goodItem', () => place.isValid);
  if (!place.isValid) return void cell.destroy();
  cell.setAttribute({ parent: place, opacity: 0, scale: 0 });
  cell.getComponent(M20Gooditem)!.setdata(rewardLook(reward));
  tween(cell)
    .delay(delay)
    .call(() => {
      cell.setPosition(-place.x, SOURCE - place.y);
      Manager.audio.playAudio(SoundDefine.reward);
    })
    .to(flight, { x, y: 0, opacity: 255, scale: 1 }, { easing: 'backOut' })
    .start();
}
