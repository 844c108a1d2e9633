import { isValid, type Node } from '#engine';
import { CallID } from '#game/CallID';
import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { RBadge } from './RBadge';
import { RBadgeModel } from './RBadgeModel';
import { RBadgePoint } from './RBadgePoint';

/** After the lobby has opened. */
const PriorAfterLobby = -300;
/** How far a point stands inside the corner of what it is on. */
const INSET = 10;

/** Switches red points for everybody, and hangs them on nodes that have none in their prefab. */
export class RBadgeController extends MVC.MController<RBadgeModel> {
  /** Nodes whose point is still being loaded, with what it shall show. */
  private readonly coming = new Map<Node, [key: RBadge.Key, id: number]>();

  constructor() {
    super();
    this.setup(RBadgeModel.instance);
    this.changeListener(true);
  }

  override get classname(): string {
    return 'RBadgeController';
  }

  override changeListener(on: boolean): void {
    Notifier.changeListener(on, ListenID.Badge_Set, this.set, this);
    Notifier.changeListener(on, ListenID.Badge_Add, this.add, this);
    Notifier.changeListener(on, ListenID.Login_Finish, this.showFreeGoods, this, PriorAfterLobby);
    Notifier.changeListener(on, ListenID.Item_GoodsChange, this.showFreeGoods, this);
    Notifier.changeCall(on, CallID.Badge_Get, this.get, this);
  }

  private get(key: RBadge.Key, id?: number): RBadge.Data | undefined {
    return this.mode.getItem(key, id);
  }

  private set(key: RBadge.Key, on: unknown, id?: number): void {
    this.mode.setPoint(key, on, id);
  }

  private showFreeGoods(): void {
    const { freeCoin, freeDiamond } = Manager.vo.userVo.dailyData;
    Notifier.send(ListenID.Badge_Set, RBadge.Key.Shop_FreeCoin, freeCoin);
    Notifier.send(ListenID.Badge_Set, RBadge.Key.Shop_FreeDiamond, freeDiamond);
  }

  /** Without a key, a point that is there goes. */
  private add(node: Node, key?: RBadge.Key, id = 0): void {
    const point = node.getComByChild(RBadgePoint);
    if (point) {
      point.reset(key, id);
      return;
    }
    const isComing = this.coming.has(node);
    if (RBadge.isKey(key)) this.coming.set(node, [key, id]);
    else this.coming.delete(node);
    if (RBadge.isKey(key) && !isComing) void this.load(node);
  }

  private async load(node: Node): Promise<void> {
    const badge = await Manager.loader.loadPrefab('ui/common/RBadgePoint').catch(() => null);
    const shown = this.coming.get(node);
    this.coming.delete(node);
    if (!badge) return;
    if (!shown || !isValid(node)) {
      badge.destroy();
      return;
    }
    badge.getComponent(RBadgePoint)!.reset(...shown);
    badge.setPosition(node.width / 2 - INSET, node.height / 2 - INSET);
    badge.parent = node;
  }
}
