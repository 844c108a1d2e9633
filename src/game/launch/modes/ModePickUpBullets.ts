/// <reference types="vite/client" />
import '../miniGames';

import.meta.glob(['../../module/ModePickUpBullets/**/*.ts', '!../../**/*.d.ts'], { eager: true });
