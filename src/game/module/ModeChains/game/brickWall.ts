import { Label, LabelOutline, Node, SizeMode, SpriteType } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Time } from '#game/framework/time/Time';
import { formatStr } from '#game/language/formatStr';
import { Manager } from '#game/manager/Manager';
import { parseRoutes } from '#game/module/fight/entity/dragon/routes';
import { Game, ModeCfg } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import type { ChapterWorld } from './ChapterWorld';
import { BOSS_OR_WALL_ROUND } from './dragonRows';
import { MCBrick, TOP_BRICK_ROUND } from './MCBrick';
import type { SpawningMgr } from './SpawningMgr';

const WALL_IMAGE_PATHS = ['img/ModeChains/game/wall', 'img/ModeChains/game/wall1'];
const BRICK_COLUMN_NUMBERS = [1, 2, 3, 4];
const BRICK_COLUMN_WIDTH = 200;

/**
 * Builds a wall of bricks. It consists of horizontal bands with a gap on alternating sides. A single brick closes the
 * wall at the top.
 */
export function buildBrickWall(game: ChapterWorld, manager: SpawningMgr): void {
  const { dragonLvId: lv, path } = game.pathData;
  const [rows, width, , height] = parseRoutes(path)[0] as number[];
  let top = 0;
  ModeCfg.MonsterLv.filter({ lv, round: BOSS_OR_WALL_ROUND }).forEach((row, band) => {
    const side = band % 2 ? 1 : -1;
    const y = (band + 0.5) * height + game.offsetY;
    for (const column of GameUtil.getRandomInArray(BRICK_COLUMN_NUMBERS, row.Count)) {
      const x = side * (width / 2 - BRICK_COLUMN_WIDTH * (column - 0.5));
      void spawnBrick(manager, withRandomHp(row), x, y - 80);
    }
    void buildWallSection(game, band, side, y);
    top = y;
  });
  const [topBrickRow] = ModeCfg.MonsterLv.filter({ lv, round: TOP_BRICK_ROUND });
  if (topBrickRow) void spawnBrick(manager, topBrickRow, 0, top + height);
  game.chainsNode.zIndex = -1;
  game.dragonHeadContainer.parent = game.chainsNode;
  Time.delay(0.5, () => {
    if (Game.mgr === game) game.battlefield.tileBackground((rows + 4) * height + 1000);
  });
}

/** Multiplies the hit points by a random factor, so that some bricks are harder than others. */
function withRandomHp(row: Readonly<BagMonsterLvRow>): BagMonsterLvRow {
  const [min, max] = Manager.vo.switchVo.rocklHp;
  return { ...row, hp: row.hp * (min + GameUtil.random(0, max - min)) };
}

async function spawnBrick(
  manager: SpawningMgr,
  row: Readonly<BagMonsterLvRow>,
  x: number,
  y: number,
): Promise<void> {
  (await manager.createMonsterByMonseterID(row, { x, y }, MCBrick))?.toIdle();
}

async function buildWallSection(game: ChapterWorld, band: number, side: number, y: number): Promise<void> {
  const width = Manager.vo.designSize.width / game.cameraZoomRatio;
  const image = WALL_IMAGE_PATHS[game.miniGameCfg.lvid % 2 ? 0 : 1];
  const wall = await Manager.loader.loadSpriteImg(image, {
    nodeAttr: {
      parent: game._mapNode,
      x: (side * width) / 2,
      y,
      anchorX: side > 0 ? 0.9 : 0.1,
      anchorY: 0.53,
    },
    spAttr: { type: SpriteType.SLICED, sizeMode: SizeMode.CUSTOM },
  });
  wall.setContentSize(0.9 * width + 50, 260);
  const label = wall.addChild(new Node('floor')).addComponent(Label);
  label.node.anchorX = side > 0 ? 1.2 : -0.2;
  label.setAttribute({ string: formatStr('第%d层', band + 1), fontSize: 42, bold: true });
  label.addComponent(LabelOutline).width = 4;
}
