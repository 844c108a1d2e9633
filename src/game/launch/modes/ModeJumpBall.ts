/// <reference types="vite/client" />
import '../miniGames';

import.meta.glob(['../../module/ModeJumpBall/**/*.ts', '!../../**/*.d.ts'], { eager: true });
