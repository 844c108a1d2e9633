import { Component, component, field } from '#engine';
import { SoundDefine } from '#game/config/SoundDefine';
import { Manager } from '#game/manager/Manager';

/** Pulses per second when the light appears. */
const MIN_PULSES_PER_SECOND = 0.8;
/** Additional pulses per second when the enemy has reached the line. */
const MAX_EXTRA_PULSES_PER_SECOND = 1.4;
/** The pulses are audible while the light is stronger than this. */
const MIN_LIGHT_STRENGTH_FOR_SOUND = 0.35;
/** How fast the light's strength approaches its target value, per second. */
const LIGHT_STRENGTH_CHANGE_RATE = 4;

/** A warning light on the line that no enemy may cross. The closer an enemy gets, the faster the light pulses. */
@component('DangerLight')
export class DangerLight extends Component {
  /** Distance from the line at which an enemy triggers the light. */
  @field(Number) triggerDistance = 800;
  private targetLightStrength = 0;
  private lightStrength = 0;
  /** Number of pulses so far. The fractional part is the progress of the current pulse. */
  private pulseCount = 0;

  /**
   * Moves the light to the line and sets its strength, which depends on the distance between the enemy and the line.
   */
  warn(distance: number, lineY: number): void {
    this.targetLightStrength = Math.min(Math.max(1 - distance / this.triggerDistance, 0), 1);
    this.node.y = lineY;
  }

  /** Updates the light. Called every frame while the fight is running. */
  updatePulse(dt: number): void {
    this.lightStrength +=
      (this.targetLightStrength - this.lightStrength) * Math.min(LIGHT_STRENGTH_CHANGE_RATE * dt, 1);
    const previousPulse = Math.floor(this.pulseCount);
    this.pulseCount += dt * (MIN_PULSES_PER_SECOND + MAX_EXTRA_PULSES_PER_SECOND * this.lightStrength);
    const isNew = Math.floor(this.pulseCount) > previousPulse;
    if (isNew && this.lightStrength > MIN_LIGHT_STRENGTH_FOR_SOUND)
      Manager.audio.playAudio(SoundDefine.sfx_danger);
    const remainingPulse = 1 - (this.pulseCount % 1);
    this.node.opacity = 255 * Math.sqrt(this.lightStrength) * (0.55 + 0.45 * remainingPulse);
  }
}
