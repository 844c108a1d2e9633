import { Component, component, field, Vec2 } from '#engine';

/** A named rectangle on a map, with additional data for some modes. */
export interface MapObject {
  name: string;
  /** Distance from the left edge of the map. */
  x: number;
  /** Distance between the bottom edge of the map and the top edge of the rectangle. */
  y: number;
  width: number;
  height: number;
  /** Initial direction of a gunman, in degrees counter-clockwise from straight down. */
  startAngle?: number;
  /** Whether a drag to the right turns the gunman counter-clockwise (1) or clockwise (-1). */
  rotateDiretion?: 1 | -1;
}

/** Defines where entities are placed on a map. This component is on the node of the map's image. */
@component('TileMap')
export class TileMap extends Component {
  @field([Object]) born: MapObject[] = [];

  find(name: string): MapObject | undefined {
    return this.born.find((object) => object.name === name);
  }

  /**
   * Returns the position of the entity that belongs to a map object. This is the centre of the rectangle's bottom edge,
   * relative to the centre of the map.
   */
  getObjPos({ x, y, width, height }: MapObject): Vec2 {
    return new Vec2(x - this.node.width / 2 + width / 2, y - this.node.height / 2 - height);
  }
}
