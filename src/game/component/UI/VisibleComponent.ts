import { Component, component, field } from '#engine';
import { EPlatform } from '#game/sdk/QuorinSdk/EPlatform';
import { quorinSdk } from '#game/sdk/QuorinSdk/QuorinSdk';

export enum VisibleShowType {
  SHOW = 0,
  HIDE = 1,
}

/** Shows or hides its node on the listed platforms. No prefab uses this component. */
@component('VisibleComponent')
export class VisibleComponent extends Component {
  @field(VisibleShowType) showType = VisibleShowType.HIDE;
  @field([EPlatform]) platform: EPlatform[] = [];

  override onLoad(): void {
    const isListed = this.platform.includes(quorinSdk.platformId);
    this.node.setActive(isListed === (this.showType === VisibleShowType.SHOW));
  }
}
