import { Node, Sprite, SpriteType, Vec2 } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { LevelWorld } from '#game/module/smallModes/LevelWorld';
import { ModeDragonWarModel } from '../ModeDragonWarModel';

/** High enough for the tallest screen, and for one more picture that goes by. */
const GROUND = { width: 2250, height: 3600 };

/** Clock and ground of the dragon's road; who is on it, the scene moves itself. */
export class DragonWarWorld extends LevelWorld {
  private ground: Sprite | null = null;
  private readonly step = new Vec2();

  override get mode(): ModeDragonWarModel {
    return ModeDragonWarModel.instance;
  }

  protected override async bringMap(): Promise<Node> {
    const ground = new Node('ground').addComponent(Sprite);
    await this.pave(ground, this.mode.bgPath);
    this.ground = ground;
    return ground.node;
  }

  /** Moves the ground down; after a whole picture it begins anew. */
  scroll(by: number): void {
    if (!this.ground?.spriteFrame) return;
    const { node, spriteFrame } = this.ground;
    const { height } = spriteFrame.size;
    node.y -= by;
    if (node.y < -height / 2) node.y += height;
  }

  async pave(sprite: Sprite, path: string): Promise<void> {
    await Manager.loader.loadSpriteToSprit(path, sprite, this.gameNode);
    sprite.type = SpriteType.TILED;
    sprite.node.setAttribute(GROUND);
  }

  /** The battle's heads come during the run. */
  protected override async setUp(): Promise<void> {
    const looks = this.mode.roleConfig.spine!.split(';');
    for (const head of [looks[0], looks[3]])
      void Manager.loader.loadSpine(head, this.gameNode).catch(() => {});
  }

  override drag(by: number): void {
    Notifier.send(ListenID.M37_DragonWarMove, this.step.setVal(by / this.gameCamera.cutZoomRatio, 0));
  }
}
