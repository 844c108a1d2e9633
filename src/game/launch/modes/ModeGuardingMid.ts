/// <reference types="vite/client" />
import '../miniGames';

import.meta.glob(['../../module/ModeGuardingMid/**/*.ts', '!../../**/*.d.ts'], { eager: true });
