/// <reference types="vite/client" />
import '../features';

import.meta.glob(['../../module/ModePickUpBullets/**/*.ts', '!../../**/*.d.ts'], { eager: true });
