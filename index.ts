import { App } from './src/app/App';
import { appName } from './src/app/appName';
import { prepare } from './src/app/Root';
import { register } from './src/platform/system/scriptHost';

// The server is asked while the first frame is drawn.
prepare().catch(() => {});
register(appName.name, App);
