import { afterAll, expect, it } from 'vitest';
import { assets, Prefab } from '#engine';
import { compilePrefab } from '#engine/prefab/compilePrefab';
import type { PrefabElement } from '#engine/prefab/jsx-runtime';
import '#game/launch/smallModes';
import { MODES, type Mode, viewsOf } from '#game/config/modes';
import { UIManager } from '#game/manager/UIManager';
import { LaneHero } from '#game/module/smallModes/LaneHero';
import { LaneWorld } from '#game/module/smallModes/LaneWorld';
import type { LevelResult } from '#game/module/smallModes/LevelResult';
import { Fighter, LevelEnd, LevelField, LevelOverlay } from '#kit';
import { levelStage, openLevel, runningLevel } from './levelStage';

const PLAIN = 99 as Mode;
const HERO = 'entity/fight/ModePlain/role';
const LEVEL = 4000;

const offer = (path: string, source: PrefabElement) =>
  assets.resources.offer(path, new Prefab(compilePrefab(path, source)));

MODES[PLAIN] = { folder: 'ModePlain', hero: HERO };
const stage = await levelStage(PLAIN);
afterAll(() => stage.end());

it('a mode needs no classes of its own: its row and three prefabs are played, lost and played again', async () => {
  const { scene, hud, result } = viewsOf(PLAIN);
  offer(scene, <LevelField world={LaneWorld} hasFront />);
  offer(hud, <LevelOverlay goal="别让僵尸冲过炮台" />);
  offer(result, <LevelEnd lostBy="僵尸冲过了炮台" />);
  offer(
    HERO,
    <Fighter group="Role">
      <LaneHero />
    </Fighter>,
  );

  const world = await openLevel(stage, PLAIN, LEVEL);
  await stage.seconds(3);
  expect([UIManager.getView(hud)?.name, world.monsterMap.map.size > 0]).toEqual(['LevelHud<LevelHud>', true]);
  (world.mainRole as LaneHero).toDead();
  await stage.seconds(2);
  const end = UIManager.getView<LevelResult>(result)!;
  expect(end.param.isWin).toBe(false);
  end.onBtn(null, 'Replay');
  await stage.seconds(1.1);
  expect(await runningLevel(stage)).not.toBe(world);
});
