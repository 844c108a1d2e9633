import { Color, type Node, type Size, SizeMode, Sprite, SpriteType, tween, Vec2 } from '#engine';
import { MovingBGSprite } from '#game/component/MovingBG/MovingBGSprite';
import { Manager } from '#game/manager/Manager';
import { Game } from '#game/module/fight/Game';
import { GameUtil } from '#game/util/GameUtil';
import type { ChapterWorld } from './ChapterWorld';
import { PassType } from './enums';

/** Screen height for which the dragons' paths and the hero's position were designed. */
const DESIGN_HEIGHT = 1344;
const HALF_DESIGN_WIDTH = 375;
const DEFAULT_HERO_Y = -600;
/** Level types where the hero moves along a line. */
const LEVEL_TYPES_WITH_SIDEWAYS_MOVEMENT = [PassType.Forward, PassType.ForwardMoveExtend, PassType.Breakout];

/**
 * Speed of the scrolling ground, in image heights per second. The ground only scrolls in levels where the hero moves
 * freely.
 */
const GROUND_SCROLL_SPEED = new Vec2(0, 0.06);

/** In levels with long dragons, this fraction of the background is below the hero. */
const BACKGROUND_FRACTION_BELOW_HERO = 0.11;

/** How far a keg's explosion can push the hero upwards. */
const EXPLOSION_PUSH_DISTANCE = 80;
const MAX_PUSHES_BY_EXPLOSIONS = 5;
const EXPLOSION_PUSH_SECONDS = 2;
/** Y position of the upper end of the dragon area. Only some maps have a separate area for the dragons. */
const DRAGON_AREA_TOP_Y = 2400;
/** Free space between the dragon area and the hero. */
const GAP_BETWEEN_DRAGON_AREA_AND_HERO = 300;
/** Overlap between the dragon area and the image of its edge. */
const EDGE_IMAGE_OVERLAP = 46;

/**
 * Positions everything on the field of a chapter, so that it fits the screen. The layout is updated when the screen
 * size changes.
 */
export class ChapterBattlefield {
  resetRoleYNum = 0;
  private readonly fence: Node;
  private readonly initialFenceY: number;
  private background: { node: Node; imageSize: Size } | null = null;
  private tiledBackgroundHeight = 0;

  constructor(private readonly world: ChapterWorld) {
    this.fence = world._mapNode.getChildByName('fence')!;
    this.initialFenceY = this.fence.y;
    this.fence.active = world.passType === PassType.Forward || world.passType === PassType.Breakout;
  }

  /** Height of the screen in units of the field. */
  get height(): number {
    return Manager.vo.designSize.height / this.world.cameraZoomRatio;
  }

  get width(): number {
    return Manager.vo.designSize.width / this.world.cameraZoomRatio;
  }

  private get backgroundTint(): Color {
    return Color.fromHex(this.world.miniGameCfg.light ?? '#ffffff');
  }

  get heroMovesSideways(): boolean {
    return LEVEL_TYPES_WITH_SIDEWAYS_MOVEMENT.includes(this.world.passType);
  }

  /** Area where the hero can move: [left, right, bottom, top]. Null if the hero can only turn. */
  get heroMovementArea(): [number, number, number, number] | null {
    const { passType, scenceSize, roleY } = this.world;
    const [left, right] = scenceSize;
    if (this.heroMovesSideways) return [left, right, roleY, roleY];
    return passType === PassType.Move ? scenceSize : null;
  }

  updateLayout(): void {
    const { world, height } = this;
    const { cameraZoomRatio: zoom } = world;
    const halfWidth = HALF_DESIGN_WIDTH / zoom - 50;
    world.scenceSize = [-halfWidth, halfWidth, 50 - height / 2, height / 2 - 350];
    const extraHalfHeight = (height - DESIGN_HEIGHT) / 2;
    if (this.heroMovesSideways) world.offsetY = -extraHalfHeight;
    const lineRise = EXPLOSION_PUSH_DISTANCE * Math.min(this.resetRoleYNum, MAX_PUSHES_BY_EXPLOSIONS);
    world.roleY = world.passType === PassType.D360 ? 0 : DEFAULT_HERO_Y - extraHalfHeight + lineRise;
    this.fence.y = this.initialFenceY + world.offsetY;
    this.resizeDragonArea();
    this.fitBackground();
  }

  // ── Displaying the background

  async showBackground(path: string): Promise<void> {
    const { _mapNode, passType, gameNode, mode } = this.world;
    const node = _mapNode.getChildByName(passType === PassType.Move ? 'MovingBG' : 'bg')!;
    const sprite = node.getComponent(Sprite)!;
    if (sprite instanceof MovingBGSprite)
      sprite.moveSpeed = mode.isMovingBG ? GROUND_SCROLL_SPEED : Vec2.ZERO;
    const { size } = await Manager.loader.loadSpriteToSprit(path, sprite, gameNode);
    this.background = { node, imageSize: size };
    node.color = this.backgroundTint;
    this.fitBackground();
    node.active = true;
  }

  /** Scales the background so that it covers the screen. */
  private fitBackground(): void {
    if (!this.background) return;
    const { width, height, world, tiledBackgroundHeight } = this;
    const { node, imageSize } = this.background;
    const { passType, roleY } = world;
    let scale = Math.max(width / imageSize.width, height / imageSize.height);
    if (passType === PassType.Move) scale *= 1.3;
    if (passType === PassType.ForwardMoveExtend) {
      scale = Math.max(
        scale,
        (height / 2 - roleY) / (imageSize.height * (1 - BACKGROUND_FRACTION_BELOW_HERO)),
      );
      node.anchorY = BACKGROUND_FRACTION_BELOW_HERO;
      node.y = roleY;
    }
    if (tiledBackgroundHeight === 0) {
      node.setContentSize(imageSize.width * scale, imageSize.height * scale);
      return;
    }
    node.scale = width / imageSize.width;
    node.setContentSize(imageSize.width, tiledBackgroundHeight / node.scale);
    node.anchorY = 0;
    node.y = roleY - 200;
  }

  /** Repeats the background image from below the hero up to the given height. */
  tileBackground(height: number): void {
    const sprite = this.background?.node.getComponent(Sprite);
    sprite?.setAttribute({ sizeMode: SizeMode.CUSTOM, type: SpriteType.TILED });
    this.tiledBackgroundHeight = height;
    this.fitBackground();
  }

  // ── Dragon area

  private get map(): Node | null {
    return this.world._mapNode.getChildByPath('wallNode/map');
  }

  /** Keeps the ground under the hero when the hero moves sideways. */
  moveGroundUnderHero(x: number): void {
    this.map?.getChildByName('bg12_3')?.setAttribute({ x });
  }

  /**
   * Changes the height of the dragon area so that it ends at a fixed distance from the hero. The walls in the area move
   * together with the dragons' paths.
   */
  private resizeDragonArea(): void {
    const mask = this.map?.getChildByName('mask');
    if (!mask) return;
    const { roleY, offsetY } = this.world;
    const top = DRAGON_AREA_TOP_Y + offsetY;
    mask.children[0].color = this.backgroundTint;
    mask.y = top;
    mask.height = top - roleY - GAP_BETWEEN_DRAGON_AREA_AND_HERO;
    this.map!.getChildByName('bgam')!.y = top - mask.height + EDGE_IMAGE_OVERLAP;
    this.map!.getChildByName('bg12_3')!.y = roleY;
    this.fence.active = false;
  }

  /**
   * Called when a powder keg has hit the hero. The explosion may push the hero upwards, and the edge of the dragon area
   * with him.
   */
  onKegExplosion(): void {
    const { map, world } = this;
    if (!map?.getChildByName('mask')) return;
    const ground = map.getChildByName('bg12_3')!;
    const previousY = ground.y;
    if (GameUtil.weightFloat(Manager.vo.switchVo.barrelMoveWeight)) this.resetRoleYNum++;
    this.updateLayout();
    this.showExplosion(map, new Vec2(ground.x, previousY));
    if (world.roleY === previousY) return;
    const { roleY: y, mainRole } = world;
    ground.y = previousY;
    Game.tween(ground).to(EXPLOSION_PUSH_SECONDS, { y }).start();
    if (!mainRole) return;
    mainRole.limitSize = null;
    Game.tween(mainRole.node)
      .to(EXPLOSION_PUSH_SECONDS, { y })
      .call(() => {
        mainRole.limitSize = this.heroMovementArea;
      })
      .start();
  }

  private showExplosion(map: Node, blastPosition: Vec2): void {
    void this.world.showEffectByPath('bones/skill/long_boss_blast', {
      nodeAttr: { parent: this.world._topEffectNode, position: blastPosition },
      spAttr: { loop: true },
      delayRemove: 3,
    });
    const light = map.getChildByName('bgam')!.children[0];
    if (!light) return;
    light.setAttribute({ active: true, opacity: 255 });
    tween(light).stopLast().delay(1.5).to(0.3, { opacity: 0 }).set({ active: false }).start();
  }
}
