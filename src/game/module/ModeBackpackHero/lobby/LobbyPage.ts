import { component, field, type Node } from '#engine';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';

export interface PageParam {
  /** Takes the page's node when it stands. */
  showCb?: (page: Node) => void;
}

/** The page of the tab with this key. */
export const pageOf = (tab: string): string => `ui/ModeBackpackHero/M20_PrePare_${tab}`;

/**
 * A page of the lobby's menu. It is opened once and stays: choosing its tab again runs `setInfo`. Each page declares its
 * layer itself, and no transition.
 */
@component('LobbyPage')
export class LobbyPage extends Pop<PageParam | null> {
  @field(GameSeting.TweenType) override UItype = GameSeting.TweenType.Not;

  private isStale = false;

  override onEnable(): void {
    if (this.isOpened) this.onSeen();
  }

  /** The player sees it again, after another page or after a fight: draw what may have changed meanwhile. */
  onSeen(): void {}

  override onOpen(): void {
    super.onOpen();
    this.node.opacity = 0;
  }

  override onShowFinish(): void {
    super.onShowFinish();
    this.node.opacity = 255;
    this.param?.showCb?.(this.node);
  }

  override update(_dt: number): void {
    if (!this.isStale) return;
    this.isStale = false;
    this.redraw();
  }

  /** For pages that show what changes often: once a frame, and only while the page is seen. */
  protected redraw(): void {}

  /** Something that the page shows has changed. */
  protected redrawSoon(): void {
    this.isStale = true;
  }
}
