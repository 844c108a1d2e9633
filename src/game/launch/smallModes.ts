/// <reference types="vite/client" />
// What comes with every small mode.
import './features';

import.meta.glob(['../module/smallModes/**/*.ts', '!../**/*.d.ts'], { eager: true });
