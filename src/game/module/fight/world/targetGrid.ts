import type { Point } from '#engine';
import type { TMap } from '#game/framework/collections/TMap';
import type { CampType } from '../entity/CampType';
import { EntityType } from '../entity/EntityType';
import type { OrganismBase } from '../entity/OrganismBase';
import { mgr } from './current';

export interface Cell {
  x: number;
  y: number;
}

export const toMapPos = (pos: Point, size = 128): Cell => ({
  x: Math.floor(pos.x / size),
  y: Math.floor(pos.y / size),
});

/** The cell as one number; the rows in use must span fewer than 10000. */
export const toIndex = (cell: Cell): number => 10000 * cell.x + cell.y;

export interface PlaceQuery {
  pos: Point;
  radius: number;
  minRadius?: number;
  /** Default 10. */
  maxNum?: number;
  /** Every camp when left out. */
  targetCamp?: readonly CampType[];
  /** IDs of entities that don't count. */
  ignoreID?: readonly number[];
  /** A small radius reaches beyond the edge of the place's cell, too. */
  crossesCells?: boolean;
}

const CELL = 256;

/** The entities of one cell: the first `count` of a list that stays, since it is filled anew in each frame. */
interface Filed {
  readonly entities: OrganismBase[];
  count: number;
}

/**
 * Finds entities around a place: files them by the cell in which they stand, once a frame. All queries answer in one
 * list that the next one refills: copy what you keep.
 */
export class Mgr {
  readonly fineness = CELL;
  private readonly map = new Map<number, Filed>();
  private readonly tempList: OrganismBase[] = [];
  /** Squared, of the entities in the list. */
  private readonly distances: number[] = [];
  private readonly candidates: OrganismBase[] = [];

  constructor(readonly list: TMap<number, OrganismBase>) {}

  /** Files every entity anew by where it is, not its node; but for the dead and the hidden, whose colliders are off. */
  onUpdate(): void {
    for (const filed of this.map.values()) filed.count = 0;
    for (const entity of this.list.map.values()) {
      if (!entity.isValid || entity.collider?.isActive === false) continue;
      const { mapPos, position } = entity;
      mapPos.x = Math.floor(position.x / CELL);
      mapPos.y = Math.floor(position.y / CELL);
      this.file(entity, toIndex(mapPos));
    }
  }

  private file(entity: OrganismBase, index: number): void {
    const filed = this.map.get(index);
    if (filed) filed.entities[filed.count++] = entity;
    else this.map.set(index, { entities: [entity], count: 1 });
  }

  /**
   * The nearest ones, nearest first. A radius below a cell's size searches only the cell of the place, unless the query
   * says otherwise.
   */
  seekByPos(query: PlaceQuery): OrganismBase[] {
    const { pos, radius, minRadius = 0, maxNum, targetCamp, ignoreID, crossesCells } = query;
    const { tempList } = crossesCells
      ? this.begin(pos, 0, radius)
      : this.begin(pos, radius < CELL ? 0 : Math.ceil(radius / CELL));
    for (const entity of this.candidates) {
      if (targetCamp && !targetCamp.includes(entity.campType)) continue;
      if (entity.isInvincible || ignoreID?.includes(entity.ID)) continue;
      this.keep(entity, pos, radius, maxNum || 10, minRadius * minRadius);
    }
    return tempList;
  }

  /** Around an entity, of other camps unless told otherwise; a monster finds nobody but the hero. */
  seek(
    asker: OrganismBase,
    radius: number,
    sameCampToo = false,
    ignoreIDs?: readonly number[],
  ): OrganismBase[] {
    const place = asker.position;
    if (asker.entityType === EntityType.Monster && !sameCampToo) {
      const hero = mgr?.mainRole;
      return hero && place.distance(hero.position) < radius ? [hero] : [];
    }
    const { tempList } = this.begin(place, Math.ceil(radius / CELL));
    for (const entity of this.candidates) {
      if (entity === asker || (!sameCampToo && entity.campType === asker.campType)) continue;
      if (!entity.isInvincible && !ignoreIDs?.includes(entity.ID)) this.keep(entity, place, radius);
    }
    return tempList;
  }

  /** The others of its own camp, nearest first. */
  seekToTeammate(asker: OrganismBase, radius: number): OrganismBase[] {
    const place = asker.position;
    const { tempList } = this.begin(place, Math.ceil(radius / CELL));
    for (const entity of this.candidates) {
      if (entity !== asker && entity.campType === asker.campType) this.keep(entity, place, radius);
    }
    return tempList;
  }

  /** Everybody around the place. */
  seekNodeByPos({ pos, radius }: { pos: Point; radius: number }): OrganismBase[] {
    const { tempList } = this.begin(pos, radius < CELL ? 0 : Math.ceil(radius / CELL));
    for (const entity of this.candidates) this.keep(entity, pos, radius);
    return tempList;
  }

  /** Starts an answer with everybody who is filed so many cells around the place, and around all within the margin. */
  private begin({ x: middle, y: height }: Point, reach: number, margin = 0): this {
    const { map, candidates, tempList, distances } = this;
    candidates.length = tempList.length = distances.length = 0;
    const right = Math.floor((middle + margin) / CELL) + reach;
    const bottom = Math.floor((height - margin) / CELL) - reach;
    const top = Math.floor((height + margin) / CELL) + reach;
    for (let x = Math.floor((middle - margin) / CELL) - reach; x <= right; x++) {
      for (let y = bottom; y <= top; y++) {
        const filed = map.get(10000 * x + y);
        for (let i = 0; filed && i < filed.count; i++) candidates.push(filed.entities[i]);
      }
    }
    return this;
  }

  /**
   * Puts the entity in its place by distance, if that is below the radius and, squared, above the least; the farthest
   * leaves when there are too many.
   */
  private keep(
    entity: OrganismBase,
    pos: Point,
    radius: number,
    most = Number.POSITIVE_INFINITY,
    above = -1,
  ): void {
    const { tempList, distances } = this;
    const distance = entity.position.distanceSqr(pos);
    if (distance <= above || distance >= radius * radius) return;
    let at = distances.length;
    while (at > 0 && distances[at - 1] > distance) at--;
    if (at >= most) return;
    if (distances.length < most) {
      distances.push(0);
      tempList.push(entity);
    }
    for (let i = distances.length - 1; i > at; i--) {
      distances[i] = distances[i - 1];
      tempList[i] = tempList[i - 1];
    }
    distances[at] = distance;
    tempList[at] = entity;
  }
}
