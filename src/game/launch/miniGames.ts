/// <reference types="vite/client" />
// The code that all mini-games share.
import './features';

import.meta.glob(['../module/miniGames/**/*.ts', '!../**/*.d.ts'], { eager: true });
