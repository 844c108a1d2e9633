import { component, type Point, Vec2 } from '#engine';
import { GameSeting } from '#game/GameSeting';
import type { BulletBase } from '#game/module/fight/Bullet/BulletBase';
import type { LigatureBullet } from '#game/module/fight/Bullet/LigatureBullet';
import { Game } from '#game/module/fight/Game';
import { BaseSkill } from '../BaseSkill';
import type { Trigger } from '../TriggerData';
import type { Target } from '../targets';

const MOST_MINES = 100;
const LINKS = 3;
/** Mines of this look are linked by rays. */
const LINKED = 126;
/** From the owner's body to the nearest row. */
const NEAR = 100;

/** Lays mines over the field: far, in the middle and near in turns. */
@component('Skill_PosExcute')
export class Skill_PosExcute extends BaseSkill {
  private fireNum = 0;

  override load(): void {
    super.load();
    this.fireNum = 0;
  }

  override excute(targets: readonly Target[]): void {
    super.excute(targets);
    if (this.bulletNum > MOST_MINES) return;
    const places = Array.from({ length: this.cutVo.barrageNum }, (_, k) => this.drawPlace(this.fireNum + k));
    this.inTurn(places.length, (k) => {
      places[k].y += Game.random(-10, 250);
      this.fire({ pos: places[k] });
    });
  }

  override fire({ pos }: Trigger): void {
    this.fireNum++;
    const startPos = this.launchPoint.clone();
    const parent = this.game.getShowTier(1);
    void this.shoot({ startPos }, { parent, active: false }).then((mine) => this.lob(mine, startPos, pos));
  }

  /** One of three rows, by the number of mines before it. */
  private drawPlace(before: number): Vec2 {
    const { position, radius } = this.getOwner();
    const [left, right] = this.game.scenceSize;
    const far = this.dis;
    const near = radius + NEAR;
    const row = [far, (far + near) / 2, near][before % 3];
    return new Vec2(Game.random(left, right), position.y + row);
  }

  private lob(mine: BulletBase, from: Vec2, to: Point): void {
    const turn = { x: to.x * 0.9, y: to.y + 50 };
    const pace = this.cutVo.barrangeSpeed * this.game.gameSpeed;
    Game.tween(mine.node)
      .set({ active: true })
      .bezierTo(from.distance(to) / pace, from, turn, to)
      .call(() => {
        if (!mine.isActive) return;
        mine.collider?.setActive(true);
        if (mine.vo.bulletId === LINKED) this.link(mine as LigatureBullet);
      })
      .start();
  }

  private link(mine: LigatureBullet): void {
    const place = mine.node.position;
    const others = [...this.game.bulletList]
      .filter((other) => other !== mine && other.isActive && other.vo.bulletId === LINKED)
      .sort((a, b) => a.node.position.distanceSqr(place) - b.node.position.distanceSqr(place));
    for (const end of others.slice(0, LINKS)) {
      mine.connect.add(end);
      this.checkSubSkill(GameSeting.Release.SetActive, { pos: place.clone(), start: mine, end });
    }
  }
}
