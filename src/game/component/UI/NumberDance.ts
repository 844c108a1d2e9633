import { Component, component, Label } from '#engine';
import { GameUtil } from '#game/util/GameUtil';

/** Number of frames that the label needs to count to a new value. */
const FRAMES_PER_NUMBER_CHANGE = 10;
const MAX_TEXT_LENGTH = 6;

/** Makes the number on the node's label count up or down to each new value. No prefab uses this component. */
@component('NumberDance')
export class NumberDance extends Component {
  step = FRAMES_PER_NUMBER_CHANGE;
  private label!: Label;
  private current = 0;
  private target = 0;
  private change = 0;

  override start(): void {
    this.label = this.getComponent(Label)!;
    this.current = this.target = Number(this.label.string);
    Object.defineProperty(this.label, 'string', {
      get: () => GameUtil.changeNumStr(this.current, MAX_TEXT_LENGTH),
      set: (text: string | number) => {
        this.target = Number(text);
        this.change = Math.ceil((this.target - this.current) / this.step);
      },
    });
  }

  override update(): void {
    const remaining = this.target - this.current;
    if (remaining === 0) return;
    const isLast = this.change === 0 || Math.abs(remaining) <= Math.abs(this.change);
    this.current = isLast ? this.target : this.current + this.change;
    this.label.refresh();
  }
}
