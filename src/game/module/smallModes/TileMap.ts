import { Component, component, field, Vec2 } from '#engine';

/** A named rectangle of a map, with whatever the mode wants to know of it. */
export interface MapObject {
  name: string;
  /** From the map's left edge. */
  x: number;
  /** From the map's lower edge to the rectangle's upper one. */
  y: number;
  width: number;
  height: number;
  /** Degrees at which a gunman begins, and which way round a drag turns him. */
  startAngle?: number;
  rotateDiretion?: 1 | -1;
}

/** On the node of a map's picture: says who stands where. */
@component('TileMap')
export class TileMap extends Component {
  @field([Object]) born: MapObject[] = [];

  find(name: string): MapObject | undefined {
    return this.born.find((object) => object.name === name);
  }

  /** Where somebody stands in the rectangle: the middle of its lower edge, from the map's centre. */
  getObjPos({ x, y, width, height }: MapObject): Vec2 {
    return new Vec2(x - this.node.width / 2 + width / 2, y - this.node.height / 2 - height);
  }
}
