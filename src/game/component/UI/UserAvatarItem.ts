import { Component, component, field, Sprite } from '#engine';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';

/** A player's avatar, with an optional highlighted frame. No prefab uses it. */
@component('UserAvatarItem')
export class UserAvatarItem extends Component {
  @field(Sprite) icon!: Sprite;
  private bg!: Sprite;
  private onClick: (() => void) | null = null;

  override onLoad(): void {
    this.bg = this.node.children[0].getComponent(Sprite)!;
  }

  async setAvatar(source: string, _kind?: unknown, isHighlighted = false): Promise<void> {
    GameUtil.setAvatar(source, this.icon);
    if (!isHighlighted) return;
    const frame = await Manager.loader.loadSpriteAsync('texture/icon/tx_quality5', this.node);
    if (this.isValid) this.bg.spriteFrame = frame;
  }

  setClickCall(callback: () => void): void {
    this.onClick = callback;
  }

  onClickItem(): void {
    this.onClick?.();
  }
}
