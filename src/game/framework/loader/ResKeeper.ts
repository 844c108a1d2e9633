import { type Asset, Component, component } from '#engine';

/** Retains the assets that were loaded for its node and releases them when the node is destroyed. */
@component('ResKeeper', { onePerNode: true })
export class ResKeeper extends Component {
  /** Contains each asset once, with one reference. Null after the release, when no more assets are accepted. */
  autoRes: { asset: Asset | null }[] | null = [];

  autoReleaseRes(entry: { asset: Asset }): void {
    // Views that stay open until the game ends request the same images every time they are updated.
    if (!this.autoRes || this.autoRes.some(({ asset }) => asset === entry.asset)) return;
    entry.asset.addRef();
    this.autoRes.push(entry);
  }

  releaseAutoRes(): void {
    const entries = this.autoRes ?? [];
    this.autoRes = null;
    for (const entry of entries) {
      entry.asset?.decRef();
      entry.asset = null;
    }
  }

  /** Releases the assets here instead of in `onDestroy`, which isn't called for nodes that were never active. */
  override internalOnDestroy(): void {
    this.releaseAutoRes();
  }
}
