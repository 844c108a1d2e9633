import { component, field, type Node } from '#engine';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';

export interface LobbyPageParam {
  /** Called with the node of the page when it is shown. */
  showCb?: (page: Node) => void;
}

/** Returns the path of the page that belongs to a tab. */
export const getPagePath = (tab: string): string => `ui/ModeBackpackHero/M20_PrePare_${tab}`;

/**
 * A page of the lobby. It stays open, so choosing its tab again only calls `setInfo`. Each subclass sets its own layer
 * and uses a transition without animation.
 */
@component('LobbyPage')
export class LobbyPage extends Pop<LobbyPageParam | null> {
  @field(GameSeting.TweenType) override UItype = GameSeting.TweenType.Not;

  private needsRedraw = false;

  override onEnable(): void {
    if (this.isOpened) this.onSeen();
  }

  /**
   * Called when the player returns to this page from another one or from a fight. Subclasses update what may have
   * changed.
   */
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
    if (!this.needsRedraw) return;
    this.needsRedraw = false;
    this.redraw();
  }

  /**
   * Subclasses update their content here if it changes often. This is called at most once per frame, and only while the
   * page is visible.
   */
  protected redraw(): void {}

  /** Schedules a `redraw` because the content of the page has changed. */
  protected scheduleRedraw(): void {
    this.needsRedraw = true;
  }
}
