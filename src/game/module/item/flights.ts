import { type Node, type Point, Sprite, tween, Vec2 } from '#engine';
import { MVC } from '#game/framework/MVC';
import { Manager } from '#game/manager/Manager';
import type { ItemFlight } from '#game/manager/services';
import { UIManager } from '#game/manager/UIManager';
import { Game } from '#game/module/fight/Game';
import { NodePool } from '#game/module/pool/NodePool';
import { Intersection } from '#game/util/collider-system/Intersection';
import { GameUtil } from '#game/util/GameUtil';
import { GoodsUIItem } from './GoodsUIItem';
import { itemRow } from './rewards';

/** Pixels a second. */
const BURST_SPEED = 3000;
const PICKUP_SPEED = 1000;
/** How far apart the icons of a burst pop up, and how high they jump. */
const SPREAD = 50;
const JUMP = 100;
const MOST_ICONS = 5;
/** Callers go on using the points that they pass. */
const copy = ({ x, y }: Point): Vec2 => new Vec2(x, y);

const guideLayer = (): Node => UIManager.layerRoots(MVC.eUILayer.Guide);

/** Several icons pop up and fly to the currency's counter, where they arrive together. */
export async function showItemTips({
  itemID,
  nodeAttr = {},
  timeScale = 1,
  imgNum = 5,
  targetPos = GoodsUIItem.getIconPos(itemID),
  call,
}: ItemFlight): Promise<void> {
  const row = itemRow(itemID);
  if (!row) return call?.();
  const start = copy(nodeAttr.position ?? Vec2.ZERO);
  const target = copy(targetPos);
  const seconds = (target.distance(start) / BURST_SPEED) * timeScale;
  const first = await Manager.loader.loadSpriteImg(row.icon);
  const icons = Array.from({ length: imgNum }, (_, i) => (i === 0 ? first : first.copy()));
  icons.forEach((icon, i) => {
    const offset = GameUtil.AngleAndLenToPos(GameUtil.random(0, 360), SPREAD);
    const position = start.add(offset);
    icon.setAttribute({ parent: guideLayer(), group: 'UI', ...nodeAttr, scale: 0, position });
    tween(icon)
      .by(0.3 * timeScale, { scale: nodeAttr.scale ?? 1, y: JUMP }, { easing: 'backOut' })
      .to(seconds, { position: target })
      .to(0.1, { scale: 0 })
      .call(() => i === 0 && call?.())
      .destroySelf()
      .start();
  });
}

/** What was gained, and counted, a moment ago flies to its counter, if one is shown, and bumps it. */
export function flyHome(itemID: number, count: number, position: Point): void {
  const counter = GoodsUIItem.getNode(itemID);
  if (!counter) return;
  void showItemTips({
    itemID,
    imgNum: Math.min(count, MOST_ICONS),
    nodeAttr: { position, scale: 0.6 },
    call: () => counter.isValid && tween(counter).spring().start(),
  });
}

/** One icon flies in a bow to its counter, which then counts up. */
export function onPickupToUI(item: { id: number }, from: Point = Vec2.ZERO, to?: Point, notify = true): void {
  const row = itemRow(item.id);
  if (!row) return;
  const counter = GoodsUIItem.getItem(item.id);
  const start = copy(from);
  const end = copy(to ?? counter?.node.uiWordPos.addSelf({ x: 0, y: JUMP }) ?? Vec2.ZERO);
  const icon = NodePool.spawn('ui/common/ItemIcon');
  icon.setNodeAssetFinishCall((node) => {
    if (!node) return NodePool.despawn(icon);
    node.setAttribute({ parent: guideLayer(), group: 'UI', position: start, scale: 0 });
    void Manager.loader.loadSpriteToSprit(row.icon, node.getComponent(Sprite)!, node);
    const seconds = start.distance(end) / PICKUP_SPEED;
    const bend = seconds > 0 ? Intersection.findPerpendicularPoint(start, end) : start;
    tween(node)
      .parallel(
        tween(node).to(0.3, { scale: 1 }, { easing: 'backOut' }),
        tween(node).delay(0.1).bezierTo(seconds, start, bend, end),
      )
      .call(() => {
        NodePool.despawn(icon);
        if (counter?.isValid) {
          tween(counter.node).spring().start();
          counter.resetLabel();
        }
        if (notify) Game.mgr?.knapsackMgr?.SendEvent(item.id);
      })
      .start();
  });
}
