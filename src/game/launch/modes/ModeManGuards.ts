/// <reference types="vite/client" />
import '../miniGames';

import.meta.glob(['../../module/{duels,ModeManGuards}/**/*.ts', '!../../**/*.d.ts'], { eager: true });
