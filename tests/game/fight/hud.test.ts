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
import { addFighter, endFight, fightStage, startFight } from './fightStage';

const stage = await fightStage();
afterAll(() => stage.end());
afterEach(endFight);

let world: FightWorld;
let hero: OrganismBase;

beforeEach(() => {
  world = startFight();
  hero = addFighter(world, { camp: 1 });
  world.mainRole = hero;
});

async function load<T extends Component>(path: string): Promise<T> {
  const loading = Manager.loader.loadPrefab(path);
  await stage.seconds(0.1);
  const node = await loading;
  node.parent = world.topUINode;
  await stage.seconds(0.1);
  return node.getComponent(path.split('/').pop()!) as T;
}

describe('a health bar', () => {
  const bars = () => world.LifeBarUI.children;

  it('is removed when its fighter dies, even if the fighter has already been revived', async () => {
    const fighter = addFighter(world);
    void world.createLifeBar(fighter);
    await stage.frames(3);
    fighter.node.emit(ListenID.Fight_Dead);
    void world.createLifeBar(fighter);
    await stage.frames(3);
    expect(bars()).toHaveLength(1);
  });

  it('appears with the first damage, and its pale part shrinks more slowly', async () => {
    const fighter = addFighter(world, { at: { x: 200, y: 50 } });
    void world.createLifeBar(fighter);
    await stage.seconds(0.1);
    const [node] = bars();
    expect(node!.active).toBe(false);
    fighter.curHp = 40;
    await stage.frame();
    const [pale, front] = node!.getComponentsInChildren(Sprite).slice(1);
    expect([node!.active, front!.fillRange, node!.x]).toEqual([true, 0.4, 200]);
    expect(pale!.fillRange).toBeGreaterThan(0.9);
    await stage.seconds(1.5);
    expect(pale!.fillRange).toBeCloseTo(0.4, 1);
  });

  it('is reset when another fighter reuses it', async () => {
    const first = addFighter(world);
    const making = world.createLifeBar(first);
    await stage.seconds(0.1);
    const bar = await making;
    Object.assign(bar, { isPermanent: true, posType: 2, offset: { x: 9, y: 9 } });
    bar.node.scale = 1.5;
    first.curHp = 0;
    await stage.seconds(0.1);
    expect(bars()).toHaveLength(0);
    void world.createLifeBar(hero);
    await stage.seconds(0.1);
    expect([bars()[0], bars()[0]!.active]).toEqual([bar.node, false]);
    expect([bar.isPermanent, bar.posType, bar.offset, bar.bgfill.fillRange]).toEqual([false, 1, null, 1]);
    expect(bar.node.scale).toBe(1);
  });

  it('is removed together with all other bars and labels when a round ends', async () => {
    void world.createLifeBar(hero);
    void world.createLifeLabel(addFighter(world));
    await stage.seconds(0.1);
    expect(bars()).toHaveLength(2);
    Notifier.send(ListenID.Fight_RoundState);
    expect(bars()).toHaveLength(0);
    Notifier.send(ListenID.Fight_RoundState);
  });
});

describe('the damage panel', () => {
  const rows = (panel: DamagePanel) =>
    panel.content.children
      .filter(({ active }) => active)
      .map((row) => [
        row.getComByPath(Label, 'num')!.string,
        row.getComByPath(Sprite, 'fill/fillSprite')!.fillRange,
      ]);

  it("sorts the skills by their damage, and doesn't change while the fight is paused", async () => {
    const damagePanel: Record<number, number> = { 6000: 100, 6780: 0, 6800: 300 };
    Object.assign(hero, { damagePanel });
    const panel = await load<DamagePanel>('ui/fight/DamagePanel');
    const ordered = [
      ['300', 0.75],
      ['100', 0.25],
      ['0', 0],
    ];
    expect(rows(panel)).toEqual(ordered);
    Notifier.send(ListenID.Fight_SetPause, true);
    damagePanel[6000] = 1000;
    await stage.seconds(0.5);
    expect(rows(panel)).toEqual(ordered);
    Notifier.send(ListenID.Fight_SetPause, false);
    await stage.seconds(0.3);
    expect(rows(panel)[0]![0]).toBe('1000');
  });

  it('shows empty bars as long as no damage was dealt', async () => {
    Object.assign(hero, { damagePanel: { 6000: 0 } });
    expect(rows(await load<DamagePanel>('ui/fight/DamagePanel'))).toEqual([['0', 0]]);
  });
});

it('a magazine is refilled bullet by bullet from left to right, but emptied immediately', async () => {
  const magazine = await load<BulletMagazine>('ui/fight/BulletMagazine');
  const full = () => {
    const frames = magazine.content.children
      .filter((slot) => slot.active)
      .map((slot) => slot.getComponent(Sprite)!);
    return frames.map(({ spriteFrame }) => (spriteFrame === frames.at(-1)!.spriteFrame ? '-' : 'o')).join('');
  };
  magazine.resetState(0, 8);
  magazine.resetState(6, 8);
  await stage.frames(2);
  expect(full()).toMatch(/^o+-+$/);
  await stage.seconds(0.1);
  expect(full()).toBe('oooooo--');
  magazine.resetState(2, 4);
  expect(full()).toBe('oo--');
});

describe('markers at the edge of the screen', () => {
  it('point to the nearest off-screen object of each type', async () => {
    const view = new Node('view');
    view.setContentSize(720, 1280);
    view.parent = world.topUINode;
    const manager = new TrackManger.Mgr(view);
    const [near, far] = [1000, 2000].map((x) => {
      const node = new Node('potion');
      node.parent = world._topEffectNode;
      node.x = x;
      const trackType = TrackManger.Type.PropHp;
      Notifier.send(ListenID.Fight_SetTrack, { node, trackType, icon: 'img/fight/icon/hpbottle' });
      return node;
    });
    await stage.seconds(0.2);
    expect(view.children).toHaveLength(1);
    const [marker] = view.children;
    const text = () => marker!.getComponentInChildren(Label)!.string;
    expect([marker!.x, marker!.y, text(), marker!.getChildByName('arrow')!.angle]).toEqual([
      288,
      0,
      '20m',
      270,
    ]);
    near!.destroy();
    await stage.seconds(1.2);
    expect(text()).toBe('40m');
    far!.x = 400;
    await stage.frame();
    expect(marker!.opacity).toBe(0);
    far!.destroy();
    await stage.seconds(1.2);
    expect(marker!.active).toBe(false);
    manager.onDestroy();
  });
});
