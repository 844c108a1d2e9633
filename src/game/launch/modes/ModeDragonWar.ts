/// <reference types="vite/client" />
import '../miniGames';

import.meta.glob(['../../module/ModeDragonWar/**/*.ts', '!../../**/*.d.ts'], { eager: true });
