import { Component, component, director } from '#engine';

/** Enlarges a background if it is smaller than the screen. Without this, very high screens would have empty areas. */
@component('CoverScreen')
export class CoverScreen extends Component {
  override update(): void {
    const { width, height } = director.windowSize;
    this.node.scale = Math.max(1, width / this.node.width, height / this.node.height);
  }
}
