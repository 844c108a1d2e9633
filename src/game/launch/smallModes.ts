/// <reference types="vite/client" />
// The code that all small modes share.
import './features';

import.meta.glob(['../module/smallModes/**/*.ts', '!../**/*.d.ts'], { eager: true });
