import { Component, component, Label } from '#engine';
import { GameUtil } from '#game/util/GameUtil';

/** Frames over which a change is spread. */
const STEPS = 10;
const LONGEST = 6;

/** Lets the number on its node's label roll to each new value that is written there. */
@component('NumberDance')
export class NumberDance extends Component {
  step = STEPS;
  private label!: Label;
  private current = 0;
  private target = 0;
  private change = 0;

  override start(): void {
    this.label = this.getComponent(Label)!;
    this.current = this.target = Number(this.label.string);
    Object.defineProperty(this.label, 'string', {
      get: () => GameUtil.changeNumStr(this.current, LONGEST),
      set: (text: string | number) => {
        this.target = Number(text);
        this.change = Math.ceil((this.target - this.current) / this.step);
      },
    });
  }

  override update(): void {
    const left = this.target - this.current;
    if (left === 0) return;
    const isLast = this.change === 0 || Math.abs(left) <= Math.abs(this.change);
    this.current = isLast ? this.target : this.current + this.change;
    this.label.changed();
  }
}
