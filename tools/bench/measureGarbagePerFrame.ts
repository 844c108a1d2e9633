/*
 * Lets the page's `playCrowd` run twice, first unmeasured and then under the heap sampler, and
 * averages the sampled bytes per frame.
 */
import type { Page } from 'playwright-core';

const MEASURED_FRAME_COUNT = 200;

interface AllocationNode {
  selfSize: number;
  children: AllocationNode[];
}

const sumBytes = ({ selfSize, children }: AllocationNode): number =>
  children.reduce((bytes, child) => bytes + sumBytes(child), selfSize);

/** Returns how many kilobytes of garbage each frame of the benchmark's crowded fight produces, after a warm-up. */
export async function measureGarbagePerFrame(page: Page): Promise<number> {
  const browser = await page.context().newCDPSession(page);
  await page.evaluate(`playCrowd(${2 * MEASURED_FRAME_COUNT})`);
  await browser.send('HeapProfiler.enable');
  // Sampling starts after the 400 warm-up frames, so their allocations don't count.
  await browser.send('HeapProfiler.startSampling', {
    samplingInterval: 4096,
    includeObjectsCollectedByMajorGC: true,
    includeObjectsCollectedByMinorGC: true,
  });
  await page.evaluate(`playCrowd(${MEASURED_FRAME_COUNT})`);
  const { profile } = await browser.send('HeapProfiler.stopSampling');
  // The profile is a tree, so its root yields the total. For example, 1,000,000 bytes over 200
  // frames give 5 kilobytes per frame.
  return sumBytes(profile.head) / MEASURED_FRAME_COUNT / 1000;
}
