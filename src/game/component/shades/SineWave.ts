import {
  Component,
  component,
  fieldWithRefresh,
  log,
  Material,
  type MaterialInstance,
  Sprite,
  type SpriteFrame,
} from '#engine';

export enum SineWaveDirection {
  Left = 1,
  Right = 2,
}

/**
 * Displays its image up to a certain height with waves at the top, like water in a glass. No prefab uses this
 * component.
 */
@component('SineWave', { order: -1, isUniquePerNode: true, requiredComponents: [Sprite] })
export class SineWave extends Component {
  /** Material that draws the waves. Without it, the whole image is displayed. */
  @fieldWithRefresh(Material) effect: Material | null = null;
  /** Height of the waves, relative to the height of the image. */
  @fieldWithRefresh(Number) amplitude = 0.05;
  @fieldWithRefresh(Number) angularVelocity = 10;
  @fieldWithRefresh(Number) frequency = 10;
  /** Height of the visible part, relative to the height of the image. */
  @fieldWithRefresh(Number) height = 0.5;
  @fieldWithRefresh(SineWaveDirection) direction = SineWaveDirection.Left;
  private material: MaterialInstance | null = null;

  override onLoad(): void {
    this.material = this.getComponent(Sprite)!.getMaterial(0);
    this.refresh();
  }

  setSpriteFrame(frame: SpriteFrame): void {
    this.getComponent(Sprite)!.spriteFrame = frame;
    this.refresh();
  }

  refresh(): void {
    const { material, amplitude, height } = this;
    if (!material) return;
    if (!this.effect) {
      log.warn('[SineWave]', '请指定 Effect 资源！');
      return;
    }
    material.setProperty('amplitude', amplitude);
    material.setProperty('angularVelocity', this.angularVelocity);
    material.setProperty('frequency', this.frequency);
    material.setProperty('offset', 1 - height + amplitude);
    material.setProperty('toLeft', this.direction === SineWaveDirection.Left);
  }
}
