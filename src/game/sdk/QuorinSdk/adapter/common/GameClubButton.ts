import { Component, component } from '#engine';
import { GameUtil } from '#game/util/GameUtil';
import { quorinSdk } from '../../QuorinSdk';
import { PlatformApi } from './PlatformApi';

interface WeChatButton {
  destroy(): void;
}

interface GameClubPlatform {
  createGameClubButton?: (options: {
    type: 'text';
    text: string;
    style: Record<string, number | string>;
  }) => WeChatButton | undefined;
}

/** Seconds until the node has reached its final position. */
const BUTTON_CREATION_DELAY_SECONDS = 0.5;

/**
 * Places WeChat's own button for the game club (the game's community page) on top of this node. No prefab uses this
 * component.
 */
@component('GameClubButton')
export class GameClubButton extends Component {
  private weChatButton: WeChatButton | undefined;

  override onEnable(): void {
    this.scheduleOnce(this.create, BUTTON_CREATION_DELAY_SECONDS);
  }

  override onDisable(): void {
    this.unschedule(this.create);
    this.weChatButton?.destroy();
    this.weChatButton = undefined;
  }

  private create(): void {
    if (!quorinSdk.isWeChat) return;
    const { x: left, y: top } = GameUtil.nodeToWx(this.node);
    const size = { width: this.node.width / 2, height: this.node.height / 2 };
    const style = { left, top, ...size, fontSize: 0, backgroundColor: '#000000000' };
    const platformApi = new PlatformApi<GameClubPlatform>('wx');
    this.weChatButton = platformApi.call('createGameClubButton', { type: 'text', text: '0', style });
  }
}
