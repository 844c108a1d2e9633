/*
 * Checks the displays that accompany a fight: health bars, the damage panel, the bullet magazine
 * and the markers for off-screen objects. Bars are requested from the fight world, panels are
 * loaded as prefabs and placed in its top UI layer, and markers are driven by notifications.
 * Loading and animation advance with the game, so a test starts an action, runs the game for some
 * frames or seconds and then inspects the nodes. Several tests depend on state that outlives a
 * single display, such as the node pool and the paused fight.
 */
import { afterAll, afterEach, beforeEach, describe, expect, it } from 'vitest';
import { type Component, Label, Node, Sprite } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import type { OrganismBase } from '#game/module/fight/entity/OrganismBase';
import type { BulletMagazine } from '#game/module/fight/ui/BulletMagazine';
import type { DamagePanel } from '#game/module/fight/ui/DamagePanel';
import { TrackManger } from '#game/module/fight/ui/TrackManger';
import type { FightWorld } from '#game/module/fight/world/FightWorld';
import { NodePool } from '#game/module/pool/NodePool';
import { addFighter, createGameForFights, destroyFight, startFight } from './fightFixtures';

const game = await createGameForFights();
afterAll(() => game.end());
afterEach(destroyFight);

let world: FightWorld;
let hero: OrganismBase;

beforeEach(() => {
  world = startFight();
  hero = addFighter(world, { camp: 1 });
  world.mainRole = hero;
});

/**
 * Loads a prefab, shows it and returns the component named like the last part of the path. The
 * game has to run between the request and the await, and again after the node was attached, so
 * that the component can set itself up.
 */
async function showHudPrefab<T extends Component>(path: string): Promise<T> {
  const loading = Manager.loader.loadPrefab(path);
  await game.runSeconds(0.1);
  const node = await loading;
  node.parent = world.topUINode;
  await game.runSeconds(0.1);
  return node.getComponent(path.split('/').pop()!) as T;
}

describe('a health bar', () => {
  const getHealthBars = () => world.LifeBarUI.children;

  it('is removed when its fighter dies, even if the fighter has already been revived', async () => {
    const fighter = addFighter(world);
    void world.createLifeBar(fighter);
    await game.runFrames(3);
    // Only the notification is sent, so the fighter itself lives on as if it had been revived at
    // once. The old bar must go and the newly requested one must stay, which leaves one.
    fighter.node.emit(ListenID.Fight_Dead);
    void world.createLifeBar(fighter);
    await game.runFrames(3);
    expect(getHealthBars()).toHaveLength(1);
  });

  it('is removed together with its fighter, even if the fight is paused', async () => {
    const fighter = addFighter(world);
    void world.createLifeBar(fighter);
    await game.runFrames(3);
    // The bar has to disappear with the removal itself, because no frame runs between the pause
    // and the check.
    world.gamePause(true);
    fighter.removeEntityToUpdate();
    expect(getHealthBars()).toHaveLength(0);
  });

  it('appears with the first damage, and its pale part shrinks more slowly', async () => {
    const fighter = addFighter(world, { position: { x: 200, y: 50 } });
    void world.createLifeBar(fighter);
    await game.runSeconds(0.1);
    const [node] = getHealthBars();
    expect(node!.active).toBe(false);
    fighter.curHp = 40;
    await game.runFrame();
    // The first sprite is skipped; the pale fill comes before the main one. The main fill shows 40
    // of 100 hit points after one frame, while the pale one is still above 0.9 and needs more time
    // to catch up.
    const [paleFill, mainFill] = node!.getComponentsInChildren(Sprite).slice(1);
    expect([node!.active, mainFill!.fillRange, node!.x]).toEqual([true, 0.4, 200]);
    expect(paleFill!.fillRange).toBeGreaterThan(0.9);
    await game.runSeconds(1.5);
    expect(paleFill!.fillRange).toBeCloseTo(0.4, 1);
  });

  it('is reset when another fighter reuses it', async () => {
    // With an empty pool, the bar created here is the one that the second request gets back.
    NodePool.clear();
    const first = addFighter(world);
    const barLoading = world.createLifeBar(first);
    await game.runSeconds(0.1);
    const bar = await barLoading;
    // Changes settings that a reused bar has to reset, together with the scale below and the fill
    // that drops with the hit points.
    Object.assign(bar, { isPermanent: true, posType: 2, offset: { x: 9, y: 9 } });
    bar.node.scale = 1.5;
    first.curHp = 0;
    await game.runSeconds(0.1);
    expect(getHealthBars()).toHaveLength(0);
    void world.createLifeBar(hero);
    await game.runSeconds(0.1);
    // The node is the same, but it is hidden again, since its new fighter hasn't been damaged yet.
    expect([getHealthBars()[0], getHealthBars()[0]!.active]).toEqual([bar.node, false]);
    expect([bar.isPermanent, bar.posType, bar.offset, bar.bgfill.fillRange]).toEqual([false, 1, null, 1]);
    expect(bar.node.scale).toBe(1);
  });

  it('is removed together with all other bars and labels when a round ends', async () => {
    void world.createLifeBar(hero);
    void world.createLifeLabel(addFighter(world));
    await game.runSeconds(0.1);
    expect(getHealthBars()).toHaveLength(2);
    Notifier.send(ListenID.Fight_RoundState);
    expect(getHealthBars()).toHaveLength(0);
    // A second notification must also work when no bars are left.
    Notifier.send(ListenID.Fight_RoundState);
  });
});

describe('the damage panel', () => {
  const getRowContents = (panel: DamagePanel) =>
    panel.content.children
      .filter(({ active }) => active)
      .map((row) => [
        row.getComByPath(Label, 'num')!.string,
        row.getComByPath(Sprite, 'fill/fillSprite')!.fillRange,
      ]);

  it("sorts the skills by their damage, and doesn't change while the fight is paused", async () => {
    // The damage adds up to 400, so the bars show 300 / 400 = 0.75 and 100 / 400 = 0.25.
    const damagePanel: Record<number, number> = { 6000: 100, 6780: 0, 6800: 300 };
    Object.assign(hero, { damagePanel });
    const panel = await showHudPrefab<DamagePanel>('ui/fight/DamagePanel');
    const sortedRows = [
      ['300', 0.75],
      ['100', 0.25],
      ['0', 0],
    ];
    expect(getRowContents(panel)).toEqual(sortedRows);
    Notifier.send(ListenID.Fight_SetPause, true);
    // The new value is written during the pause and must not show until the pause ends; then its
    // row moves to the top.
    damagePanel[6000] = 1000;
    await game.runSeconds(0.5);
    expect(getRowContents(panel)).toEqual(sortedRows);
    Notifier.send(ListenID.Fight_SetPause, false);
    await game.runSeconds(0.3);
    expect(getRowContents(panel)[0]![0]).toBe('1000');
  });

  it('shows empty bars as long as no damage was dealt', async () => {
    Object.assign(hero, { damagePanel: { 6000: 0 } });
    // The total is 0 here, so the share must not be calculated as 0 / 0.
    expect(getRowContents(await showHudPrefab<DamagePanel>('ui/fight/DamagePanel'))).toEqual([['0', 0]]);
  });
});

it('a magazine is refilled bullet by bullet from left to right, but emptied immediately', async () => {
  const magazine = await showHudPrefab<BulletMagazine>('ui/fight/BulletMagazine');
  // Draws full slots as o and empty ones as a dash. The image of the last visible slot serves as
  // the pattern for empty, so the magazine must never be full here: it would read as all dashes.
  const getSlotStates = () => {
    const frames = magazine.content.children
      .filter((slot) => slot.active)
      .map((slot) => slot.getComponent(Sprite)!);
    return frames.map(({ spriteFrame }) => (spriteFrame === frames.at(-1)!.spriteFrame ? '-' : 'o')).join('');
  };
  magazine.resetState(0, 8);
  magazine.resetState(6, 8);
  await game.runFrames(2);
  // After two frames the refill is still under way: some slots are full and the rest are empty,
  // with no gaps in between.
  expect(getSlotStates()).toMatch(/^o+-+$/);
  await game.runSeconds(0.1);
  expect(getSlotStates()).toBe('oooooo--');
  magazine.resetState(2, 4);
  // No frame runs before this check, so the lower count and the smaller capacity must take effect
  // at once. Surplus slots are inactive and are filtered out.
  expect(getSlotStates()).toBe('oo--');
});

describe('markers at the edge of the screen', () => {
  it('point to the nearest off-screen object of each type', async () => {
    const markerLayer = new Node('view');
    markerLayer.setContentSize(720, 1280);
    markerLayer.parent = world.topUINode;
    const manager = new TrackManger.Mgr(markerLayer);
    // Two potions lie on the right and a chest on the left. They share two types, so two markers
    // are expected, and the one for potions must choose the potion at 1000.
    const [nearNode, farNode] = [1000, 2000, -3000].map((x) => {
      const node = new Node(x > 0 ? 'potion' : 'chest');
      node.parent = world._topEffectNode;
      node.x = x;
      const trackType = x > 0 ? TrackManger.Type.PropHp : TrackManger.Type.PropBox;
      Notifier.send(ListenID.Fight_SetTrack, { node, trackType, icon: 'img/fight/icon/hpbottle' });
      return node;
    });
    await game.runSeconds(0.2);
    expect(markerLayer.children.map(({ x }) => x)).toEqual([288, -288]);
    const [marker] = markerLayer.children;
    const getDistanceText = () => marker!.getComponentInChildren(Label)!.string;
    // The marker stops at 288, which is 72 units inside the edge of the 720 wide view. A distance
    // of 1000 is displayed as 20m, so 50 units make one metre.
    expect([marker!.x, marker!.y, getDistanceText(), marker!.getChildByName('arrow')!.angle]).toEqual([
      288,
      0,
      '20m',
      270,
    ]);
    nearNode!.destroy();
    // The marker doesn't switch to the other potion at once, so the test waits more than a second.
    // The potion at 2000 then gives 40m.
    await game.runSeconds(1.2);
    expect(getDistanceText()).toBe('40m');
    farNode!.x = 400;
    await game.runFrame();
    // The marker is made transparent while its object is near enough, and becomes inactive after
    // the last potion is gone.
    expect(marker!.opacity).toBe(0);
    farNode!.destroy();
    await game.runSeconds(1.2);
    expect(marker!.active).toBe(false);
    manager.onDestroy();
  });
});
