/// <reference types="vite/client" />
import '../miniGames';

import.meta.glob(['../../module/ModeThrowingKnife/**/*.ts', '!../../**/*.d.ts'], { eager: true });
