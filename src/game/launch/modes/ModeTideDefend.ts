/// <reference types="vite/client" />
import '../miniGames';

import.meta.glob(['../../module/ModeTideDefend/**/*.ts', '!../../**/*.d.ts'], { eager: true });
