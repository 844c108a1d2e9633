/// <reference types="vite/client" />
import '../features';

import.meta.glob(['../../module/ModeTideDefend/**/*.ts', '!../../**/*.d.ts'], { eager: true });
