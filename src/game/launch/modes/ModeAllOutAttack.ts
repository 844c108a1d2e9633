/// <reference types="vite/client" />
import '../miniGames';

import.meta.glob(['../../module/ModeAllOutAttack/**/*.ts', '!../../**/*.d.ts'], { eager: true });
