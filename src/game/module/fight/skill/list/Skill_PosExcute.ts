import { component, type Point, Vec2 } from '#engine';
import { GameSeting } from '#game/GameSeting';
import type { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { LigatureBullet } from '#game/module/fight/Bullet/LigatureBullet';
import { Game } from '#game/module/fight/Game';
import { BaseSkill } from '../BaseSkill';
import type { PositionedTrigger } from '../TriggerData';
import type { SkillTarget } from '../targets';

const MAX_MINES = 100;
const MAX_LINKS_PER_MINE = 3;
/** Bullet ID of the mines that are connected to each other by rays. */
const LINKED_MINE_BULLET_ID = 126;
/** Distance between the owner's body and the nearest row of mines. */
const DISTANCE_TO_FIRST_MINE_ROW = 100;

/** Places mines in three rows at different distances from the owner. The rows take turns. */
@component('Skill_PosExcute')
export class Skill_PosExcute extends BaseSkill {
  private fireNum = 0;

  override load(): void {
    super.load();
    this.fireNum = 0;
  }

  override excute(targets: readonly SkillTarget[]): void {
    super.excute(targets);
    if (this.bulletNum > MAX_MINES) return;
    const positions = Array.from({ length: this.cutVo.barrageNum }, (_, k) =>
      this.getRandomMinePosition(this.fireNum + k),
    );
    this.scheduleBulletForEach(positions, (pos) => {
      pos.y += Game.random(-10, 250);
      this.fire({ pos });
    });
  }

  override fire({ pos }: PositionedTrigger): void {
    this.fireNum++;
    const startPos = this.launchPoint.clone();
    const parent = this.game.getShowTier(1);
    void this.shootBullet({ startPos }, { parent, active: false }).then((mine) =>
      this.throwMine(mine, startPos, pos),
    );
  }

  /** Returns a random position for the next mine. The three rows take turns. */
  private getRandomMinePosition(placedCount: number): Vec2 {
    const { position, radius } = this.getOwner();
    const [left, right] = this.game.scenceSize;
    const farDistance = this.dis;
    const nearDistance = radius + DISTANCE_TO_FIRST_MINE_ROW;
    const row = [farDistance, (farDistance + nearDistance) / 2, nearDistance][placedCount % 3];
    return new Vec2(Game.random(left, right), position.y + row);
  }

  private throwMine(mine: BulletBase, from: Vec2, to: Point): void {
    const controlPoint = { x: to.x * 0.9, y: to.y + 50 };
    const speed = this.cutVo.barrangeSpeed * this.game.gameSpeed;
    Game.tween(mine.node)
      .set({ active: true })
      .bezierTo(from.distance(to) / speed, from, controlPoint, to)
      .call(() => {
        if (!mine.isActive) return;
        mine.collider?.setActive(true);
        if (mine.vo.bulletId === LINKED_MINE_BULLET_ID) this.linkToNearbyMines(mine as LigatureBullet);
      })
      .start();
  }

  private linkToNearbyMines(mine: LigatureBullet): void {
    const position = mine.node.position;
    const others = [...this.game.bulletList]
      .filter((other) => other !== mine && other.isActive && other.vo.bulletId === LINKED_MINE_BULLET_ID)
      .sort((a, b) => a.node.position.distanceSquared(position) - b.node.position.distanceSquared(position));
    for (const end of others.slice(0, MAX_LINKS_PER_MINE)) {
      mine.connect.add(end);
      this.checkSubSkill(GameSeting.Release.SetActive, { pos: position.clone(), start: mine, end });
    }
  }
}
