import { Component, component, field, Label } from '#engine';
import { CurrencyConfigDefine } from '#game/config/CurrencyConfigDefine';
import { Manager } from '#game/manager/Manager';
import { GameUtil } from '#game/util/GameUtil';
import { ModeBackpackHeroModel } from '../ModeBackpackHeroModel';
import { getEnergyLimit } from './countdowns';

/**
 * Countdown beside the energy counter. Shows the time until the next point of energy, and adds the point when it is
 * due.
 */
@component('EnergyStamp')
export class EnergyStamp extends Component {
  @field(Label) label: Label | null = null;

  private secondsUntilUpdate = 0;

  override lateUpdate(dt: number): void {
    const { instance } = ModeBackpackHeroModel;
    this.secondsUntilUpdate -= dt;
    if (!instance.ischeckdone || this.secondsUntilUpdate > 0) return;
    this.secondsUntilUpdate = 1;
    instance.restoreEnergy();
    this.show(Manager.vo.userVo.energy_refreshCd || 60 * instance.energyMinoffset);
  }

  private show(seconds: number): void {
    if (!this.label) return;
    const isFull = Manager.vo.knapsackVo.has(CurrencyConfigDefine.Energy) >= getEnergyLimit();
    this.label.node.opacity = isFull ? 0 : 255;
    this.label.string = GameUtil.formatSeconds(seconds).str;
  }
}
