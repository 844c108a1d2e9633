import { isValid, type Node } from '#engine';
import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { RBadge } from './RBadge';
import { RBadgeModel } from './RBadgeModel';
import { RBadgePoint } from './RBadgePoint';

/** Listeners with this priority are called after the lobby has opened. */
const PRIORITY_BELOW_LOBBY_LISTENERS = -300;
const BADGE_INSET = 10;

/** Switches notification badges (red points) on and off, and adds them to nodes whose prefabs don't contain one. */
export class RBadgeController extends MVC.MController<RBadgeModel> {
  /** Nodes whose badge is still loading, with the key and ID that the badge will get. */
  private readonly badgesBeingLoaded = new Map<Node, [key: RBadge.Key, id: number]>();

  constructor() {
    super();
    this.setup(RBadgeModel.instance);
    this.changeListener(true);
  }

  override get classname(): string {
    return 'RBadgeController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Badge_Set, this.mode.setPoint, this.mode);
    Notifier.changeListener(on, ListenID.Badge_Add, this.add, this);
    Notifier.changeListener(
      on,
      ListenID.Login_Finish,
      this.updateFreeCurrencyBadges,
      this,
      PRIORITY_BELOW_LOBBY_LISTENERS,
    );
    Notifier.changeListener(on, ListenID.Item_GoodsChange, this.updateFreeCurrencyBadges, this);
    Notifier.changeCall(on, CallID.Badge_Get, this.mode.getItem, this.mode);
  }

  private updateFreeCurrencyBadges(): void {
    const { freeCoin, freeDiamond } = Manager.vo.userVo.dailyData;
    Notifier.send(ListenID.Badge_Set, RBadge.Key.Shop_FreeCoin, freeCoin);
    Notifier.send(ListenID.Badge_Set, RBadge.Key.Shop_FreeDiamond, freeDiamond);
  }

  /** Adds a notification badge to a node. Without a key, removes the existing badge. */
  private add(node: Node, key?: RBadge.Key, id = 0): void {
    const point = node.getComByChild(RBadgePoint);
    if (point) {
      point.reset(key, id);
      return;
    }
    const isLoading = this.badgesBeingLoaded.has(node);
    if (RBadge.isBadgeKey(key)) this.badgesBeingLoaded.set(node, [key, id]);
    else this.badgesBeingLoaded.delete(node);
    if (RBadge.isBadgeKey(key) && !isLoading) void this.load(node);
  }

  private async load(node: Node): Promise<void> {
    const badge = await Manager.loader.loadPrefab('ui/common/RBadgePoint').catch(() => null);
    const keyAndId = this.badgesBeingLoaded.get(node);
    this.badgesBeingLoaded.delete(node);
    if (!badge) return;
    if (!keyAndId || !isValid(node)) {
      badge.destroy();
      return;
    }
    badge.getComponent(RBadgePoint)!.reset(...keyAndId);
    badge.setPosition(node.width / 2 - BADGE_INSET, node.height / 2 - BADGE_INSET);
    badge.parent = node;
  }
}
