import { component, type Node, type Point } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import type { DragonPathRow } from '#game/config/dragonPathCfg';
import { Dragon } from '#game/module/fight/entity/Dragon';
import type { DragonBody } from '#game/module/fight/entity/DragonBody';
import { isGenerated, type Route } from '#game/module/fight/entity/dragon/routes';
import { Intersection } from '#game/util/collider-system/Intersection';
import { ModeChainsModel } from '../ModeChainsModel';
import type { ChainsWorld } from './ChainsWorld';
import { dragonRows } from './dragonRows';
import { PassType, RoundStatus } from './kinds';

/** So far beside the screen it begins at least. */
const UNSEEN = 250;
/** Points of its way on the screen from which on a death throws it back all the way. */
const WELL_IN = 25;
/** Bands above the highest row of bricks. */
const SPARE_BANDS = 3;

/** The chain dragon of a chapter. */
@component('MCDragon')
export class MCDragon extends Dragon {
  pathData!: Readonly<DragonPathRow>;
  /** Its head is in another layer than its sections. */
  holder!: Node;
  /**
   * It began on the field and stays there: strong heroes have it near them, and weak ones drive it off. Where the player
   * brings his first weapon it only begins near enough for each of them.
   */
  private holdsField = false;

  override get game(): ChainsWorld {
    return super.game as ChainsWorld;
  }

  protected override get bodyNode(): Node {
    return this.holder;
  }

  get mode(): ModeChainsModel {
    return ModeChainsModel.instance;
  }

  protected override get rageKey(): number {
    return this.pathData.dragonLvId;
  }

  override setInfo(dragon: number, routes: Route[]): void {
    const { game, pathData } = this;
    this.roundMonster = dragonRows(pathData.dragonLvId, dragon, game.miniGameCfg);
    this.rageSpeed = pathData.otherValue[0][2] || this.rageSpeed;
    if (game.passType === PassType.Move) this.shock = -0.5;
    super.setInfo(dragon, [this.fromOutside(routes[0]), ...routes.slice(1)]);
    const [{ isSpMon }] = this.roundMonster;
    const [[, , , , weaponPick]] = pathData.otherValue;
    this.holdsField = !!isSpMon && !weaponPick;
    if (isSpMon) this.preloadDragonToPath(isSpMon);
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

  /** The nearer to its entrance, the less it gives way: however strong the hero, the fight stays on the screen. */
  protected override fallBack(points: number): void {
    const { field, cutDiffVal } = this.game;
    const { width, height } = field;
    let entrance = 0;
    while (entrance < this.curIndex) {
      const { x, y } = this.findPos(entrance)!;
      if (Math.abs(x) < width / 2 && Math.abs(y) < height / 2) break;
      entrance++;
    }
    const way = Math.max(this.curIndex - entrance, 0);
    const share = Math.min(way / Math.max(this.pathList.length - entrance, 1), 1);
    super.fallBack(
      points * (this.holdsField ? cutDiffVal.driveOff * share ** 3 : Math.min(way / WELL_IN, 1)),
    );
  }

  override createBody(row: BagMonsterLvRow, section: number): Promise<DragonBody> {
    if (row.hp > 1) row.hp = Math.max(1, Math.round(row.hp * (1 + this.mode.gmDiff)));
    return super.createBody(row, section);
  }

  override toDead(): void {
    const { game } = this;
    super.toDead();
    if (game.passType === PassType.Move && game.chainsList.length === 0) {
      game.bronMonsterMgr!.changeGameStatus(RoundStatus.TRANSITIONAM);
    }
  }
}
