/// <reference types="vite/client" />
import '../smallModes';

import.meta.glob(['../../module/ModePickUpBullets/**/*.ts', '!../../**/*.d.ts'], { eager: true });
