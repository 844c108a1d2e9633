/// <reference types="vite/client" />
import '../smallModes';

import.meta.glob(['../../module/ModeAllOutAttack/**/*.ts', '!../../**/*.d.ts'], { eager: true });
