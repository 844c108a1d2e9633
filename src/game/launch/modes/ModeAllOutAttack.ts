/// <reference types="vite/client" />
import '../features';

import.meta.glob(['../../module/ModeAllOutAttack/**/*.ts', '!../../**/*.d.ts'], { eager: true });
