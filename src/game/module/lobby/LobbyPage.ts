import { component, field, type Node } from '#engine';
import { Pop } from '#game/framework/Pop';
import { GameSeting } from '#game/GameSeting';

interface LobbyPageParam {
  /** Called with the page's node when the page is displayed. */
  showCb?: (page: Node) => void;
}

/** Returns the path of the page that belongs to a tab. */
export const getLobbyPagePath = (tab: string): string => `ui/ModeBackpackHero/M20_PrePare_${tab}`;

/**
 * Base class of the lobby's pages. A page stays open, so selecting its tab again only calls `setInfo`. Each subclass
 * sets its own layer and a transition without animation.
 */
@component('LobbyPage')
export class LobbyPage extends Pop<LobbyPageParam | null> {
  @field(GameSeting.TweenType) override UItype = GameSeting.TweenType.Not;

  private needsContentUpdate = false;

  override onEnable(): void {
    if (this.isOpened) this.onShownAgain();
  }

  /**
   * Called when the player returns to this page from another page or from a fight. Subclasses update their content
   * here.
   */
  onShownAgain(): void {}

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
    if (!this.needsContentUpdate) return;
    this.needsContentUpdate = false;
    this.updateContent();
  }

  /**
   * Subclasses that change often update their content here. This method is called at most once per frame, and only
   * while the page is visible.
   */
  protected updateContent(): void {}

  /** Requests a call of `updateContent` in the next frame. */
  protected scheduleContentUpdate(): void {
    this.needsContentUpdate = true;
  }

  /** Handler for the requests with which other features access a page. */
  protected getSelf(): this {
    return this;
  }
}
