/// <reference types="vite/client" />
import '../features';

import.meta.glob(
  [
    '../../module/ModeBackpackHero/game/**/*.ts',
    '../../module/ModeBackpackHero/view/**/*.ts',
    '!../../**/*.d.ts',
  ],
  { eager: true },
);
