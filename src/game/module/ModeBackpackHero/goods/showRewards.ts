import { Node, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import type { Reward } from '#game/vo/Reward';
import { M20Gooditem } from './M20Gooditem';
import { rewardLook } from './rewardLook';

/** Cells side by side, and the room between them. */
const IN_A_ROW = 5;
const CELL = 110;
const GAP = 16;

/** Seconds until the first cell appears, and from one to the next. */
interface Rhythm {
  first?: number;
  next: number;
}

/** Above the list's middle: there they come from. */
const SOURCE = 40;

/** Fills a list, which has a grid layout, with a cell for each reward; they fly out one after the other. */
export function showRewards(list: Node, rewards: readonly Reward[], { first = 0, next }: Rhythm): void {
  list.removeAllChildren();
  // The rows are in the middle, however few there are.
  list.width = Math.min(rewards.length, IN_A_ROW) * (CELL + GAP) - GAP;
  rewards.forEach((reward, i) => void showReward(list, reward, first + next * i));
}

async function showReward(list: Node, reward: Reward, delay: number): Promise<void> {
  // They arrive in any order: each has its place from the start.
  const place = new Node('reward');
  place.setContentSize(CELL, CELL);
  place.parent = list;
  const cell = await Manager.loader.loadPrefab('ui/ModeBackpackHero/goodItem');
  if (!place.isValid) return void cell.destroy();
  cell.setAttribute({ parent: place, opacity: 0, scale: 0.3 });
  cell.getComponent(M20Gooditem)!.setdata(rewardLook(reward));
  tween(cell)
    .delay(delay)
    .call(() => {
      cell.setPosition(-place.x, SOURCE - place.y);
      Manager.audio.playAudio(SoundDefine.reward);
    })
    .parallel(
      tween(cell).to(0.1, { opacity: 255 }),
      tween(cell).to(0.3, { x: 0, y: 0, scale: 1 }, { easing: 'backOut' }),
    )
    .start();
}
