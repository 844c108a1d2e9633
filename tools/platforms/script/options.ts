/** Limitations and faults of the simulated phone and its platform. There are none by default. */
export interface PhoneOptions {
  /** Only WebGL 1 without extensions is available. */
  supportsOnlyWebGl1?: boolean;
  /** Maximum number of textures that the GPU can use at once. */
  maxTextureUnits?: number;
  /** The screen has no stencil buffer, even if the game requests one. */
  lacksStencilBuffer?: boolean;
  /** Workers aren't available. */
  lacksWorkers?: boolean;
  /** All JavaScript functions that were added in the last five years are missing. */
  lacksRecentJavaScriptFunctions?: boolean;
  /** `globalThis` doesn't exist. */
  lacksGlobalThis?: boolean;
  /** Some browser globals exist, but don't work. This is the case in developer tools that run the game in a browser. */
  hasFakeDocument?: boolean;
  /** Names of packages that fail to load the first time. */
  packagesThatFailToLoadOnce?: string[];
}

/** Messages from the page to the worker. */
export type MessageToWorker =
  | {
      kind: 'start';
      platform: string;
      options: PhoneOptions;
      canvas: OffscreenCanvas;
      size: [number, number, number];
    }
  | { kind: 'event'; event: string; data?: unknown }
  | { kind: 'call'; id: number; name: string; args: unknown[] };

/** Messages from the worker to the page. */
export type MessageToPage =
  | { kind: 'log'; level: 'log' | 'warn' | 'error'; text: string }
  | { kind: 'response'; id: number; value?: unknown; error?: string };
