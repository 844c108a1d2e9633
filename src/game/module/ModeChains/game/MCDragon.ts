import { component, type Point } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import { Cfg } from '#game/config/Cfg';
import { Manager } from '#game/manager/Manager';
import { Dragon } from '#game/module/fight/entity/Dragon';
import type { DragonBody } from '#game/module/fight/entity/DragonBody';
import { isGenerated, type Route } from '#game/module/fight/entity/dragon/routes';
import { Property } from '#game/module/fight/util/Property';
import { Intersection } from '#game/util/collider-system/Intersection';
import { GameUtil } from '#game/util/GameUtil';
import { ModeChainsModel } from '../ModeChainsModel';
import type { ChainsWorld } from './ChainsWorld';
import { dragonRows } from './dragonRows';
import { PassType, RoundStatus } from './kinds';

/** Art with this in its path is drawn facing down. */
const FACES_DOWN = '_f';
/** So far beside the screen it begins at least. */
const UNSEEN = 250;
/** Points of its way on the screen from which on a death throws it back all the way. */
const WELL_IN = 25;
/** Bands above the highest row of bricks. */
const SPARE_BANDS = 3;

/** The chain dragon of a chapter. */
@component('MCDragon')
export class MCDragon extends Dragon {
  override get game(): ChainsWorld {
    return super.game as ChainsWorld;
  }

  get mode(): ModeChainsModel {
    return ModeChainsModel.instance;
  }

  override setInfo(dragon: number, routes: Route[]): void {
    const { game, pathData } = this;
    this.roundMonster = dragonRows(pathData.dragonLvId, dragon, game.miniGameCfg);
    const [head] = this.roundMonster;
    this.property = new Property.Vo(this, { speed: head.speed, atk: head.atk, hp: head.hp });
    this.maxSpeed = head.speed;
    this.rageSpeed = pathData.otherValue[0][2] || this.rageSpeed;
    if (game.passType === PassType.Move) this.shock = -0.5;
    this.monCfg = Cfg.Monster.get(GameUtil.randomArr(head.monId)!)!;
    super.setInfo(dragon, [this.fromOutside(routes[0]), ...routes.slice(1)]);
    this.isAngleHade = !!this.monCfg.spine?.includes(FACES_DOWN);
    this.setAmClip();
    for (const id of this.monCfg.buff ?? []) this.addBuff(id);
    for (const id of this.monCfg.skill ?? []) this.addSkill(id);
    if (head.isSpMon) this.preloadDragonToPath(head.isSpMon);
    game.totalLen += this.totalLen;
  }

  /** Some screens show more than what the route was drawn for: no dragon grows out of the air. */
  private fromOutside(route: Route): Route {
    if (isGenerated(route)) return route;
    const { field, offsetY } = this.game;
    const [{ x, y }] = route;
    const wider = (field.width / 2 + UNSEEN) / Math.abs(x);
    const higher = (field.height / 2 + UNSEEN) / Math.abs(y + offsetY);
    if (Math.min(wider, higher) <= 1) return route;
    const start = wider < higher ? { x: x * wider, y } : { x, y: (y + offsetY) * higher - offsetY };
    return [start, ...route];
  }

  /** Breakout dragons wind down between the bricks: [rows, width, unused, height of a band]. */
  protected override generateRoute(figures: number[]): Point[] {
    if (this.game.passType !== PassType.Breakout) return super.generateRoute(figures);
    const [rows, width, , height] = figures;
    return Intersection.generateBowPath(width, height, rows + SPARE_BANDS, { x: -width / 2, y: 0 })
      .reverse()
      .map(({ x, y }) => ({ x, y: y - 1000 }));
  }

  override setAmClip(): void {
    void this.loadHead(this.node, { x: 0, y: 0 });
  }

  protected async loadHead(parent: typeof this.node, place: Record<string, unknown>): Promise<void> {
    const { spine } = this.monCfg;
    if (!spine) return;
    const skeleton = await Manager.loader.loadSpineNode(
      spine,
      {
        nodeAttr: { parent, ...place },
        spAttr: { defaultAnimation: 'idle', loop: true, isPlayerOnLoad: true },
      },
      this.game.gameNode,
    );
    if (!this.isActive) {
      skeleton.node.destroy();
      return;
    }
    this.mySkeleton = skeleton;
    this.roleNode = skeleton.node;
    if (this.isEnraged) this.playAction('anger', true);
  }

  /** The nearer to its entrance, the less it gives way: however strong the hero, the fight stays on the screen. */
  protected override fallBack(points: number): void {
    const { width, height } = this.game.field;
    let entrance = 0;
    while (entrance < this.curIndex) {
      const { x, y } = this.findPos(entrance)!;
      if (Math.abs(x) < width / 2 && Math.abs(y) < height / 2) break;
      entrance++;
    }
    super.fallBack(points * Math.min((this.curIndex - entrance) / WELL_IN, 1));
  }

  override createBody(row: BagMonsterLvRow, section: number): Promise<DragonBody> {
    if (row.hp > 1) row.hp = Math.max(1, Math.round(row.hp * (1 + this.mode.gmDiff)));
    return super.createBody(row, section);
  }

  override toDead(): void {
    const { game } = this;
    this.bodyList.forReverse((section) => {
      section.isActive = false;
      section.removeEntityToUpdate();
    });
    this.bodyList.length = 0;
    super.toDead();
    if (game.passType === PassType.Move && game.chainsList.length === 0) {
      game.bronMonsterMgr!.changeGameStatus(RoundStatus.TRANSITIONAM);
    }
  }
}
