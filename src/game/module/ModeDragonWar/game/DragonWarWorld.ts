import { Node, Sprite, SpriteType, Vec2 } from '#engine';
import { Notifier } from '#game/framework/notify/Notifier';
import { ListenID } from '#game/ListenID';
import { Manager } from '#game/manager/Manager';
import { LevelWorld } from '#game/module/smallModes/LevelWorld';
import { ModeDragonWarModel } from '../ModeDragonWarModel';

const GROUND = { width: 2250, height: 3600 };

/** Clock and ground of the dragon's road; who is on it, the scene moves itself. */
export class DragonWarWorld extends LevelWorld {
  ground: Node | null = null;
  private readonly step = new Vec2();

  override get mode(): ModeDragonWarModel {
    return ModeDragonWarModel.instance;
  }

  protected override async bringMap(): Promise<Node> {
    const ground = new Node('ground');
    const sprite = ground.addComponent(Sprite);
    await this.pave(sprite, this.mode.bgPath);
    this.ground = ground;
    return ground;
  }

  async pave(sprite: Sprite, path: string): Promise<void> {
    await Manager.loader.loadSpriteToSprit(path, sprite, this.gameNode);
    sprite.type = SpriteType.TILED;
    sprite.node.setAttribute(GROUND);
  }

  protected override async setUp(): Promise<void> {}

  override drag(by: number): void {
    Notifier.send(ListenID.M37_DragonWarMove, this.step.setVal(by / this.gameCamera.cutZoomRatio, 0));
  }
}
