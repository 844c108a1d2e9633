import { Component, component, field, Label, SpriteFrame } from '#engine';
import { LanguageFun } from './LanguageFun';

/** Translates the label of its node once and then removes itself. No prefab uses this component. */
@component('LanguageNode')
export class LanguageNode extends Component {
  @field(SpriteFrame) sp: SpriteFrame | null = null;
  @field(Number) fontSizeOffset = 0;

  override onEnable(): void {
    const label = this.getComponent(Label);
    if (!this.sp && label) {
      label.string = LanguageFun.check(label.string);
      label.fontSize += this.fontSizeOffset;
    }
    this.destroy();
  }
}
