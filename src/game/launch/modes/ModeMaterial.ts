/// <reference types="vite/client" />
import '../miniGames';

import.meta.glob(['../../module/ModeMaterial/**/*.ts', '!../../**/*.d.ts'], { eager: true });
