import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { ListenID } from '#game/ListenID';
import { RBadge } from './RBadge';

/**
 * Changes are reported after this delay, in seconds. Each further change restarts the delay, so that quick changes are
 * reported together.
 */
const BADGE_UPDATE_DELAY_SECONDS = 0.5;

/**
 * Keeps track of which notification badges (red points) are on. This isn't saved, because each badge is switched on
 * again after the game has started.
 */
export class RBadgeModel extends MVC.BaseModel {
  static readonly instance = new RBadgeModel();

  /** The roots of the badge tree, which contains all badges that are on. */
  readonly pointList: RBadge.Data[] = [];
  readonly getParent = RBadge.getParent;
  readonly getPath = RBadge.getPath;
  readonly getChildBadge = RBadge.getChildBadge;
  private pendingUpdateTimer: Watcher | undefined;

  setPoint(key: RBadge.Key, on: unknown, id = 0): void {
    const point = this.getItem(key, id);
    if (!on) point?.unuse();
    else if (!point) this.addPoint(key, id);
    this.updatBadge();
  }

  /** Returns a badge, or undefined if it isn't in the tree. The ID is ignored for keys without a parent. */
  getItem(key: RBadge.Key, id = 0): RBadge.Data | undefined {
    const path = RBadge.getPath(key);
    let points: readonly RBadge.Data[] = this.pointList;
    let found: RBadge.Data | undefined;
    path.forEach((step, depth) => {
      const needsId = depth > 0 && depth === path.length - 1;
      found = points.find((point) => point.key === step && (!needsId || point.id === id));
      points = found?.children ?? [];
    });
    return found;
  }

  updatBadge(): void {
    this.pendingUpdateTimer?.cancel();
    this.pendingUpdateTimer = Time.delay(BADGE_UPDATE_DELAY_SECONDS, () =>
      Notifier.send(ListenID.Badge_Update),
    );
  }

  private addPoint(key: RBadge.Key, id: number): void {
    const parentKey = RBadge.getParent(key);
    const point = new RBadge.Data(key, id);
    if (parentKey === undefined) this.pointList.push(point);
    else point.parent = this.getItem(parentKey) ?? this.createParentBadge(parentKey);
  }

  private createParentBadge(key: RBadge.Key): RBadge.Data {
    this.addPoint(key, 0);
    return this.getItem(key)!;
  }
}
