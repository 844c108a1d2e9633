import { Component, component } from '#engine';

/** Marks a node for which a pause changes nothing. */
@component('PauseItem')
export class PauseItem extends Component {
  setPause(): void {}
}
