import type { Point } from '#engine';
import type { TMap } from '#game/framework/collections/TMap';
import { CampType } from '../entity/CampType';
import { EntityType } from '../entity/EntityType';
import type { OrganismBase } from '../entity/OrganismBase';
import { mgr } from './currentWorld';

export interface Cell {
  x: number;
  y: number;
}

export const toMapPos = (pos: Point, size = 128): Cell => ({
  x: Math.floor(pos.x / size),
  y: Math.floor(pos.y / size),
});

/** Combines the cell's coordinates into one number. The result is only unique if the grid has fewer than 10000 rows. */
export const toIndex = (cell: Cell): number => 10000 * cell.x + cell.y;

interface PositionQuery {
  pos: Point;
  radius: number;
  minRadius?: number;
  /** Maximum number of entities to return. Default: 10. */
  maxNum?: number;
  /** Camps to search. By default, all camps are searched. */
  targetCamp?: readonly CampType[];
  /** IDs of entities to ignore. */
  ignoreID?: readonly number[];
  /** Whether a search with a small radius also includes the neighbouring cells. */
  includesNeighborCells?: boolean;
}

const CELL_SIZE = 256;

/** A list that is refilled every frame. Only the first `count` entries are valid. */
class EntityList {
  readonly entities: OrganismBase[] = [];
  count = 0;

  add(entity: OrganismBase): void {
    this.entities[this.count++] = entity;
  }
}

/** The entities of one cell. They are also sorted by camp, so that searches for enemies can skip large friendly armies. */
class CellEntities {
  readonly all = new EntityList();
  readonly byCamp = [CampType.Not, CampType.One, CampType.Two, CampType.Three].map(() => new EntityList());

  add(entity: OrganismBase): void {
    this.all.add(entity);
    this.byCamp[entity.campType].add(entity);
  }

  clear(): void {
    this.all.count = 0;
    for (const list of this.byCamp) list.count = 0;
  }
}

/**
 * Finds entities near a position. Once per frame, all entities are assigned to the cells of a grid. All searches return
 * the same array, so copy it to keep it.
 */
export class Mgr {
  readonly fineness = CELL_SIZE;
  private readonly map = new Map<number, CellEntities>();
  private readonly tempList: OrganismBase[] = [];
  /** Squared distances of the entities in `tempList`. */
  private readonly squaredDistances: number[] = [];
  private readonly nearbyEntities: OrganismBase[] = [];

  constructor(readonly list: TMap<number, OrganismBase>) {}

  /**
   * Assigns each entity to the cell of its position, which may differ from the position of its node. Entities whose
   * colliders are off are left out, because they are dead or hidden.
   */
  onUpdate(): void {
    for (const cell of this.map.values()) cell.clear();
    for (const entity of this.list.map.values()) {
      if (!entity.isValid || entity.collider?.isActive === false) continue;
      const { mapPos, position } = entity;
      mapPos.x = Math.floor(position.x / CELL_SIZE);
      mapPos.y = Math.floor(position.y / CELL_SIZE);
      this.addToCell(entity, toIndex(mapPos));
    }
  }

  private addToCell(entity: OrganismBase, index: number): void {
    let cell = this.map.get(index);
    if (!cell) {
      cell = new CellEntities();
      this.map.set(index, cell);
    }
    cell.add(entity);
  }

  /**
   * Returns the entities around `pos`, nearest first. If the radius is smaller than a cell, only the cell of `pos` is
   * searched, unless `includesNeighborCells` is set.
   */
  seekByPos(query: PositionQuery): OrganismBase[] {
    const { pos, radius, minRadius = 0, maxNum, targetCamp, ignoreID, includesNeighborCells } = query;
    const onlyCamp = targetCamp?.length === 1 ? targetCamp[0] : undefined;
    const nearbyEntities = includesNeighborCells
      ? this.collectNearbyEntities(pos, 0, radius, onlyCamp)
      : this.collectNearbyEntities(pos, radius < CELL_SIZE ? 0 : Math.ceil(radius / CELL_SIZE), 0, onlyCamp);
    for (const entity of nearbyEntities) {
      if (targetCamp && !targetCamp.includes(entity.campType)) continue;
      if (entity.isInvincible || ignoreID?.includes(entity.ID)) continue;
      this.insertByDistance(entity, pos, radius, maxNum || 10, minRadius * minRadius);
    }
    return this.tempList;
  }

  /**
   * Finds entities around the searcher, nearest first. By default, only entities of other camps are found, and monsters
   * only find the hero.
   */
  seek(
    searcher: OrganismBase,
    radius: number,
    sameCampToo = false,
    ignoreIDs?: readonly number[],
  ): OrganismBase[] {
    const position = searcher.position;
    if (searcher.entityType === EntityType.Monster && !sameCampToo) {
      const hero = mgr?.mainRole;
      return hero && position.distance(hero.position) < radius ? [hero] : [];
    }
    for (const entity of this.collectNearbyEntities(position, Math.ceil(radius / CELL_SIZE))) {
      if (entity === searcher || (!sameCampToo && entity.campType === searcher.campType)) continue;
      if (!entity.isInvincible && !ignoreIDs?.includes(entity.ID))
        this.insertByDistance(entity, position, radius);
    }
    return this.tempList;
  }

  /** Finds the other entities of the same camp, nearest first. */
  seekToTeammate(searcher: OrganismBase, radius: number): OrganismBase[] {
    const position = searcher.position;
    for (const entity of this.collectNearbyEntities(position, Math.ceil(radius / CELL_SIZE))) {
      if (entity !== searcher && entity.campType === searcher.campType)
        this.insertByDistance(entity, position, radius);
    }
    return this.tempList;
  }

  /** Finds all entities around the position, nearest first. */
  seekNodeByPos({ pos, radius }: { pos: Point; radius: number }): OrganismBase[] {
    const cells = radius < CELL_SIZE ? 0 : Math.ceil(radius / CELL_SIZE);
    for (const entity of this.collectNearbyEntities(pos, cells)) this.insertByDistance(entity, pos, radius);
    return this.tempList;
  }

  /**
   * Starts a search and returns all entities in the cells around the position. The area extends by `margin` world
   * units in each direction, and then by `cells` more cells. With `camp`, all other camps are left out.
   */
  private collectNearbyEntities(
    { x: centerX, y: centerY }: Point,
    cells: number,
    margin = 0,
    camp?: CampType,
  ): readonly OrganismBase[] {
    const { map, nearbyEntities, tempList, squaredDistances } = this;
    nearbyEntities.length = tempList.length = squaredDistances.length = 0;
    const right = Math.floor((centerX + margin) / CELL_SIZE) + cells;
    const bottom = Math.floor((centerY - margin) / CELL_SIZE) - cells;
    const top = Math.floor((centerY + margin) / CELL_SIZE) + cells;
    for (let x = Math.floor((centerX - margin) / CELL_SIZE) - cells; x <= right; x++) {
      for (let y = bottom; y <= top; y++) {
        const cell = map.get(10000 * x + y);
        if (!cell) continue;
        const { entities, count } = camp === undefined ? cell.all : cell.byCamp[camp];
        for (let i = 0; i < count; i++) nearbyEntities.push(entities[i]);
      }
    }
    return nearbyEntities;
  }

  /**
   * Inserts the entity into the results, which are sorted by distance. Entities that are too near or too far away are
   * ignored. If there are more than `maxCount` results, the farthest one is dropped.
   */
  private insertByDistance(
    entity: OrganismBase,
    pos: Point,
    radius: number,
    maxCount = Number.POSITIVE_INFINITY,
    minDistanceSqr = -1,
  ): void {
    const { tempList, squaredDistances } = this;
    const distance = entity.position.distanceSquared(pos);
    if (distance <= minDistanceSqr || distance >= radius * radius) return;
    let insertIndex = squaredDistances.length;
    while (insertIndex > 0 && squaredDistances[insertIndex - 1] > distance) insertIndex--;
    if (insertIndex >= maxCount) return;
    if (squaredDistances.length < maxCount) {
      squaredDistances.push(0);
      tempList.push(entity);
    }
    for (let i = squaredDistances.length - 1; i > insertIndex; i--) {
      squaredDistances[i] = squaredDistances[i - 1];
      tempList[i] = tempList[i - 1];
    }
    squaredDistances[insertIndex] = distance;
    tempList[insertIndex] = entity;
  }
}
