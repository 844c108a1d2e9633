import { afterAll, afterEach, expect, it, vi } from 'vitest';
import { Label, Node, Sprite } from '#engine';
import { CurrencyConfigDefine as Item } from '#game/config/CurrencyConfigDefine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import { UIManager } from '#game/manager/UIManager';
import { FightController } from '#game/module/fight/FightController';
import { GoodsUIItem } from '#game/module/item/GoodsUIItem';
import { ItemModel } from '#game/module/item/ItemModel';
import { StorageID } from '#game/StorageID';
import { createGameWithAllClasses } from '../kit/createGameWithAllClasses';

const game = await createGameWithAllClasses();
new FightController();
const guideLayer = UIManager.layerRoots(MVC.eUILayer.Guide);
const inventory = Manager.vo.knapsackVo;
const coinCounterNodes: Node[] = [];
afterEach(() => {
  for (const node of coinCounterNodes.splice(0)) node.destroy();
  inventory.list = {};
});
afterAll(() => game.end());

/** Adds a counter that displays the number of coins in a bag. */
async function addCoinCounter(x = 0, KnapsackName: string = StorageID.VIruRiza) {
  const node = new Node('counter');
  node.addChild(new Node('head')).addComponent(Sprite);
  const label = node.addChild(new Node('text')).addComponent(Label);
  node.addComponent(GoodsUIItem).setAttribute({ Ename: String(Item.Coin), KnapsackName });
  node.setPosition(x, 500);
  node.parent = UIManager.layerRoots(MVC.eUILayer.Main);
  coinCounterNodes.push(node);
  await game.runFrame();
  return { node, label };
}

it('a counter counts up after a gain, and shows a loss immediately', async () => {
  inventory.addGoods(Item.Coin, 10);
  const { label } = await addCoinCounter();
  expect(label.string).toBe('10');
  inventory.addGoods(Item.Coin, 1000);
  const shown = new Set<string>();
  for (let frame = 0; frame < 40; frame++) {
    await game.runFrame();
    shown.add(label.string);
  }
  expect([...shown].map(Number)).toEqual([10, 110, 210, 310, 410, 510, 610, 710, 810, 910, 1010]);
  await inventory.useUp(Item.Coin, 1006);
  await game.runFrame();
  expect(label.string).toBe('4');
});

it('flying icons ignore a counter whose bag is missing', async () => {
  await addCoinCounter(0, 'nothing');
  expect(GoodsUIItem.getItem(Item.Coin)).toBeUndefined();
  expect(GoodsUIItem.getIconPos(Item.Coin)).toMatchObject({ x: 0, y: 800 });
});

it('icons spread out, and reach the latest counter of their currency together', async () => {
  await addCoinCounter(-200);
  await addCoinCounter(200);
  const onArrival = vi.fn();
  await ItemModel.instance.showItemTips({
    itemID: Item.Coin,
    nodeAttr: { position: { x: 0, y: -400 } },
    call: onArrival,
  });
  expect(new Set(guideLayer.children.map(({ x, y }) => `${x} ${y}`)).size).toBe(5);
  await game.runSeconds(0.65);
  for (const { x, y } of guideLayer.children)
    expect([x, y]).toEqual([expect.closeTo(200, 0), expect.closeTo(500, 0)]);
  await game.runSeconds(0.2);
  expect([onArrival.mock.calls.length, guideLayer.childCount]).toEqual([1, 0]);
});

it('a pickup flies to its counter, which then shows the new amount', async () => {
  const { node, label } = await addCoinCounter();
  inventory.addGoods(Item.Coin, 3, undefined, false);
  ItemModel.instance.onPickupToUI({ id: Item.Coin }, { x: 0, y: 100 });
  await game.runSeconds(0.3);
  expect([guideLayer.childCount, label.string]).toEqual([1, '0']);
  await game.runSeconds(1);
  expect([guideLayer.childCount, label.string, node.scale]).toEqual([0, '3', 1]);
});
