import {
  Component,
  component,
  log,
  Material,
  type MaterialInstance,
  Sprite,
  type SpriteFrame,
  shownField,
} from '#engine';

export enum SineWaveDirection {
  Left = 1,
  Right = 2,
}

/** Shows its picture up to a height at which waves run, like water in a glass. */
@component('SineWave', { order: -1, single: true, requires: [Sprite] })
export class SineWave extends Component {
  /** Without one the picture stays whole. */
  @shownField(Material) effect: Material | null = null;
  /** Sizes count parts of the picture's height. */
  @shownField(Number) amplitude = 0.05;
  @shownField(Number) angularVelocity = 10;
  @shownField(Number) frequency = 10;
  @shownField(Number) height = 0.5;
  @shownField(SineWaveDirection) direction = SineWaveDirection.Left;
  private material: MaterialInstance | null = null;

  override onLoad(): void {
    this.material = this.getComponent(Sprite)!.getMaterial(0);
    this.changed();
  }

  setSpriteFrame(frame: SpriteFrame): void {
    this.getComponent(Sprite)!.spriteFrame = frame;
    this.changed();
  }

  changed(): void {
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
