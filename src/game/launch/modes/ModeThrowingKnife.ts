/// <reference types="vite/client" />
import '../features';

import.meta.glob(['../../module/ModeThrowingKnife/**/*.ts', '!../../**/*.d.ts'], { eager: true });
