import { Component, component } from '#engine';

/** Marks a node that isn't affected when the fight pauses. */
@component('PauseItem')
export class PauseItem extends Component {
  setPause(): void {}
}
