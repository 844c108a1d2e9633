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
import { getItemRow } from './rewards';

/** Speed of icons that appear in a burst, in px per second. */
const ICON_BURST_SPEED = 3000;
/** Speed of the icon of a collected item, in px per second. */
const PICKUP_ICON_SPEED = 1000;
/** Distance from the start position at which the icons of a burst appear, in px. */
const ICON_BURST_RADIUS = 50;
/** Height to which the icons jump before they fly to the counter, in px. */
const ICON_JUMP_HEIGHT = 100;
const MAX_FLYING_ICONS = 5;
/** Copies a point, because the caller may change the original later. */
const copy = ({ x, y }: Point): Vec2 => new Vec2(x, y);

const getGuideLayer = (): Node => UIManager.layerRoots(MVC.eUILayer.Guide);

/** Makes several icons appear in a burst and fly to the counter of their currency. */
export async function showItemTips({
  itemID,
  nodeAttr = {},
  timeScale = 1,
  imgNum = 5,
  targetPos = GoodsUIItem.getIconPos(itemID),
  call,
}: ItemFlight): Promise<void> {
  const row = getItemRow(itemID);
  if (!row) return call?.();
  const start = copy(nodeAttr.position ?? Vec2.ZERO);
  const target = copy(targetPos);
  const seconds = (target.distance(start) / ICON_BURST_SPEED) * timeScale;
  const firstIcon = await Manager.loader.loadSpriteImg(row.icon);
  const icons = Array.from({ length: imgNum }, (_, i) => (i === 0 ? firstIcon : firstIcon.copy()));
  icons.forEach((icon, i) => {
    const offset = GameUtil.AngleAndLenToPos(GameUtil.random(0, 360), ICON_BURST_RADIUS);
    const position = start.add(offset);
    icon.setAttribute({ parent: getGuideLayer(), group: 'UI', ...nodeAttr, scale: 0, position });
    tween(icon)
      .by(0.3 * timeScale, { scale: nodeAttr.scale ?? 1, y: ICON_JUMP_HEIGHT }, { easing: 'backOut' })
      .to(seconds, { position: target })
      .to(0.1, { scale: 0 })
      .call(() => i === 0 && call?.())
      .destroySelf()
      .start();
  });
}

/**
 * Makes icons fly to the counter of their currency, if it is visible. The player's item bag must already contain the
 * gained amount.
 */
export function flyIconsToCurrencyCounter(itemID: number, count: number, position: Point): void {
  const counter = GoodsUIItem.getNode(itemID);
  if (!counter) return;
  void showItemTips({
    itemID,
    imgNum: Math.min(count, MAX_FLYING_ICONS),
    nodeAttr: { position, scale: 0.6 },
    call: () => counter.isValid && tween(counter).spring().start(),
  });
}

/** Makes one icon fly in an arc to the counter of its currency. The counter then counts up. */
export function onPickupToUI(item: { id: number }, from: Point = Vec2.ZERO, to?: Point, notify = true): void {
  const row = getItemRow(item.id);
  if (!row) return;
  const counter = GoodsUIItem.getItem(item.id);
  const start = copy(from);
  const end = copy(to ?? counter?.node.uiWordPos.addSelf({ x: 0, y: ICON_JUMP_HEIGHT }) ?? Vec2.ZERO);
  const icon = NodePool.spawn('ui/common/ItemIcon');
  icon.setNodeAssetFinishCall((node) => {
    if (!node) return NodePool.despawn(icon);
    node.setAttribute({ parent: getGuideLayer(), group: 'UI', position: start, scale: 0 });
    void Manager.loader.loadSpriteToSprit(row.icon, node.getComponent(Sprite)!, node);
    const seconds = start.distance(end) / PICKUP_ICON_SPEED;
    const controlPoint = seconds > 0 ? Intersection.findPerpendicularPoint(start, end) : start;
    tween(node)
      .parallel(
        tween(node).to(0.3, { scale: 1 }, { easing: 'backOut' }),
        tween(node).delay(0.1).bezierTo(seconds, start, controlPoint, end),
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
