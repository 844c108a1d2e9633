/// <reference types="vite/client" />
import '../features';

import.meta.glob(['../../module/ModeChains/**/*.ts', '!../../**/*.d.ts'], { eager: true });
