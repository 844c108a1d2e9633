import { Node, Sprite, SpriteType, Vec2 } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { LevelWorld } from '#game/module/miniGames/LevelWorld';
import { ModeDragonWarModel } from '../ModeDragonWarModel';

/**
 * Covers the tallest screen plus the height of one ground image, because the ground scrolls down by up to that height.
 */
const GROUND_SIZE = { width: 2250, height: 3600 };

/** Runs the clock and scrolls the ground of the dragon's road. The scene moves everything that is on the road. */
export class DragonWarWorld extends LevelWorld {
  private ground: Sprite | null = null;
  private readonly move = new Vec2();

  override get mode(): ModeDragonWarModel {
    return ModeDragonWarModel.instance;
  }

  /** Doesn't wait for the ground, which is normally preloaded. If it can't be loaded, the fight begins without it. */
  protected override async loadLevelMap(): Promise<Node> {
    const ground = new Node('ground').addComponent(Sprite);
    void this.loadTiledGround(ground, this.mode.bgPath);
    this.ground = ground;
    return ground.node;
  }

  /**
   * Scrolls the ground down. The ground repeats a single image, so it can jump back up by the height of that image
   * without a visible change.
   */
  scrollGround(distance: number): void {
    if (!this.ground?.spriteFrame) return;
    const { node, spriteFrame } = this.ground;
    const { height } = spriteFrame.size;
    node.y -= distance;
    if (node.y < -height / 2) node.y += height;
  }

  async loadTiledGround(sprite: Sprite, path: string): Promise<void> {
    await Manager.loader.loadSpriteToSprit(path, sprite, this.gameNode);
    sprite.type = SpriteType.TILED;
    sprite.node.setAttribute(GROUND_SIZE);
  }

  /** Preloads the dragons' heads for the battle while the player is still on the road. */
  protected override async setUp(): Promise<void> {
    const assetPaths = this.mode.roleConfig.spine!.split(';');
    for (const head of [assetPaths[0], assetPaths[3]])
      void Manager.loader.loadSpine(head, this.gameNode).catch(() => {});
  }

  override handleDrag(distance: number): void {
    Notifier.send(ListenID.M37_DragonWarMove, this.move.setVal(distance / this.gameCamera.cutZoomRatio, 0));
  }
}
