import { Component, component, field, Label, Node, Sprite } from '#engine';
import type { MiniGameLvRow } from '#game/config/MiniGameLvCfg';
import { formatStr } from '#game/language/formatStr';
import { getLevelName, showLevelIcon } from './levelDisplay';

/** An opponent on the knife duel ladder. */
@component('KnifeOpponentItem')
export class KnifeOpponentItem extends Component {
  @field(Label) title!: Label;
  @field(Label) level!: Label;
  @field(Sprite) icon!: Sprite;
  /** Covers an opponent whom the player has already beaten. */
  @field(Node) beaten!: Node;

  refresh(row: Readonly<MiniGameLvRow>, index: number, isBeaten: boolean): void {
    this.title.string = getLevelName(row);
    this.level.string = formatStr('第%d关', index + 1);
    this.beaten.setActive(isBeaten);
    showLevelIcon(row, this.icon, this);
  }
}
