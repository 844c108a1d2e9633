import { Component, component, field, Vec2 } from '#engine';

/** A named rectangle on a map, with additional data for some modes. */
export interface MapObject {
  name: string;
  /** Distance from the left edge of the map. */
  x: number;
  /** Distance between the lower edge of the map and the upper edge of the rectangle. */
  y: number;
  width: number;
  height: number;
  /** Initial angle of a fighter with a gun in degrees, and the direction in which a drag turns him. */
  startAngle?: number;
  rotateDiretion?: 1 | -1;
}

/** Defines where entities are placed on a map. Added to the node of the map's image. */
@component('TileMap')
export class TileMap extends Component {
  @field([Object]) born: MapObject[] = [];

  find(name: string): MapObject | undefined {
    return this.born.find((object) => object.name === name);
  }

  /**
   * Returns the position of an entity in the rectangle: the centre of its lower edge, relative to the centre of the
   * map.
   */
  getObjPos({ x, y, width, height }: MapObject): Vec2 {
    return new Vec2(x - this.node.width / 2 + width / 2, y - this.node.height / 2 - height);
  }
}
