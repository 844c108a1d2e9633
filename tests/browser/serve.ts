import type { TestProject } from 'vitest/node';
import { servePages } from '../../tools/servePages';

declare module 'vitest' {
  interface ProvidedContext {
    /** URL of the server with the bundled pages. */
    address: string;
  }
}

const TEST_SERVER_PORT = 5110;

/** Starts one server for all browser tests. */
export default async function serve(project: TestProject): Promise<() => Promise<void>> {
  const { address, close } = await servePages(TEST_SERVER_PORT, {
    game: 'index.html',
    shot: 'tools/shot/index.html',
    scene: 'tests/browser/page.html',
    kit: 'tests/browser/kit.tsx',
  });
  project.provide('address', address);
  return close;
}
