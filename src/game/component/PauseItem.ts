import { Component, component } from '#engine';

/** Marks a node that keeps running while the fight is paused. */
@component('PauseItem')
export class PauseItem extends Component {
  setPause(): void {}
}
