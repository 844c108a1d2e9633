/// <reference types="vite/client" />
import '../features';

import.meta.glob(['../../module/ModeDragonWar/**/*.ts', '!../../**/*.d.ts'], { eager: true });
