/// <reference types="vite/client" />
import '../miniGames';

import.meta.glob(['../../module/{duels,ModeBulletsRebound}/**/*.ts', '!../../**/*.d.ts'], { eager: true });
