/// <reference types="vite/client" />
import '../features';

import.meta.glob(['../../module/ModeMaterial/**/*.ts', '!../../**/*.d.ts'], { eager: true });
