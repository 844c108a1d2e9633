import { Component, component } from '#engine';

/** Marks a node that keeps running while the fight is paused. The game doesn't use it yet. */
@component('PauseItem')
export class PauseItem extends Component {
  setPause(): void {}
}
