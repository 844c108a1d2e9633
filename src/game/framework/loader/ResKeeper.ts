import { type Asset, Component, component } from '#engine';

/** Keeps the assets of its node in memory, and releases them when the node is destroyed. */
@component('ResKeeper', { isUniquePerNode: true })
export class ResKeeper extends Component {
  /**
   * The assets that this component keeps in memory. Null after they have been released. From then on, no new assets are
   * added.
   */
  autoRes: { asset: Asset | null }[] | null = [];

  autoReleaseRes(entry: { asset: Asset }): void {
    // Ignore assets that are already listed. Views that stay open for long request the same images with every update.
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

  /**
   * Releases the assets here instead of in `onDestroy`, because `onDestroy` isn't called for nodes that were never
   * active.
   */
  override handleDestroy(): void {
    this.releaseAutoRes();
  }
}
