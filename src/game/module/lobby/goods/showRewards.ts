import { Node, tween } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';
import type { Reward } from '#game/vo/Reward';
import { getRewardDisplayData } from './getRewardDisplayData';
import { M20Gooditem } from './M20Gooditem';

/** Width and height of a cell, in px. */
const REWARD_CELL_SIZE = 110;
/** Distance between two cells, in px. */
const REWARD_CELL_GAP = 16;
/** Available width for a row of cells, in px. */
const MAX_REWARD_ROW_WIDTH = 645;
const getMaxCellsPerRow = (count: number): number => (count <= 8 ? 4 : 5);

interface RewardAnimation {
  /** Seconds until the first cell appears. */
  initialDelaySeconds?: number;
  /** Seconds between the appearance of two cells. */
  secondsBetweenRewards: number;
  /** Seconds that a cell takes to fly to its position. */
  flightSeconds?: number;
  /** Scale of the cells if there is enough space. Otherwise, they are scaled down to fit into the row. */
  maxScale: number;
}

/** The cells appear this far above the centre of the list, in px. */
const REWARD_FLIGHT_START_Y = 40;

/** Fills a list with a cell for each reward. The cells appear one after the other. The list must have a grid layout. */
export function showRewards(
  list: Node,
  rewards: readonly Reward[],
  { initialDelaySeconds = 0, secondsBetweenRewards, flightSeconds = 0.2, maxScale }: RewardAnimation,
): void {
  const count = rewards.length;
  // All rows have the same number of cells, if possible. The cells of an incomplete last row are centred.
  const cellsPerRow = Math.ceil(count / Math.ceil(count / getMaxCellsPerRow(count))) || 1;
  const fullRowCells = count - (count % cellsPerRow);
  const lastRowOffset = ((cellsPerRow - (count % cellsPerRow)) * (REWARD_CELL_SIZE + REWARD_CELL_GAP)) / 2;
  list.destroyAllChildren();
  list.scale = Math.min(
    maxScale,
    MAX_REWARD_ROW_WIDTH / (cellsPerRow * (REWARD_CELL_SIZE + REWARD_CELL_GAP)),
  );
  list.width = cellsPerRow * (REWARD_CELL_SIZE + REWARD_CELL_GAP) - REWARD_CELL_GAP;
  rewards.forEach((reward, i) => {
    void showRewardCell(list, reward, {
      delaySeconds: initialDelaySeconds + secondsBetweenRewards * i,
      flightSeconds,
      x: i < fullRowCells ? 0 : lastRowOffset,
    });
  });
}

interface CellAnimation {
  delaySeconds: number;
  flightSeconds: number;
  /** Final x position, relative to the cell's slot in the layout. */
  x: number;
}

async function showRewardCell(
  list: Node,
  reward: Reward,
  { delaySeconds, flightSeconds, x }: CellAnimation,
): Promise<void> {
  // The prefabs may load in any order. To keep the order of the rewards, each cell first gets an empty slot in the
  // layout.
  const slot = new Node('reward');
  slot.setContentSize(REWARD_CELL_SIZE, REWARD_CELL_SIZE);
  slot.parent = list;
  const cell = await Manager.loader.loadPrefab('ui/ModeBackpackHero/goodItem', () => slot.isValid);
  if (!slot.isValid) return void cell.destroy();
  cell.setAttribute({ parent: slot, opacity: 0, scale: 0 });
  cell.getComponent(M20Gooditem)!.setdata(getRewardDisplayData(reward));
  tween(cell)
    .delay(delaySeconds)
    .call(() => {
      cell.setPosition(-slot.x, REWARD_FLIGHT_START_Y - slot.y);
      Manager.audio.playAudio(SoundDefine.reward);
    })
    .to(flightSeconds, { x, y: 0, opacity: 255, scale: 1 }, { easing: 'backOut' })
    .start();
}
