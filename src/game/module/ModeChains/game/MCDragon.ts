import { component, type Node, type Point } from '#engine';
import type { BagMonsterLvRow } from '#game/config/bagMonsterLvCfg';
import type { DragonPathRow } from '#game/config/dragonPathCfg';
import { Dragon } from '#game/module/fight/entity/Dragon';
import type { DragonBody } from '#game/module/fight/entity/DragonBody';
import { isSpiralRoute, type Route } from '#game/module/fight/entity/dragon/routes';
import { Intersection } from '#game/util/collider-system/Intersection';
import { ModeChainsModel } from '../ModeChainsModel';
import type { ChapterWorld } from './ChapterWorld';
import { createDragonRowsForLevel } from './dragonRows';
import { PassType, RoundStatus } from './enums';

/** Minimum distance between a dragon's starting point and the edge of the screen. */
const MIN_SPAWN_DISTANCE_OUTSIDE_SCREEN = 250;
/**
 * Number of path points that a dragon must have covered on the screen before a killed segment knocks it back by the
 * full distance.
 */
const MIN_PATH_POINTS_FOR_FULL_RETREAT = 25;
/** Number of rows by which the zigzag route of a breakout dragon extends above the bricks. */
const ZIGZAG_ROWS_ABOVE_BRICKS = 3;

/** A dragon in a chapter. It consists of a chain of segments. */
@component('MCDragon')
export class MCDragon extends Dragon {
  pathData!: Readonly<DragonPathRow>;
  /** Parent of the segments, which are in a different layer than the head. */
  segmentContainer!: Node;
  /**
   * Whether the dragon stays on the field. Near its entrance, such a dragon is hardly knocked back, so that strong
   * heroes can always reach it. Near the hero, it is knocked back a long way, so that weak heroes have a chance.
   *
   * False in levels in which the player chooses the first weapon. Their dragons also start on the field, but only so
   * that every weapon can reach them.
   */
  private staysOnBattlefield = false;

  override get game(): ChapterWorld {
    return super.game as ChapterWorld;
  }

  protected override get segmentParent(): Node {
    return this.segmentContainer;
  }

  get mode(): ModeChainsModel {
    return ModeChainsModel.instance;
  }

  protected override get rageChanceRowId(): number {
    return this.pathData.dragonLvId;
  }

  override setInfo(dragon: number, routes: Route[]): void {
    const { game, pathData } = this;
    this.roundMonster = createDragonRowsForLevel(pathData.dragonLvId, dragon, game.miniGameCfg);
    this.rageSpeed = pathData.otherValue[0][2] || this.rageSpeed;
    if (game.passType === PassType.Move) this.speedChangeAfterSegmentDeath = -0.5;
    super.setInfo(dragon, [this.extendRouteOffScreen(routes[0]), ...routes.slice(1)]);
    const [{ isSpMon }] = this.roundMonster;
    const [[, , , , weaponPick]] = pathData.otherValue;
    this.staysOnBattlefield = !!isSpMon && !weaponPick;
    if (isSpMon) this.preloadDragonToPath(isSpMon);
    game.totalLen += this.totalLen;
  }

  /**
   * Extends the route so that it begins outside the screen. Otherwise, the dragon would appear out of nowhere on
   * screens that are larger than the route was designed for.
   */
  private extendRouteOffScreen(route: Route): Route {
    if (isSpiralRoute(route)) return route;
    const { offsetY } = this.game;
    const [{ x, y }] = route;
    const entrance = this.findEntrance({ x, y: y + offsetY });
    return entrance ? [{ x: entrance.x, y: entrance.y - offsetY }, ...route] : route;
  }

  /** Extends the path behind the dragon so that it begins outside the screen, even if the screen has become larger. */
  extendTrailOffScreen(): void {
    const entrance = this.findEntrance(this.findPos(0)!);
    if (entrance) this.extendTrail(entrance);
  }

  /**
   * Returns a point outside the screen from which a straight path can lead to this one. Returns null if this point is
   * already far enough outside, or exactly in the centre.
   */
  private findEntrance({ x, y }: Point): Point | null {
    const { width, height } = this.game.battlefield;
    const factorX = (width / 2 + MIN_SPAWN_DISTANCE_OUTSIDE_SCREEN) / Math.abs(x);
    const factorY = (height / 2 + MIN_SPAWN_DISTANCE_OUTSIDE_SCREEN) / Math.abs(y);
    const factor = Math.min(factorX, factorY);
    if (factor <= 1 || factor === Number.POSITIVE_INFINITY) return null;
    return factorX < factorY ? { x: x * factorX, y } : { x, y: y * factorY };
  }

  /**
   * Generates the route of breakout dragons, which zigzag down between the bricks. `values` is [rows, width, unused,
   * height of a band].
   */
  protected override generateRoute(values: number[]): Point[] {
    if (this.game.passType !== PassType.Breakout) return super.generateRoute(values);
    const [rows, width, , height] = values;
    return Intersection.generateBowPath(width, height, rows + ZIGZAG_ROWS_ABOVE_BRICKS, {
      x: -width / 2,
      y: 0,
    })
      .reverse()
      .map(({ x, y }) => ({ x, y: y - 1000 }));
  }

  /**
   * Moves the dragon back. The closer it is to its entrance, the shorter the distance. This keeps the fight on the
   * screen, however strong the hero is.
   */
  protected override retreat(points: number): void {
    const { battlefield, cutDiffVal } = this.game;
    const { width, height } = battlefield;
    let entranceIndex = 0;
    while (entranceIndex < this.curIndex) {
      const { x, y } = this.findPos(entranceIndex)!;
      if (Math.abs(x) < width / 2 && Math.abs(y) < height / 2) break;
      entranceIndex++;
    }
    const distance = Math.max(this.curIndex - entranceIndex, 0);
    const pathProgress = Math.min(distance / Math.max(this.pathList.length - entranceIndex, 1), 1);
    super.retreat(
      points *
        (this.staysOnBattlefield
          ? cutDiffVal.retreatDistanceFactor * pathProgress ** 3
          : Math.min(distance / MIN_PATH_POINTS_FOR_FULL_RETREAT, 1)),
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
