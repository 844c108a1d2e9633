/// <reference types="vite/client" />
import '../features';
import { TestController } from '#game/module/test/TestController';

import.meta.glob(['../../module/test/**/*.ts', '!../../**/*.d.ts'], { eager: true });

new TestController();
