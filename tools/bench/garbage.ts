/*
 * Samples the page's heap while its `playCrowd` function runs, and averages the sampled
 * allocations over the frames played.
 */
import type { Page } from 'playwright-core';

const FRAMES = 200;

interface Allocations {
  selfSize: number;
  children: Allocations[];
}

const sum = ({ selfSize, children }: Allocations): number =>
  children.reduce((bytes, child) => bytes + sum(child), selfSize);

/** Kilobytes that a frame of the crowd leaves behind, once its code is warm. */
export async function weighGarbage(page: Page): Promise<number> {
  const browser = await page.context().newCDPSession(page);
  await page.evaluate(`playCrowd(${2 * FRAMES})`);
  await browser.send('HeapProfiler.enable');
  // Both flags also count objects that are collected before sampling stops. Without them, the
  // profile would miss most short-lived garbage.
  await browser.send('HeapProfiler.startSampling', {
    samplingInterval: 4096,
    includeObjectsCollectedByMajorGC: true,
    includeObjectsCollectedByMinorGC: true,
  });
  await page.evaluate(`playCrowd(${FRAMES})`);
  const { profile } = await browser.send('HeapProfiler.stopSampling');
  return sum(profile.head) / FRAMES / 1000;
}
