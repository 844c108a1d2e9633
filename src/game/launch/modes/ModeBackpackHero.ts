/// <reference types="vite/client" />
import '../features';

import.meta.glob(['../../module/ModeBackpackHero/**/*.ts', '!../../**/*.d.ts'], { eager: true });
