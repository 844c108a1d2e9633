import { type Asset, Component, component } from '#engine';

/** Holds the assets that were loaded for a node and lets go of them when the node is destroyed. */
@component('ResKeeper', { single: true })
export class ResKeeper extends Component {
  /** Each asset once, with one reference; null once released, when the keeper takes no more. */
  autoRes: { asset: Asset | null }[] | null = [];

  autoReleaseRes(entry: { asset: Asset }): void {
    // Pages that stay for the whole run ask for the same pictures at every change.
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

  /** Not in `onDestroy`: nodes that were never shown hold assets, too. */
  override engineEnded(): void {
    this.releaseAutoRes();
  }
}
