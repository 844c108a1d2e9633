import { Component, component, director, field, RichText, tween } from '#engine';
import { LanguageFun } from '#game/language/LanguageFun';
import { Game } from '#game/module/fight/Game';
import { NodePool } from '#game/module/pool/NodePool';

const MAX_BUBBLE_TEXT_WIDTH = 300;
/** Height of the speech bubble's tail, in px. */
const SPEECH_BUBBLE_TAIL_HEIGHT = 14;

/** A speech bubble that pops up above a fighter, stays for a while, and returns to the pool. */
@component('DialogBox')
export class DialogBox extends Component {
  @field(RichText) rText!: RichText;

  get string(): string {
    return this.rText.string;
  }

  set string(text: string) {
    this.node.scale = 0;
    this.rText.maxWidth = 0;
    this.rText.string = LanguageFun.check(text);
    director.callOnNextFrame(() => this.fit());
    const bubble = Game.getCutMode() > Game.Mode.NONE ? Game.tween(this.node) : tween(this.node);
    bubble
      .stopLast()
      .to(0.3, { scale: 1 }, { easing: 'backOut' })
      .delay(3)
      .to(0.1, { scale: 0 })
      .call(() => this.remove())
      .start();
  }

  remove(): void {
    NodePool.despawn(this.node.nodeItem);
  }

  private fit(): void {
    if (!this.isValid) return;
    const text = this.rText.node;
    if (text.width > MAX_BUBBLE_TEXT_WIDTH) this.rText.maxWidth = MAX_BUBBLE_TEXT_WIDTH;
    text.x = -text.width / 2;
    this.node.setContentSize(text.width + 40, text.height + 44);
    text.y = (this.node.height + SPEECH_BUBBLE_TAIL_HEIGHT) / 2;
  }
}
