import { MVC } from '#game/framework/MVC';
import { Notifier } from '#game/framework/notify/Notifier';
import { Time } from '#game/framework/time/Time';
import type { Watcher } from '#game/framework/time/TimeDelay';
import { ListenID } from '#game/ListenID';
import { RBadge } from './RBadge';

/** A burst of changes is told once, so many seconds after its last one. */
const QUIET = 0.5;

/** Which red points are on. Nothing of it is stored: whoever switches a point does so again at each start. */
export class RBadgeModel extends MVC.BaseModel {
  static readonly instance = new RBadgeModel();

  /** The roots; each point that is on hangs at its place below one of them. */
  readonly pointList: RBadge.Data[] = [];
  readonly getParent = RBadge.getParent;
  readonly getPath = RBadge.getPath;
  readonly getChildBadge = RBadge.getChildBadge;
  private notice: Watcher | undefined;

  setPoint(key: RBadge.Key, on: unknown, id = 0): void {
    const point = this.getItem(key, id);
    if (!on) point?.unuse();
    else if (!point) this.hang(key, id);
    this.updatBadge();
  }

  /** A key without a parent has one point, whatever the id. */
  getItem(key: RBadge.Key, id = 0): RBadge.Data | undefined {
    const path = RBadge.getPath(key);
    let points: readonly RBadge.Data[] = this.pointList;
    let found: RBadge.Data | undefined;
    path.forEach((step, depth) => {
      const isIdAsked = depth > 0 && depth === path.length - 1;
      found = points.find((point) => point.key === step && (!isIdAsked || point.id === id));
      points = found?.children ?? [];
    });
    return found;
  }

  updatBadge(): void {
    this.notice?.cancel();
    this.notice = Time.delay(QUIET, () => Notifier.send(ListenID.Badge_Update));
  }

  private hang(key: RBadge.Key, id: number): void {
    const parentKey = RBadge.getParent(key);
    const point = new RBadge.Data(key, id);
    if (parentKey === undefined) this.pointList.push(point);
    else point.parent = this.getItem(parentKey) ?? this.grow(parentKey);
  }

  private grow(key: RBadge.Key): RBadge.Data {
    this.hang(key, 0);
    return this.getItem(key)!;
  }
}
